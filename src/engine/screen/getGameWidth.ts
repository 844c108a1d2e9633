const DESIGN_WIDTH = 750;
const DESIGN_HEIGHT = 1334;

/**
 * Returns the width of the game on a screen of this size. On phones, the game fills the whole screen. On wider devices,
 * it has the proportions of the design.
 */
export const getGameWidth = (width: number, height: number): number =>
  Math.min(width, Math.round((height * DESIGN_WIDTH) / DESIGN_HEIGHT));
