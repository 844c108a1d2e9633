import { Button, component, field, Label, Node } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { boxesOf, boxLevel } from './boxes';
import { showContents } from './showContents';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_ShopBoxInfo': M20_Pop_ShopBoxInfo;
  }
}

/** What the boxes of each level hold. */
@component('M20_Pop_ShopBoxInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.uiqueue(MVC.eUIQueue.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_ShopBoxInfo extends Pop<{ content: { from: number } } | undefined> {
  @field(Label) title!: Label;
  @field(Label) level!: Label;
  /** Begin with an entry to copy. */
  @field([Node]) lists!: Node[];
  @field(Button) btnleft!: Button;
  @field(Button) btnright!: Button;

  private shown = 1;

  override setInfo(): void {
    this.shown = boxLevel();
    // Without one the player looks around; with one he has just come to a new level.
    const from = this.param?.content.from;
    this.title.string = from ? this.newLevel(from) : '宝箱奖励';
    if (from) Manager.audio.playAudio(SoundDefine.lvup);
    this.nodeArr[0].setActive(!from);
    this.pageChange(null, '0');
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler: its data is the step to another level. */
  pageChange(_event: unknown, step: string): void {
    const level = this.shown + Number(step);
    const boxes = boxesOf(level);
    if (boxes.length < this.lists.length) return;
    this.shown = level;
    this.level.string = formatStr('LV.%d', level);
    boxes.forEach((box, i) => {
      showContents(this.lists[i], box);
    });
    this.btnleft.interactable = boxesOf(level - 1).length > 0;
    this.btnright.interactable = boxesOf(level + 1).length > 0;
  }

  private newLevel(from: number): string {
    const isLast = boxesOf(this.shown + 1).length === 0;
    return isLast
      ? formatStr('宝箱升级 LV.%d -> MAX', from)
      : formatStr('宝箱升级 LV.%d -> LV.%d', from, this.shown + 1);
  }
}
