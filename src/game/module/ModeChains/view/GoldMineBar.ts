import { Component, component, field, Label, ProgressBar, tween } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';
import { GameUtil } from '#game/util/GameUtil';
import type { ChapterWorld } from '../game/ChapterWorld';
import { poolType } from '../game/enums';

/**
 * Number of small boxes, which come first in the list. The player can decline a small box to get a better one, so the
 * next box is then never a small one.
 */
export const NUMBER_OF_SMALL_BOXES = 2;
const GOLD_MINE_BOX_SCALE = 0.5;
const GOLD_MINE_BOX_Y = -22;

/**
 * A bar that fills up as the player collects gold mines in a fight. When the bar is full, its box offers cards, and the
 * next box appears.
 */
@component('GoldMineBar')
export class GoldMineBar extends Component {
  @field(Label) count!: Label;
  @field(ProgressBar) bar!: ProgressBar;
  @field(GameSkeleton) box!: GameSkeleton;
  /** Chooses the next box and displays it. */
  chooseNextBox({ rVo }: ChapterWorld): void {
    const boxes = Manager.vo.switchVo.goldMineBox;
    const availableBoxes = boxes.map(([requiredCount, , weight], i) => {
      return {
        id: requiredCount,
        w: rVo.isGoldMineBoxGiveUp > 0 && i < NUMBER_OF_SMALL_BOXES ? 0 : weight,
      };
    });
    const nextRequiredCount = GameUtil.weightGetValue(availableBoxes)?.id;
    rVo.goldMineBoxIndex = Math.max(
      boxes.findIndex(([each]) => each === nextRequiredCount),
      0,
    );
    rVo.isGoldMineBoxGiveUp = 0;
    this.node.active = true;
    this.node.scaleX = 0;
    tween(this.node).to(0.3, { scaleX: 1 }, { easing: 'backInOut' }).start();
    this.showGoldMineCount(0, nextRequiredCount ?? 0);
    void this.showBox(`bx0${rVo.goldMineBoxIndex + 1}`);
  }

  private async showBox(skin: string): Promise<void> {
    if (!(await loadSkeletonData(this.box, 'bones/ui/box'))) return;
    this.box.setSkin(skin);
    this.box.setAnimation(0, 'idle', false);
  }

  /** Updates the bar. If the player has enough gold mines for the box, removes them and offers the cards. */
  async onGoldMineCountChange(game: ChapterWorld, count: number): Promise<void> {
    const { goldMineBoxIndex } = game.rVo;
    const [requiredCount, poolID] = Manager.vo.switchVo.goldMineBox[goldMineBoxIndex];
    this.showGoldMineCount(count, requiredCount);
    if (
      count < requiredCount ||
      !(await game.knapsackMgr.useUp(CurrencyConfigDefine.goldMine, requiredCount))
    )
      return;
    const param = { type: poolType.goldMineBox, showNum: 2, poolID, goldMineBoxIndex };
    const args = MVC.openArgs().setParam(param).setRetryUntilLoaded();
    UIManager.OpenInQueue('ui/ModeChains/M33_FightBuff2C1View', args);
    tween(this.box.node)
      .by(0.3, { scale: 1, y: 200 })
      .call(() => {
        this.node.active = false;
        this.box.node.setAttribute({ scale: GOLD_MINE_BOX_SCALE, y: GOLD_MINE_BOX_Y });
        this.chooseNextBox(game);
      })
      .start();
  }

  private showGoldMineCount(count: number, requiredCount: number): void {
    this.count.string = `${count}/${requiredCount}`;
    this.bar.progress = count / requiredCount;
  }
}
