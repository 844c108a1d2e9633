import { host, isGone, log, MissingFile } from '#engine';
import { MODES, Mode, viewsOf } from '#game/config/modes';
import { fetchCode } from '#game/framework/loader/fetchCode';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';

/** One of each small file from which all fights take: shots, effects, fighters, and what stands over their heads. */
const SHARED = [
  'entity/fight/Bullet/Bullet_11000',
  'entity/fight/effect/Effect_Default',
  'entity/fight/Monster',
  'ui/fight/LifeLabel',
];

/** Seconds that a player waits without being told why. */
const UNNOTICED = 0.1;
/** Seconds until code that doesn't come is given up, as a file from which nothing arrives. */
const PATIENCE = 10;

/** Seconds until code that was refused is asked for again. */
const PAUSE = 1;

/** Whether the mode's code is made already: nobody shall pay for one that is still to come. */
export const isMade = (mode: Mode): boolean => Manager.code?.has(MODES[mode]?.folder ?? '') ?? true;

/**
 * Brings the mode's code, its scene and its cast, which then stay for the whole run. To be awaited before a fight is paid
 * for. False when they can't come or the mode is still to be made, which a tip says, and when the player has turned to
 * something else meanwhile.
 */
export async function prepare(mode: Mode): Promise<boolean> {
  if (!isMade(mode)) {
    void AlertManager.showNormalTips('敬请期待');
    return false;
  }
  const { folder, hero, cast = [] } = MODES[mode]!;
  const { choices } = UIManager;
  const isWanted = () => choices === UIManager.choices;
  const endWait = beginWait(isWanted);
  try {
    await loadCode(folder);
    const needs = [viewsOf(mode).scene, ...SHARED, ...(hero ? [hero] : []), ...cast];
    await Promise.all(needs.map((path) => Manager.loader.hold(path)));
    return isWanted();
  } catch (error) {
    log.error(`${Mode[mode]} could not be loaded`, error);
    if (isWanted()) UIManager.tellFailure(error);
    return false;
  } finally {
    endWait();
  }
}

/** Tells the player that something is coming, for as long as he waits for it; he may turn to something else. */
function beginWait(isWanted: () => boolean): () => void {
  let isComing = true;
  let isTold = false;
  Time.delay(UNNOTICED, () => {
    if (!isComing || !isWanted()) return;
    isTold = true;
    UIManager.holdUp(() => isComing && isWanted());
    Notifier.send(NotifyID.Game_LoadingView, true);
  });
  return () => {
    isComing = false;
    // The sign of one that was called off has left by itself: there may be another's.
    if (isTold && isWanted()) Notifier.send(NotifyID.Game_LoadingView, false);
  };
}

/** What the network refuses is asked for again, as files are, until it is given up. */
async function loadCode(folder: string): Promise<void> {
  let isLate = false;
  const silence = Time.wait(PATIENCE).then(() => {
    isLate = true;
  });
  const load = async () => Manager.code?.load(folder);
  while (!isLate) {
    try {
      await Promise.race([fetchCode(load), silence]);
      if (!isLate) return;
    } catch (error) {
      if (isGone(error)) throw error;
      await Time.wait(PAUSE);
      if (isLate) throw error;
    }
  }
  // It may still come, but the same page can't ask for it anew.
  const reason = `Its code didn't come within ${PATIENCE} s`;
  throw (await host.isOnline()) ? new MissingFile(reason) : new Error(reason);
}
