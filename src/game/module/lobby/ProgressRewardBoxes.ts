import { Label, type Node, Sprite } from '#engine';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Manager } from '#game/manager/Manager';
import { loadImageIntoSprite } from './loadImageIntoSprite';
import { canClaimWaveReward, claimWaveReward } from './progressRewards';
import { setPulsing } from './setPulsing';
import { showRewardBubble } from './showRewardBubble';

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
    /** Speech bubble that shows the contents of a box. */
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
    loadImageIntoSprite(icon, path);
    for (const mark of ['redpoint', 'light']) box.getChildByName(mark)!.setActive(canClaim);
    setPulsing(icon.node, 1.1, 0.3, canClaim);
    box.off('click');
    box.on('click', () => this.onBoxTapped(box, i), this);
  }

  private onBoxTapped(box: Node, i: number): void {
    if (canClaimWaveReward(this.row, i)) {
      claimWaveReward(this.row, i);
      this.onClaimed();
    } else {
      showRewardBubble(this.bubble, box, this.row.waveReward[i].splitInPairs(2));
    }
  }
}
