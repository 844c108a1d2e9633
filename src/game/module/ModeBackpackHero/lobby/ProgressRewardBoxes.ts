import { Label, type Node, Sprite, tween, Vec2 } from '#engine';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { canClaimWaveReward, claimWaveReward } from './progressRewards';
import { setPulsing } from './setPulsing';

const REWARD_BOX_IMAGE_NAMES = ['boxicon', 'boxicon2', 'boxicon3'];

/**
 * The boxes along the progress bar of a chapter. Tapping a box claims it, or shows its contents if it can't be claimed
 * yet.
 */
export class ProgressRewardBoxes {
  private row!: Readonly<BagModeLvRow>;

  constructor(
    /** Parent of the boxes. The first box is the template. */
    private readonly boxContainer: Node,
    /** Speech bubble that shows the contents of a box in its `list` child. */
    private readonly bubble: Node,
    private readonly onClaimed: () => void,
  ) {}

  show(row: Readonly<BagModeLvRow>): void {
    this.row = row;
    this.hideRewardBubble();
    row.waveReward.forEach((_, i) => {
      this.updateRewardBox(this.boxContainer.findOrAddChild(i), i);
    });
  }

  hideRewardBubble(): void {
    this.bubble.setAttribute({ active: false, scale: 0 });
  }

  private updateRewardBox(box: Node, i: number): void {
    const isClaimed = Manager.leveMgr.getLvRewardData(this.row.lvid, i);
    const canClaim = canClaimWaveReward(this.row, i);
    box.getComByChild(Label, 'wave')!.string = canClaim ? '可领取' : `${this.row.wave[i]}%`;
    const icon = box.getComByChild(Sprite, 'icon')!;
    const path = `img/ModeBackpackHero/${REWARD_BOX_IMAGE_NAMES[i] ?? REWARD_BOX_IMAGE_NAMES[0]}_0${isClaimed ? 2 : 1}`;
    void Manager.loader.loadSpriteToSprit(path, icon, box);
    for (const mark of ['redpoint', 'light']) box.getChildByName(mark)!.setActive(canClaim);
    setPulsing(icon.node, 1.1, 0.3, canClaim);
    box.off('click');
    box.on(
      'click',
      () => (canClaimWaveReward(this.row, i) ? this.claimRewardBox(i) : this.showRewardBubble(box, i)),
      this,
    );
  }

  private claimRewardBox(i: number): void {
    claimWaveReward(this.row, i);
    this.onClaimed();
  }

  private showRewardBubble(box: Node, i: number): void {
    const list = this.bubble.getChildByName('list')!.hideAllChildren();
    this.row.waveReward[i].splitInPairs(2).forEach(([id, count], index) => {
      const slot = list.findOrAddChild(index).setActive(true);
      const icon = slot.getComByChild(Sprite, 'icon')!;
      void Manager.loader.loadSpriteToSprit(Cfg.CurrencyConfig.get(id)!.icon, icon, slot);
      slot.getComByChild(Label, 'val')!.string = `x${count}`;
    });
    const { x, y } = this.boxContainer.position.add(box.position);
    this.bubble.setAttribute({ active: true, position: new Vec2(x, y), scale: 0 });
    tween(this.bubble).stopLast().to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
  }
}
