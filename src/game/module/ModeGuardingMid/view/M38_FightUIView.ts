import { component, field, Node, ProgressBar, RichText } from '#engine';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import { FIRST_STEP } from '#game/module/smallModes/LevelResult';

const TIP =
  '<b><outline color=black width=2>通关第%d关,从主界面的玩法合集进入 \n <color=#00ff00>守中路</c>玩法</outline></b>';

/** Tells how the hero is. Who is only given a taste reads where he will find the game. */
@component('M38_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M38_FightUIView extends LevelHud {
  @field(ProgressBar) my_progressbar!: ProgressBar;
  /** Holds the text. */
  @field(Node) tip!: Node;
  @field(RichText) richText!: RichText;

  override setInfo(): void {
    super.setInfo();
    const chapter = this.game?.miniGameCfg.unlockLv || FIRST_STEP;
    this.tip.active = Manager.leveMgr.vo.curPassLv < chapter;
    this.richText.string = formatStr(TIP, chapter);
  }

  override update(): void {
    this.updateProgress();
  }

  updateProgress(): void {
    const hero = this.game?.mainRole;
    if (hero?.isActive) this.my_progressbar.progress = hero.curHp / hero.property!.cut.hp;
  }
}
