import { Node, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Not every joint needs a shadow, because the shadows overlap. */
const JOINTS_PER_SHADOW = 2;
const SHADOW_IMAGE_PATH = 'img/fight/shadow';
const SHADOW_SIZE = [230, 150] as const;
const SHADOW_OPACITY = 215;
const SHADOW_OFFSET_Y = 46;

/** The shadows of a segment's joints, which are drawn below all fighters. */
export class JointShadows {
  private readonly node = new Node('shades');

  constructor(
    private readonly joints: readonly Node[],
    ground: Node,
  ) {
    ground.addChild(this.node);
    for (let k = 0; k < joints.length; k += JOINTS_PER_SHADOW) {
      const shadow = this.node.addChild(new Node('shade'));
      Manager.loader.loadSpriteToSprit(SHADOW_IMAGE_PATH, shadow.addComponent(Sprite), this.node);
      const { scaleY } = joints[k];
      shadow.setContentSize(SHADOW_SIZE[0] * scaleY, SHADOW_SIZE[1] * scaleY);
      shadow.setAttribute({ active: false, opacity: SHADOW_OPACITY });
    }
  }

  updateShadows(isVisible: boolean): void {
    const { children } = this.node;
    for (let i = 0; i < children.length; i++) {
      const { x, y, active } = this.joints[i * JOINTS_PER_SHADOW];
      children[i].active = active && isVisible;
      children[i].setPosition(x, y - SHADOW_OFFSET_Y);
    }
  }

  destroy(): void {
    if (this.node.isValid) this.node.destroy();
  }
}
