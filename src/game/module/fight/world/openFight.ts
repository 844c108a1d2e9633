import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { getMouth, type Mode } from './Mode';

/**
 * Opens a fight whose mode has been loaded. The parameter selects the level. If another fight is still running, it is
 * closed.
 */
export const openFight = (mode: Mode, param: object): void =>
  Notifier.send(getMouth(mode).mouth, mode, MVC.openArgs().setParam(param));
