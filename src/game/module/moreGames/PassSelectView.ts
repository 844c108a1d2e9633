import { component, field } from '#engine';
import { GridView } from '#game/component/gridview/GridView';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Levels of small modes; any other list is of chapters and challenges. */
const MINI_GAMES = 2;

interface LevelList {
  /** Row ids, in the order in which they are shown. */
  passList: readonly number[];
  passType?: number;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/setting/PassSelectView': PassSelectView;
  }
}

/** Several levels of one kind, to choose from. */
@component('PassSelectView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class PassSelectView extends Pop<LevelList> {
  @field(GridView) challenges!: GridView;
  @field(GridView) miniGames!: GridView;

  override setInfo(): void {
    const { passList, passType } = this.param;
    const isMini = passType === MINI_GAMES;
    const [shown, hidden] = isMini ? [this.miniGames, this.challenges] : [this.challenges, this.miniGames];
    hidden.node.setActive(false);
    shown.node.setActive(true);
    const table = isMini ? Cfg.MiniGameLv : Cfg.BagModeLv;
    shown.loadData(passList.map((id) => table.get(id)).filter(Boolean));
  }

  override onClickFrame(): void {
    this.close();
  }
}
