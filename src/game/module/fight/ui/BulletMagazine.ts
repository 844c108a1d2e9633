import {
  Component,
  component,
  field,
  Layout,
  LayoutType,
  Node,
  Sprite,
  type SpriteFrame,
  Tween,
} from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';

/** Seconds between two bullets when the magazine is refilled. */
const SECONDS_BETWEEN_REFILLED_BULLETS = 0.01;

/** Displays how many bullets are left before the hero has to reload. The game doesn't use this component yet. */
@component('BulletMagazine')
export class BulletMagazine extends Component {
  /** Paths of the images for a loaded and an empty bullet. */
  @field([String]) pathList: string[] = [];
  @field(Node) content!: Node;
  /** Maximum number of bullets in a row. */
  arrangeNum = 6;
  private spList: (SpriteFrame | null)[] = [];
  private loadedBulletCount = 0;
  private total = 0;

  override async start(): Promise<void> {
    this.spList = await Manager.loader.loadSpriteFrameList(this.pathList, this.node);
    if (this.isValid) this.show();
  }

  resetState(loaded: number, total: number): void {
    this.loadedBulletCount = loaded;
    this.total = total;
    this.show();
  }

  private show(): void {
    const [full, empty] = this.spList;
    if (!full) return;
    let filledCount = 0;
    for (let index = 0; index < this.total; index++) {
      const slot = this.content.findOrAddChild(index).setActive(true).getComponent(Sprite)!;
      const frame = index < this.loadedBulletCount ? full : empty;
      if (slot.spriteFrame === frame) continue;
      Tween.stopTweensOf(slot);
      if (frame === empty) slot.spriteFrame = empty;
      else
        Game.tween(slot)
          .delay(SECONDS_BETWEEN_REFILLED_BULLETS * ++filledCount)
          .set({ spriteFrame: full })
          .start();
    }
    for (const slot of this.content.children.slice(this.total)) slot.setActive(false);
    this.updateLayout();
  }

  private updateLayout(): void {
    const { content, total, arrangeNum } = this;
    const layout = content.getComponent(Layout)!;
    const isGrid = total > arrangeNum;
    layout.type = isGrid ? LayoutType.GRID : LayoutType.HORIZONTAL;
    layout.spacingY = -10;
    if (isGrid) content.width = arrangeNum * (content.children[0].width + layout.spacingX);
  }
}
