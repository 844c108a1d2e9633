import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { NotifyID } from '#game/NotifyID';
import type { CurtainParams } from './LoadingMapView';
import { LoadingModel } from './LoadingModel';

const CURTAIN = 'ui/loading/LoadingMapView';

/** Turns "the game is busy" events into the views that say so and keep taps away. */
export class LoadingController extends MVC.MController<LoadingModel> {
  constructor() {
    super();
    this.setup(LoadingModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'LoadingController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, NotifyID.Game_LoadingView, this.onLoadingView, this);
    Notifier.changeListener(on, NotifyID.Game_BanClick, this.onBanClick, this);
    Notifier.changeListener(on, ListenID.Game_StartLoadMap, this.onStartLoadMap, this);
    Notifier.changeListener(on, ListenID.Game_EndLoadMap, this.onEndLoadMap, this);
    // The player left before the map stood.
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.onEndLoadMap, this);
  }

  private onLoadingView(visible: boolean, seconds = 0): void {
    this.open('ui/loading/LoadingView', visible, seconds);
  }

  private onBanClick(seconds: number | boolean = 1): void {
    this.open('ui/loading/BanClickView', Number(seconds));
  }

  private onStartLoadMap(desc: string, openCb?: () => void, closeCb?: () => void): void {
    this.mode.isMapComing = true;
    this.open(CURTAIN, { desc, openCb, closeCb } satisfies CurtainParams);
  }

  private onEndLoadMap(): void {
    this.mode.isMapComing = false;
    UIManager.getView(CURTAIN)?.endLoad();
  }

  private open(path: string, param: unknown, seconds = 0): void {
    UIManager.Open(path, MVC.openArgs().setIsNeedLoading(false).setParam(param).setTab(seconds));
  }
}
