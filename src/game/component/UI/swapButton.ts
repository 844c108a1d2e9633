import type { ButtonBase } from './ButtonBase';

/** Puts another kind of button on the node, with the same click handlers, scene and a picture of its own. */
export function swapButton<T extends ButtonBase>(
  from: ButtonBase,
  type: new () => T,
  icon: string,
  attributes: Partial<T>,
  destroy: boolean,
): T {
  const to = from.node.getORaddComponent(type);
  to.showIcon(icon);
  // The node may be pressed or pulsing at this moment.
  const { clickEvents, viewScene, restScale } = from;
  to.setAttribute({ enabled: true, clickEvents, viewScene, restScale, ...attributes });
  from.enabled = false;
  if (destroy) from.destroy();
  return to;
}
