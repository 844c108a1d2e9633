import { log } from '#engine';
import { MODES, Mode, viewsOf } from '#game/config/modes';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';

/** Seconds that a player waits without being told why. */
const UNNOTICED = 0.1;

/** Whether the mode is made already: nobody shall pay for one that is still to come. */
export const isMade = (mode: Mode): boolean => Manager.code?.has(MODES[mode]?.folder ?? '') ?? true;

/**
 * Brings the mode's code, its scene and its cast, which then stay for the whole run. To be awaited before a fight is paid
 * for: when they can't come, or the mode is still to be made, a tip says so.
 */
export async function prepare(mode: Mode): Promise<boolean> {
  if (!isMade(mode)) {
    void AlertManager.showNormalTips('敬请期待');
    return false;
  }
  let isComing = true;
  let isTold = false;
  Time.delay(UNNOTICED, () => {
    if (isComing) Notifier.send(NotifyID.Game_LoadingView, true);
    isTold = isComing;
  });
  try {
    const { folder, hero, cast = [] } = MODES[mode]!;
    await Manager.code?.load(folder);
    const needs = [viewsOf(mode).scene, ...(hero ? [hero] : []), ...cast];
    await Promise.all(needs.map((path) => Manager.loader.hold(path)));
    return true;
  } catch (error) {
    log.error(`${Mode[mode]} could not be loaded`, error);
    void AlertManager.showNormalTips('加载失败，请检查网络');
    return false;
  } finally {
    isComing = false;
    if (isTold) Notifier.send(NotifyID.Game_LoadingView, false);
  }
}
