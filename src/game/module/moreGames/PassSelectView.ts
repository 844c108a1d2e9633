import { component, field } from '#engine';
import { GridView } from '#game/component/gridview/GridView';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';

/** Value of `passType` for mini-game levels. All other lists contain chapters and challenges. */
const MINI_GAME_LEVEL_TYPE = 2;

interface LevelListParam {
  /** IDs of the levels in the order in which they are displayed. */
  passList: readonly number[];
  passType?: number;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/setting/PassSelectView': PassSelectView;
  }
}

/** Lets the player choose one of several levels of the same type. */
@component('PassSelectView')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(EaseScaleTransition)
export class PassSelectView extends Pop<LevelListParam> {
  @field(GridView) challenges!: GridView;
  @field(GridView) miniGames!: GridView;

  override setInfo(): void {
    const { passList, passType } = this.param;
    const isMini = passType === MINI_GAME_LEVEL_TYPE;
    const [visibleList, hiddenList] = isMini
      ? [this.miniGames, this.challenges]
      : [this.challenges, this.miniGames];
    hiddenList.node.setActive(false);
    visibleList.node.setActive(true);
    const table = isMini ? Cfg.MiniGameLv : Cfg.BagModeLv;
    visibleList.loadData(passList.map((id) => table.get(id)).filter(Boolean));
  }

  override onClickFrame(): void {
    this.close();
  }
}
