import { platform } from '#engine';
import type { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { LevelController } from '#game/module/miniGames/LevelController';
import { TideDefendModel, UNSET_EXIT_TIME } from './TideDefendModel';

/** Opens the levels of Horde Defense, and saves the time when the player leaves them. */
export class TideDefendController extends LevelController<TideDefendModel> {
  constructor() {
    super(TideDefendModel.instance);
  }

  override get classname(): string {
    return 'TideDefendController';
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
  }

  private loginFinish(): void {
    this.mode.loginFinish();
  }

  override onReplay(): void {
    if (this.isCurrentMode) this.saveExitTime(UNSET_EXIT_TIME);
    super.onReplay();
  }

  override onNextLV(args: MVC.OpenArgs): void {
    if (this.isCurrentMode) this.saveExitTime();
    super.onNextLV(args);
  }

  override backToMain(): void {
    if (this.isCurrentMode) this.saveExitTime();
    super.backToMain();
  }

  private saveExitTime(time = platform.now()): void {
    const { mode } = this;
    if (!mode.miniGameCfg) return;
    mode.setTideRecordFreshTime(time, mode.miniGameCfg.id);
    mode.recordVo.SaveData();
  }
}
