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

/** The node's place as the other node counts it. */
export const convertNodePostionToOther = (node: Node, other: Node): Vec2 =>
  node.parent ? other.toLocal(node.worldPosition) : new Vec2();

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

/** The collision group decides which camera sees the node. */
export function setFocus(node: Node, group = 2): void {
  node.groupIndex = group;
}

/** Shows a player's picture from its address; without one that loads, the sprite keeps what it shows. */
export function setAvatar(address: string, sprite: Sprite): void {
  if (!address) return;
  assets.loadRemote(address, (error, texture: Texture) => {
    if (!error && isValid(sprite)) sprite.spriteFrame = new SpriteFrame(texture);
  });
}
