import { component, field, Label, type Node, ProgressBar, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { UIManager } from '#game/manager/UIManager';
import { M20_ShopPartItem } from '../shop/M20_ShopPartItem';
import type { Offer } from '../shop/offers';
import {
  getBoxExperience,
  getBoxLevel,
  getBoxOffers,
  getExperienceForNextBoxLevel,
  hasBoxToOpen,
} from './boxes';
import { M20_BoxPartItem } from './M20_BoxPartItem';

const BOX_CONTENTS_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_ShopBoxInfo';

/** Sells the normal and the advanced box of the current box level, and shows the progress to the next level. */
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
    this.level = getBoxLevel();
    return getBoxOffers(this.level);
  }

  override resetView(): void {
    // Wait until the player has opened the box, because the progress bar mustn't show the new experience earlier.
    if (hasBoxToOpen()) {
      this.scheduleContentUpdate();
      return;
    }
    super.resetView();
    const [experience, neededExperience] = [getBoxExperience(), getExperienceForNextBoxLevel()];
    this.experience.string = experience >= neededExperience ? '已满级' : `${experience}/${neededExperience}`;
    tween(this.boxbar)
      .stopLast()
      .to(0.5, { progress: Math.min(1, experience / neededExperience) })
      .call(() => {
        this.lv.string = formatStr('LV.%d', getBoxLevel());
      })
      .start();
  }

  /** Click handler for the info button. Shows the contents of the boxes at each level. */
  showContents(): void {
    UIManager.Open(BOX_CONTENTS_VIEW_PATH, MVC.openArgs().setIsNeedLoading(false));
  }

  protected override showOffer(cell: Node, offer: Offer): void {
    cell.getComponent(M20_BoxPartItem)!.setdata(offer);
  }

  /** Called when the player has opened a box and seen its contents. */
  checkUpgrade(): void {
    const isLevelUp = getBoxLevel() > this.level;
    this.refreshData();
    if (!isLevelUp) return;
    const args = MVC.openArgs()
      .setIsNeedLoading(false)
      .setParam({ content: { from: this.level } });
    UIManager.OpenInQueue(BOX_CONTENTS_VIEW_PATH, args);
  }
}
