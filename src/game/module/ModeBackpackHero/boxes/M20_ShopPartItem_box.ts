import { component, field, Label, type Node, ProgressBar, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { UIManager } from '#game/manager/UIManager';
import { M20_ShopPartItem } from '../shop/M20_ShopPartItem';
import type { Offer } from '../shop/offers';
import { boxExperience, boxesOf, boxGoal, boxLevel, isBoxOpen } from './boxes';
import { M20_BoxPartItem } from './M20_BoxPartItem';

const CONTENTS = 'ui/ModeBackpackHero/M20_Pop_ShopBoxInfo';

/** The two boxes of the player's box level, and how near the next one is. */
@component('M20_ShopPartItem_box')
export class M20_ShopPartItem_box extends M20_ShopPartItem {
  @field(ProgressBar) boxbar!: ProgressBar;
  @field(Label) experience!: Label;
  @field(Label) lv!: Label;

  private level = 0;

  override onLoad(): void {
    Notifier.addListener(ListenID.M20_UpdateBoxExp, this.checkUpgrade, this);
  }

  override onDestroy(): void {
    Notifier.removeListener(ListenID.M20_UpdateBoxExp, this.checkUpgrade, this);
  }

  override getList(): readonly Offer[] {
    this.level = boxLevel();
    return boxesOf(this.level);
  }

  override resetView(): void {
    // What a box has brought is seen when it has been opened.
    if (isBoxOpen()) {
      this.redrawSoon();
      return;
    }
    super.resetView();
    const [have, need] = [boxExperience(), boxGoal()];
    this.experience.string = have >= need ? '已满级' : `${have}/${need}`;
    tween(this.boxbar)
      .stopLast()
      .to(0.5, { progress: Math.min(1, have / need) })
      .call(() => {
        this.lv.string = formatStr('LV.%d', boxLevel());
      })
      .start();
  }

  /** Click handler: what the boxes hold, level by level. */
  showContents(): void {
    UIManager.Open(CONTENTS, MVC.openArgs().setIsNeedLoading(false));
  }

  protected override showOffer(cell: Node, offer: Offer): void {
    cell.getComponent(M20_BoxPartItem)!.setdata(offer);
  }

  /** A box has been opened, and the player has seen what was in it. */
  checkUpgrade(): void {
    const hasRisen = boxLevel() > this.level;
    this.refreshData();
    if (!hasRisen) return;
    const args = MVC.openArgs()
      .setIsNeedLoading(false)
      .setParam({ content: { from: this.level } });
    UIManager.OpenInQueue(CONTENTS, args);
  }
}
