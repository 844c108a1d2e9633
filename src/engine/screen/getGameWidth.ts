import { screenMetrics } from '../core/screenMetrics';

/**
 * Returns the width of the game on a screen of this size. On phones, the game fills the whole screen. On wider devices,
 * it has the proportions of the design.
 */
export function getGameWidth(width: number, height: number): number {
  const { design } = screenMetrics;
  return Math.min(width, Math.round((height * design.width) / design.height));
}
