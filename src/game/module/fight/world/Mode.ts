import { CallID } from '#game/CallID';
import { GAME_MODES, Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

export { Mode };

/** The event that starts a mode, and the name and icon for levels that don't define their own. */
class ModeInfo {
  readonly mouth = ListenID.Game_Load;
  /**
   * Whether `BottomBarModel.startGame` may start this mode. Only lobby buttons that no longer exist used this method.
   */
  readonly isUnlock: boolean = false;
  readonly name = GAME_MODES[this.type]?.name;
  readonly icon = GAME_MODES[this.type]?.icon;

  constructor(readonly type: Mode) {}

  get data(): MVC.OpenArgs {
    return MVC.openArgs();
  }
}

export const ModeMouth: Partial<Record<Mode, ModeInfo>> = Object.fromEntries(
  Object.keys(GAME_MODES).map((mode) => [mode, new ModeInfo(Number(mode))]),
);

export const getMouth = (mode: Mode): ModeInfo => ModeMouth[mode] ?? new ModeInfo(mode);

/** Returns the mode that is being played, or `Mode.NONE` in the lobby. */
export const getCutMode = (): Mode => Notifier.call(CallID.Fight_GetCutMode) ?? Mode.NONE;
