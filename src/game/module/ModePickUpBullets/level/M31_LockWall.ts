import { Component, component, field, Label, Node } from '#engine';

const BULLET_COLLISION_GROUP = 'Goods';
/** Names of the nodes that hold back the bullets. These nodes are hidden when the lock opens. */
const BARRIER_NODE_NAMES = ['cord', 'weapon_bg', 'wall_b', 'label_mask'];

/** Holds dropped bullets in a box until there are enough of them. */
@component('M31_LockWall')
export class M31_LockWall extends Component {
  @field(Number) unlockCount = 20;
  /** Displays how many bullets are missing. */
  @field(Label) lockLabel: Label | null = null;
  /** The root of the level's map, which is used to find the layer that contains the bullets. */
  @field(Node) rootNode: Node | null = null;
  /** Number of bullets in the box. */
  curCount = 0;
  private box: Node | null = null;
  private layer: Node | null = null;

  override onLoad(): void {
    this.box = this.node.getChildByName('checkNumBox');
    this.layer = this.rootNode?.parent?.parent?.getChildByName('botEffectNode') ?? null;
    this.updateLockLabel();
  }

  get boxNum(): number {
    const { box, layer } = this;
    if (!box || !layer) return 0;
    const { x, y } = this.node.parent!.worldToLocal(box.worldPosition);
    const right = x + box.width;
    const top = y + box.height;
    let count = 0;
    for (const bullet of layer.children) {
      const isInside = bullet.x > x && bullet.x < right && bullet.y > y && bullet.y < top;
      if (isInside && bullet.active && bullet.group === BULLET_COLLISION_GROUP) count++;
    }
    return count;
  }

  override update(): void {
    if (!this.box) return;
    const { boxNum } = this;
    if (boxNum === this.curCount) return;
    this.curCount = boxNum;
    this.updateLockLabel();
    if (boxNum >= this.unlockCount) this.open();
  }

  private updateLockLabel(): void {
    if (this.lockLabel) this.lockLabel.string = String(Math.max(0, this.unlockCount - this.curCount));
  }

  private open(): void {
    this.box!.destroy();
    this.box = null;
    for (const child of this.node.children) if (BARRIER_NODE_NAMES.includes(child.name)) child.active = false;
  }
}
