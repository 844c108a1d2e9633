import { component, field, Node, ProgressBar, RichText } from '#engine';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import { DEFAULT_CHAPTER_TO_COMPLETE_AFTER_TRIAL } from '#game/module/miniGames/LevelResult';

const UNLOCK_REQUIREMENT_TEXT =
  '<b><outline color=black width=2>通关第%d关,从主界面的玩法合集进入 \n <color=#00ff00>守中路</c>玩法</outline></b>';

/** Shows the hero's health. It also tells players who haven't unlocked the mode which chapter unlocks it. */
@component('M38_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M38_FightUIView extends LevelHud {
  @field(ProgressBar) my_progressbar!: ProgressBar;
  /** Holds the hint about the chapter that unlocks the mode. */
  @field(Node) tip!: Node;
  @field(RichText) richText!: RichText;

  override setInfo(): void {
    super.setInfo();
    const chapter = this.game?.miniGameCfg.unlockLv || DEFAULT_CHAPTER_TO_COMPLETE_AFTER_TRIAL;
    this.tip.active = Manager.leveMgr.vo.curPassLv < chapter;
    this.richText.string = formatStr(UNLOCK_REQUIREMENT_TEXT, chapter);
  }

  override update(): void {
    this.updateProgress();
  }

  updateProgress(): void {
    const hero = this.game?.mainRole;
    if (hero?.isActive) this.my_progressbar.progress = hero.curHp / hero.property!.cut.hp;
  }
}
