import type { ButtonBase } from './ButtonBase';

/** Replaces a button with another type. It keeps the click handlers and the scene, but gets its own icon. */
export function replaceButton<T extends ButtonBase>(
  oldButton: ButtonBase,
  type: new () => T,
  icon: string,
  attributes: Partial<T>,
  destroy: boolean,
): T {
  const newButton = oldButton.node.getORaddComponent(type);
  newButton.showIcon(icon);
  // The current scale of the node can't be used, because the button may be pressed or pulsing.
  const { clickEvents, viewScene, restScale } = oldButton;
  newButton.setAttribute({ enabled: true, clickEvents, viewScene, restScale, ...attributes });
  oldButton.enabled = false;
  if (destroy) oldButton.destroy();
  return newButton;
}
