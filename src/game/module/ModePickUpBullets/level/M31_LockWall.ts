import { Component, component, field, Label, Node } from '#engine';

const PIECES = 'Goods';
/** What holds the pieces back, and leaves with the lock. */
const BARRIER = ['cord', 'weapon_bg', 'wall_b', 'label_mask'];

/** Holds the pieces in its box until there are enough of them. */
@component('M31_LockWall')
export class M31_LockWall extends Component {
  @field(Number) unlockCount = 20;
  /** Shows how many are missing. */
  @field(Label) lockLabel: Label | null = null;
  /** The level's root: the layer of the pieces stands beside its own. */
  @field(Node) rootNode: Node | null = null;
  /** Pieces in the box. */
  curCount = 0;
  private box: Node | null = null;
  private layer: Node | null = null;

  override onLoad(): void {
    this.box = this.node.getChildByName('checkNumBox');
    this.layer = this.rootNode?.parent?.parent?.getChildByName('botEffectNode') ?? null;
    this.showMissing();
  }

  get boxNum(): number {
    const { box, layer } = this;
    if (!box || !layer) return 0;
    const { x, y } = this.node.parent!.toLocal(box.worldPosition);
    const right = x + box.width;
    const top = y + box.height;
    let count = 0;
    for (const piece of layer.children) {
      const isInside = piece.x > x && piece.x < right && piece.y > y && piece.y < top;
      if (isInside && piece.active && piece.group === PIECES) count++;
    }
    return count;
  }

  override update(): void {
    if (!this.box) return;
    const { boxNum } = this;
    if (boxNum === this.curCount) return;
    this.curCount = boxNum;
    this.showMissing();
    if (boxNum >= this.unlockCount) this.open();
  }

  private showMissing(): void {
    if (this.lockLabel) this.lockLabel.string = String(Math.max(0, this.unlockCount - this.curCount));
  }

  private open(): void {
    this.box!.destroy();
    this.box = null;
    for (const child of this.node.children) if (BARRIER.includes(child.name)) child.active = false;
  }
}
