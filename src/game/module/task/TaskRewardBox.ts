import { Component, component, field, Label, Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { ProcessRewardsRow } from '#game/config/ProcessRewardsCfg';
import { Manager } from '#game/manager/Manager';
import { TaskModel } from './TaskModel';

/** Seconds for which the contents of a closed box are displayed. */
const BOX_CONTENTS_VISIBLE_SECONDS = 2;

/** A box that the player can open with enough points, and a second time for a rewarded ad. */
@component('TaskRewardBox')
export class TaskRewardBox extends Component {
  @field(Label) num!: Label;
  /** Visible while the box can be opened. */
  @field(Node) glow!: Node;
  @field(Node) btnVideo!: Node;
  @field(Node) isGet!: Node;
  /** Slots for the contents of the box. */
  @field(Node) goods!: Node;

  private row!: Readonly<ProcessRewardsRow>;

  show(row: Readonly<ProcessRewardsRow>): void {
    this.row = row;
    const model = TaskModel.instance;
    const claims = model.getBoxClaimCount(row);
    this.num.string = row.needNum;
    this.glow.setActive(model.canClaimRewardBox(row));
    this.btnVideo.setActive(claims === 1);
    this.isGet.setActive(claims === 2);
    this.goods.setActive(false);
  }

  /** Click handler. Opens the box, or shows its contents if it can't be opened. */
  onClickBox(): void {
    if (TaskModel.instance.canClaimRewardBox(this.row)) this.claim();
    else this.peek();
  }

  /** Opens the box for the second time. Called after the rewarded ad has been watched. */
  onClickGetVideo(): void {
    this.claim();
  }

  private claim(): void {
    TaskModel.instance.claimRewardBox(this.row);
    this.show(this.row);
  }

  private peek(): void {
    this.row.proRewards.forEach(([id, count], i) => {
      const slot = this.goods.findOrAddChild(i);
      const icon = slot.getComByChild(Sprite, 'icon')!;
      void Manager.loader.loadSpriteToSprit(Cfg.CurrencyConfig.get(id)!.icon, icon, this.node);
      slot.getComByChild(Label, 'val')!.string = `x${count}`;
    });
    this.goods.setActive(true);
    this.unscheduleAllCallbacks();
    this.scheduleOnce(() => this.goods.setActive(false), BOX_CONTENTS_VISIBLE_SECONDS);
  }
}
