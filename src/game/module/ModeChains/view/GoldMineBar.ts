import { Component, component, field, Label, ProgressBar, tween } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';
import { GameUtil } from '#game/util/GameUtil';
import type { ChainsWorld } from '../game/ChainsWorld';
import { poolType } from '../game/kinds';

/** Boxes that come no more when the player has declined one. */
const SMALL_BOXES = 2;
const SCALE = 0.5;
const Y = -22;

/** Fills with the gold mines that a fight brings; a full box offers cards, and the next one comes. */
@component('GoldMineBar')
export class GoldMineBar extends Component {
  @field(Label) count!: Label;
  @field(ProgressBar) bar!: ProgressBar;
  @field(GameSkeleton) box!: GameSkeleton;
  /** Draws the next box. */
  draw({ rVo }: ChainsWorld): void {
    const boxes = Manager.vo.switchVo.goldMineBox;
    const open = boxes.map(([need, , weight], i) => {
      return { id: need, w: rVo.isGoldMineBoxGiveUp > 0 && i < SMALL_BOXES ? 0 : weight };
    });
    const need = GameUtil.weightGetValue(open)?.id;
    rVo.goldMineBoxIndex = Math.max(
      boxes.findIndex(([each]) => each === need),
      0,
    );
    rVo.isGoldMineBoxGiveUp = 0;
    this.node.active = true;
    this.node.scaleX = 0;
    tween(this.node).to(0.3, { scaleX: 1 }, { easing: 'backInOut' }).start();
    this.fill(0, need ?? 0);
    void this.showBox(`bx0${rVo.goldMineBoxIndex + 1}`);
  }

  private async showBox(skin: string): Promise<void> {
    if (!(await wearSkeleton(this.box, 'bones/ui/box'))) return;
    this.box.setSkin(skin);
    this.box.setAnimation(0, 'idle', false);
  }

  /** Takes what the box needs as soon as it is there. */
  async onCount(game: ChainsWorld, count: number): Promise<void> {
    const { goldMineBoxIndex } = game.rVo;
    const [need, poolID] = Manager.vo.switchVo.goldMineBox[goldMineBoxIndex];
    this.fill(count, need);
    if (count < need || !(await game.knapsackMgr.useUp(CurrencyConfigDefine.goldMine, need))) return;
    const param = { type: poolType.goldMineBox, showNum: 2, poolID, goldMineBoxIndex };
    const args = MVC.openArgs().setParam(param).setMustCome();
    UIManager.OpenInQueue('ui/ModeChains/M33_FightBuff2C1View', args);
    tween(this.box.node)
      .by(0.3, { scale: 1, y: 200 })
      .call(() => {
        this.node.active = false;
        this.box.node.setAttribute({ scale: SCALE, y: Y });
        this.draw(game);
      })
      .start();
  }

  private fill(count: number, need: number): void {
    this.count.string = `${count}/${need}`;
    this.bar.progress = count / need;
  }
}
