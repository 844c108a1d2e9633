import {
  assets,
  type Component,
  EventHandler,
  isValid,
  type Node,
  type Sprite,
  SpriteFrame,
  type Texture,
  Vec2,
} from '#engine';

/** Converts the position of a node to the coordinates of another node. */
export const convertNodePostionToOther = (node: Node, other: Node): Vec2 =>
  node.parent ? other.worldToLocal(node.worldPosition) : new Vec2();

export function setListener(
  node: Node,
  handler: ((...args: unknown[]) => void) | null,
  target?: object,
): void {
  if (handler && isValid(node)) node.on('click', handler, target);
}

export const getComponent = <T extends Component>(node: Node, type: new () => T): T =>
  node.getORaddComponent(type);

export const createHandler = (target: Node, handler: string, component: string): EventHandler =>
  new EventHandler(target, component, handler);

/** Sets the collision group of a node. The group also determines which camera draws the node. */
export function setFocus(node: Node, group = 2): void {
  node.groupIndex = group;
}

/** Loads a player's avatar from a URL. If this fails, the sprite keeps its current image. */
export function setAvatar(url: string, sprite: Sprite): void {
  if (!url) return;
  assets.loadRemote(url, (error, texture: Texture) => {
    if (!error && isValid(sprite)) sprite.spriteFrame = new SpriteFrame(texture);
  });
}
