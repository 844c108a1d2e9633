import { component, Label, type Node, RichText } from '#engine';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { M20_PrePare_Fight } from '#game/module/ModeBackpackHero/lobby/M20_PrePare_Fight';
import { chapterOf, levelsOf, openerOf } from '#game/module/ModeBackpackHero/lobby/openLevels';
import { hasBox } from '#game/module/ModeBackpackHero/lobby/progressRewards';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_Pop_DiffSelectGeneral': M33_Pop_DiffSelectGeneral;
  }
}

/** The chapter that opens an option. */
const openerAt = (option: number): number => openerOf({ type: option + 1 });
const isLocked = (option: number): boolean => Manager.leveMgr.vo.curPassLv < openerAt(option);
const lockText = (option: number): string => formatStr('通关主线第%d章解锁', openerAt(option));

/** Lets the lobby show the same chapter in another difficulty. */
@component('M33_Pop_DiffSelectGeneral')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_DiffSelectGeneral extends Pop<{ lvCfg?: Readonly<BagModeLvRow> }> {
  private get options(): readonly Node[] {
    return this.node.getChildByPath('bg/content/Layout')!.children;
  }

  /** The chapter's card, which this was opened from. */
  private get card(): M20_PrePare_Fight | null {
    return UIManager.getView('ui/ModeBackpackHero/M20_PrePare_Fight');
  }

  override setInfo(): void {
    const levels = this.card ? levelsOf(chapterOf(this.card.curSelectPass.lvid)) : [];
    this.options.forEach((option, i) => {
      const lock = option.getChildByName('lock')?.setActive(isLocked(i));
      if (lock) lock.getComByChild(Label)!.string = lockText(i);
      // It lies over what the difficulty offers.
      for (const { node } of option.getComponentsInChildren(RichText)) node.setActive(!isLocked(i));
      option.getChildByName('redpoint')!.setActive(!!levels[i] && hasBox(levels[i]));
    });
  }

  /** Click handler of the options: "1", "2", "3". */
  override onBtn(_event: unknown, name: string): void {
    const difficulty = Number(name);
    if (isLocked(difficulty - 1)) {
      void AlertManager.showNormalTips(lockText(difficulty - 1));
      return;
    }
    this.card?.selectDiff(difficulty);
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
