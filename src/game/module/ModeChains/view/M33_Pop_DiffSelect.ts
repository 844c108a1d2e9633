import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { Game } from '#game/module/fight/Game';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** A level and its game mode. */
interface DifficultyChoiceParam {
  lvCfg: { type: Game.Mode; id: number };
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_Pop_DiffSelect': M33_Pop_DiffSelect;
  }
}

/**
 * Lets the player start a level at normal or high difficulty. At high difficulty, the hero has few hit points and can't
 * be revived.
 */
@component('M33_Pop_DiffSelect')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_DiffSelect extends Pop<DifficultyChoiceParam> {
  override onBtn(_event: unknown, name: string): void {
    const { type, id } = this.param.lvCfg;
    if (name === 'Normal' || name === 'HighDiff')
      Game.openFight(type, { id, isHighDiff: name === 'HighDiff' });
    this.close();
  }

  override onClickFrame(): void {
    this.close();
  }
}
