import { CallID } from '#game/CallID';
import { MODES, Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

export { Mode };

/** How a mode is started, and shown where a level has no name or picture of its own. */
class Mouth {
  readonly mouth = ListenID.Game_Load;
  /** Whether the lobby's oldest buttons may open it. */
  readonly isUnlock: boolean = false;
  readonly name = MODES[this.type]?.name;
  readonly icon = MODES[this.type]?.icon;

  constructor(readonly type: Mode) {}

  get data(): MVC.OpenArgs {
    return MVC.openArgs();
  }
}

export const ModeMouth: Partial<Record<Mode, Mouth>> = Object.fromEntries(
  Object.keys(MODES).map((mode) => [mode, new Mouth(Number(mode))]),
);

export const getMouth = (mode: Mode): Mouth => ModeMouth[mode] ?? new Mouth(mode);

/** The mode being played; NONE in the lobby. */
export const getCutMode = (): Mode => Notifier.call(CallID.Fight_GetCutMode) ?? Mode.NONE;
