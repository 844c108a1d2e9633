import { component, Label, type Node, RichText } from '#engine';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { M20_PrePare_Fight } from '#game/module/ModeBackpackHero/lobby/M20_PrePare_Fight';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/ModeChains/M33_Pop_DiffSelectGeneral': { lvCfg?: Readonly<BagModeLvRow> };
  }
}

/** Chapters to pass before a difficulty opens: normal, elite, hell. */
const UNLOCK = [0, 4, 6];
const lockText = (chapter: number): string => formatStr('通关主线第%d章解锁', chapter);

/** Lets the lobby show the same chapter in another difficulty. */
@component('M33_Pop_DiffSelectGeneral')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_DiffSelectGeneral extends Pop {
  private get options(): readonly Node[] {
    return this.node.getChildByPath('bg/content/Layout')!.children;
  }

  override setInfo(): void {
    this.options.forEach((option, i) => {
      const lock = option.getChildByName('lock')?.setActive(isLocked(i));
      if (lock) lock.getComByChild(Label)!.string = lockText(UNLOCK[i]);
      // It lies over what the difficulty offers.
      for (const { node } of option.getComponentsInChildren(RichText)) node.setActive(!isLocked(i));
    });
  }

  /** Click handler of the options: "1", "2", "3". */
  override onBtn(_event: unknown, name: string): void {
    const difficulty = Number(name);
    if (isLocked(difficulty - 1)) {
      void AlertManager.showNormalTips(lockText(UNLOCK[difficulty - 1]));
      return;
    }
    UIManager.getView<M20_PrePare_Fight>('ui/ModeBackpackHero/M20_PrePare_Fight')?.selectDiff(difficulty);
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}

const isLocked = (option: number): boolean => Manager.leveMgr.vo.curPassLv < UNLOCK[option];
