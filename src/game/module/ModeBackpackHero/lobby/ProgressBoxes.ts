import { Label, type Node, Sprite, tween, Vec2 } from '#engine';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { canClaimProgress, claimProgress } from './progressRewards';
import { pulse } from './pulse';

const ICONS = ['boxicon', 'boxicon2', 'boxicon3'];

/** The boxes that stand along a chapter's progress: a tap opens what is won, and shows what the others hold. */
export class ProgressBoxes {
  private row!: Readonly<BagModeLvRow>;

  constructor(
    /** Holds the boxes; the first one is copied. */
    private readonly holder: Node,
    /** A bubble with a `list` of goods. */
    private readonly talk: Node,
    private readonly onClaimed: () => void,
  ) {}

  show(row: Readonly<BagModeLvRow>): void {
    this.row = row;
    this.hush();
    row.waveReward.forEach((_, i) => {
      this.showBox(this.holder.findOrAddChild(i), i);
    });
  }

  /** Takes the bubble away. */
  hush(): void {
    this.talk.setAttribute({ active: false, scale: 0 });
  }

  private showBox(box: Node, i: number): void {
    const isClaimed = Manager.leveMgr.getLvRewardData(this.row.lvid, i);
    const isWon = canClaimProgress(this.row, i);
    box.getComByChild(Label, 'wave')!.string = isWon ? '可领取' : `${this.row.wave[i]}%`;
    const icon = box.getComByChild(Sprite, 'icon')!;
    const path = `img/ModeBackpackHero/${ICONS[i] ?? ICONS[0]}_0${isClaimed ? 2 : 1}`;
    void Manager.loader.loadSpriteToSprit(path, icon, box);
    for (const mark of ['redpoint', 'light']) box.getChildByName(mark)!.setActive(isWon);
    pulse(icon.node, 1.1, 0.3, isWon);
    box.off('click');
    box.on('click', () => (canClaimProgress(this.row, i) ? this.claim(i) : this.tell(box, i)), this);
  }

  private claim(i: number): void {
    claimProgress(this.row, i);
    this.onClaimed();
  }

  private tell(box: Node, i: number): void {
    const list = this.talk.getChildByName('list')!.hideAllChildren();
    this.row.waveReward[i].splitInPairs(2).forEach(([id, count], place) => {
      const slot = list.findOrAddChild(place).setActive(true);
      const icon = slot.getComByChild(Sprite, 'icon')!;
      void Manager.loader.loadSpriteToSprit(Cfg.CurrencyConfig.get(id)!.icon, icon, slot);
      slot.getComByChild(Label, 'val')!.string = `x${count}`;
    });
    const { x, y } = this.holder.position.add(box.position);
    this.talk.setAttribute({ active: true, position: new Vec2(x, y), scale: 0 });
    tween(this.talk).stopLast().to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
  }
}
