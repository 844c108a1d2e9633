import { Node, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Below every other joint: they run into each other. */
const EVERY = 2;
const PICTURE = 'img/fight/shadow';
const SIZE = [230, 150] as const;
const OPACITY = 215;
/** How far beneath the joint it lies. */
const BELOW = 46;

/** What a section's joints darken, beneath all fighters. */
export class JointShades {
  private readonly node = new Node('shades');

  constructor(
    private readonly joints: readonly Node[],
    ground: Node,
  ) {
    ground.addChild(this.node);
    for (let k = 0; k < joints.length; k += EVERY) {
      const shade = this.node.addChild(new Node('shade'));
      Manager.loader.loadSpriteToSprit(PICTURE, shade.addComponent(Sprite), this.node);
      const { scaleY } = joints[k];
      shade.setContentSize(SIZE[0] * scaleY, SIZE[1] * scaleY);
      shade.setAttribute({ active: false, opacity: OPACITY });
    }
  }

  follow(isShown: boolean): void {
    const { children } = this.node;
    for (let i = 0; i < children.length; i++) {
      const { x, y, active } = this.joints[i * EVERY];
      children[i].active = active && isShown;
      children[i].setPosition(x, y - BELOW);
    }
  }

  leave(): void {
    if (this.node.isValid) this.node.destroy();
  }
}
