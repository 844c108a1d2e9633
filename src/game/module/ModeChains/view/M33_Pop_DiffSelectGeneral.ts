import { component, Label, type Node, RichText } from '#engine';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { getRequiredChapterNumber } from '#game/module/lobby/chapterLevels';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_Pop_DiffSelectGeneral': M33_Pop_DiffSelectGeneral;
  }
}

/** Returns the chapter that the player has to complete to unlock the difficulty. */
const getDifficultyUnlockChapter = (option: number): number => getRequiredChapterNumber({ type: option + 1 });
const isDifficultyLocked = (option: number): boolean =>
  Manager.leveMgr.vo.curPassLv < getDifficultyUnlockChapter(option);
const getLockText = (option: number): string =>
  formatStr('通关主线第%d章解锁', getDifficultyUnlockChapter(option));

/** Lets the player choose the difficulty of the chapter that the lobby displays. */
@component('M33_Pop_DiffSelectGeneral')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_DiffSelectGeneral extends Pop<{ lvCfg?: Readonly<BagModeLvRow> }> {
  private get difficultyOptionNodes(): readonly Node[] {
    return this.node.getChildByPath('bg/content/Layout')!.children;
  }

  override setInfo(): void {
    this.difficultyOptionNodes.forEach((option, i) => {
      const lock = option.getChildByName('lock')?.setActive(isDifficultyLocked(i));
      if (lock) lock.getComByChild(Label)!.string = getLockText(i);
      // Hide the descriptions of locked difficulties, because the lock would overlap them.
      for (const { node } of option.getComponentsInChildren(RichText)) node.setActive(!isDifficultyLocked(i));
    });
  }

  /** Click handler of the difficulty buttons. `name` is "1", "2" or "3". */
  override onBtn(_event: unknown, name: string): void {
    const difficulty = Number(name);
    if (isDifficultyLocked(difficulty - 1)) {
      void AlertManager.showNormalTips(getLockText(difficulty - 1));
      return;
    }
    UIManager.getView('ui/ModeBackpackHero/M20_PrePare_Fight')?.selectDiff(difficulty);
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
