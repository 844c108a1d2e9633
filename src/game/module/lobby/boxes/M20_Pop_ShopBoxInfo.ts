import { Button, component, field, Label, Node } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { getBoxLevel, getBoxOffers } from './boxes';
import { showBoxContents } from './showBoxContents';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_ShopBoxInfo': M20_Pop_ShopBoxInfo;
  }
}

/** Shows the contents of the boxes at each box level. */
@component('M20_Pop_ShopBoxInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.uiqueue(MVC.eUIQueue.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_ShopBoxInfo extends Pop<{ content: { from: number } } | undefined> {
  @field(Label) title!: Label;
  @field(Label) level!: Label;
  /** One list for each type of box. The first child of a list is the template for its entries. */
  @field([Node]) lists!: Node[];
  @field(Button) btnleft!: Button;
  @field(Button) btnright!: Button;

  private displayedBoxLevel = 1;

  override setInfo(): void {
    this.displayedBoxLevel = getBoxLevel();
    // `from` is only set if the boxes have just levelled up, and contains their new level.
    const from = this.param?.content.from;
    this.title.string = from ? this.getLevelUpTitle(from) : '宝箱奖励';
    if (from) Manager.audio.playAudio(SoundDefine.lvup);
    this.nodeArr[0].setActive(!from);
    this.pageChange(null, '0');
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler for the arrows. `step` is added to the displayed level. */
  pageChange(_event: unknown, step: string): void {
    const level = this.displayedBoxLevel + Number(step);
    const boxes = getBoxOffers(level);
    if (boxes.length < this.lists.length) return;
    this.displayedBoxLevel = level;
    this.level.string = formatStr('LV.%d', level);
    boxes.forEach((box, i) => {
      showBoxContents(this.lists[i], box);
    });
    this.btnleft.interactable = getBoxOffers(level - 1).length > 0;
    this.btnright.interactable = getBoxOffers(level + 1).length > 0;
  }

  private getLevelUpTitle(from: number): string {
    const isLast = getBoxOffers(this.displayedBoxLevel + 1).length === 0;
    return isLast
      ? formatStr('宝箱升级 LV.%d -> MAX', from)
      : formatStr('宝箱升级 LV.%d -> LV.%d', from, this.displayedBoxLevel + 1);
  }
}
