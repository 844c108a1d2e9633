import { Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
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
  // The node may be pressed or pulsing at this moment.
  const { clickEvents, viewScene, restScale } = from;
  to.setAttribute({ enabled: true, clickEvents, viewScene, restScale, ...attributes });
  const sprite = from.icon?.getComponent(Sprite);
  if (sprite) Manager.loader.loadSpriteToSprit(icon, sprite, from.node);
  from.enabled = false;
  if (destroy) from.destroy();
  return to;
}
