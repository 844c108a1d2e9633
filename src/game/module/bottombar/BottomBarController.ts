import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { BottomBarModel } from './BottomBarModel';

const LOBBY_VIEW_PATH = 'ui/bottombar/BottomBarView';

/** Opens the lobby, and updates it each time the player returns to it. */
export class BottomBarController extends MVC.MController<BottomBarModel> {
  constructor() {
    super();
    this.setup(BottomBarModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'BottomBarController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.BottomBar_OpenView, this.open, this);
    Notifier.changeListener(on, ListenID.BottomBar_SelectGame, this.mode.startGame, this.mode);
  }

  setViewVisible(visible: boolean): void {
    const lobby = UIManager.getView(LOBBY_VIEW_PATH);
    if (lobby) lobby.node.opacity = visible ? 255 : 0;
    else if (visible) this.open();
  }

  private open(select = 2, tab = 1): void {
    UIManager.Open(LOBBY_VIEW_PATH, MVC.openArgs().setSelect(select).setTab(tab).setRetryUntilLoaded());
  }
}
