import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { MainModel } from './MainModel';

const MAIN_VIEW_PATH = 'ui/main/MainView';

/** Former controller of the lobby, from before `BottomBarView` existed. It is no longer created. */
export class MainController extends MVC.MController<MainModel> {
  constructor() {
    super();
    this.setup(MainModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'MainController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Main_OpenView, this.open, this);
    Notifier.changeListener(on, ListenID.Main_SetMainViewVisible, this.setViewVisible, this);
  }

  private open(select = 2, tab = 1): void {
    UIManager.Open(MAIN_VIEW_PATH, MVC.openArgs().setSelect(select).setTab(tab));
  }

  private setViewVisible(visible: boolean): void {
    const view = UIManager.getView(MAIN_VIEW_PATH);
    if (view) view.node.opacity = visible ? 255 : 0;
    else if (visible) this.open();
  }
}
