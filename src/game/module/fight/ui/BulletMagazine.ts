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

/** Seconds between two cartridges when the magazine is refilled. */
const SECONDS_BETWEEN_CARTRIDGES = 0.01;

/** Displays how many cartridges are left before the hero has to reload. */
@component('BulletMagazine')
export class BulletMagazine extends Component {
  /** Paths of the images for a loaded and an empty cartridge. */
  @field([String]) pathList: string[] = [];
  @field(Node) content!: Node;
  /** Maximum number of cartridges in a row. */
  arrangeNum = 6;
  private spList: (SpriteFrame | null)[] = [];
  private loadedCartridgeCount = 0;
  private total = 0;

  override async start(): Promise<void> {
    this.spList = await Manager.loader.loadSpriteFrameList(this.pathList, this.node);
    if (this.isValid) this.show();
  }

  resetState(loaded: number, total: number): void {
    this.loadedCartridgeCount = loaded;
    this.total = total;
    this.show();
  }

  private show(): void {
    const [full, empty] = this.spList;
    if (!full) return;
    let filledCount = 0;
    for (let index = 0; index < this.total; index++) {
      const slot = this.content.findOrAddChild(index).setActive(true).getComponent(Sprite)!;
      const frame = index < this.loadedCartridgeCount ? full : empty;
      if (slot.spriteFrame === frame) continue;
      Tween.stopTweensOf(slot);
      if (frame === empty) slot.spriteFrame = empty;
      else
        Game.tween(slot)
          .delay(SECONDS_BETWEEN_CARTRIDGES * ++filledCount)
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
