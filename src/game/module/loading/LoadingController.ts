import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { NotifyID } from '#game/NotifyID';
import type { LoadingMapParams } from './LoadingMapView';
import { LoadingModel } from './LoadingModel';
import { LOADING_SCREEN_PATH } from './waitForLoadingScreen';

/** Opens the views that block taps or ask the player to wait. */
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
    Notifier.changeListener(on, NotifyID.Game_LoadingView, this.setSpinnerVisible, this);
    Notifier.changeListener(on, NotifyID.Game_BanClick, this.blockTaps, this);
    Notifier.changeListener(on, ListenID.Game_StartLoadMap, this.onMapLoadStarted, this);
    Notifier.changeListener(on, ListenID.Game_EndLoadMap, this.finishMapLoading, this);
    // Also open the loading curtain if the player leaves the fight before the new map is ready.
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.finishMapLoading, this);
  }

  private setSpinnerVisible(visible: boolean, seconds = 0): void {
    this.open('ui/loading/LoadingView', visible, seconds);
  }

  private blockTaps(seconds: number | boolean = 1): void {
    this.open('ui/loading/BanClickView', Number(seconds));
  }

  private onMapLoadStarted(desc: string, openCb?: () => void, closeCb?: () => void): void {
    this.mode.isMapLoading = true;
    this.open(LOADING_SCREEN_PATH, { desc, openCb, closeCb } satisfies LoadingMapParams);
  }

  private finishMapLoading(): void {
    this.mode.isMapLoading = false;
    UIManager.getView(LOADING_SCREEN_PATH)?.hideIfReady();
  }

  private open(path: string, param: unknown, seconds = 0): void {
    UIManager.Open(path, MVC.openArgs().setIsNeedLoading(false).setParam(param).setTab(seconds));
  }
}
