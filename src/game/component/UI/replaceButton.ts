import type { ButtonBase } from './ButtonBase';

/**
 * Replaces a button with one of another type. The new button keeps the click handlers and the analytics name, but has
 * its own icon.
 */
export function replaceButton<T extends ButtonBase>(
  oldButton: ButtonBase,
  type: new () => T,
  icon: string,
  attributes: Partial<T>,
  destroy: boolean,
): T {
  const newButton = oldButton.node.getORaddComponent(type);
  newButton.showIcon(icon);
  // Don't copy the node's current scale, because the button may be pressed or pulsing.
  const { clickEvents, viewScene, restScale } = oldButton;
  newButton.setAttribute({ enabled: true, clickEvents, viewScene, restScale, ...attributes });
  oldButton.enabled = false;
  if (destroy) oldButton.destroy();
  return newButton;
}
