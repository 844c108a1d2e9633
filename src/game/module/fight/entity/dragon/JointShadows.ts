import {
  drawImagePart,
  Matrix,
  Node,
  type Painter,
  Sprite,
  type SpriteAssembler,
  type SpriteFrame,
} from '#engine';
import { Manager } from '#game/manager/Manager';

/** Not every joint needs a shadow, because the shadows overlap. */
const JOINTS_PER_SHADOW = 2;
const SHADOW_IMAGE_PATH = 'img/fight/shadow';
const SHADOW_SIZE = [230, 150] as const;
const SHADOW_OPACITY = 215;
const SHADOW_OFFSET_Y = 46;

const translation = new Matrix();
const shadowMatrix = new Matrix();

/**
 * The shadows of a segment's joints, which are drawn below all fighters. A single node draws all of them at the
 * positions of the joints, because a full field has hundreds of shadows.
 */
export class JointShadows implements SpriteAssembler {
  private readonly node = new Node('shades');

  constructor(
    private readonly joints: readonly Node[],
    ground: Node,
  ) {
    const { node } = this;
    const { scaleY } = joints[0];
    node.setAttribute({ parent: ground, active: false, opacity: SHADOW_OPACITY });
    node.setContentSize(SHADOW_SIZE[0] * scaleY, SHADOW_SIZE[1] * scaleY);
    const sprite = node.addComponent(Sprite);
    sprite.assembler = this;
    Manager.loader.loadSpriteToSprit(SHADOW_IMAGE_PATH, sprite, node);
  }

  setVisible(isVisible: boolean): void {
    this.node.active = isVisible;
  }

  draw(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame, tint: number): void {
    const { joints } = this;
    for (let i = 0; i < joints.length; i += JOINTS_PER_SHADOW) {
      const { active, x, y } = joints[i];
      if (!active) continue;
      translation.tx = x;
      translation.ty = y - SHADOW_OFFSET_Y;
      matrix.multiply(translation, shadowMatrix);
      drawImagePart(painter, shadowMatrix, sprite, frame, tint, 0, 0, 1, 1);
    }
  }

  destroy(): void {
    if (this.node.isValid) this.node.destroy();
  }
}
