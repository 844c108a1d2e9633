import { isMissingFileError, log, MissingFileError, platform } from '#engine';
import { GAME_MODES, getModeViewPaths, Mode } from '#game/config/modes';
import { importWithRetry } from '#game/framework/loader/importWithRetry';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';

/**
 * One prefab from each file that every fight needs: bullets, effects, fighters and life labels. Loading one prefab
 * loads its whole file.
 */
const SHARED_PREFAB_PATHS = [
  'entity/fight/Bullet/Bullet_11000',
  'entity/fight/effect/Effect_Default',
  'entity/fight/Monster',
  'ui/fight/LifeLabel',
];

const LOADING_INDICATOR_DELAY_SECONDS = 0.1;
/** Time limit for loading the mode's code, in seconds. All other files have the same limit. */
const CODE_LOADING_TIMEOUT_SECONDS = 10;

/** Seconds between two attempts to load the mode's code. */
const CODE_LOADING_RETRY_DELAY_SECONDS = 1;

/** Returns whether the mode's code exists. The player must not pay for a mode that hasn't been built yet. */
const isModeInBuild = (mode: Mode): boolean => Manager.code?.has(GAME_MODES[mode]?.folder ?? '') ?? true;

/**
 * Loads the mode's code, scene and fighters, which then stay in memory. Await this before the player pays for a fight.
 *
 * If the mode hasn't been built yet or can't be loaded, the player is informed and the result is false. The result is
 * also false if the player has opened something else in the meantime.
 */
export async function loadMode(mode: Mode): Promise<boolean> {
  if (!isModeInBuild(mode)) {
    void AlertManager.showNormalTips('敬请期待');
    return false;
  }
  const { folder, heroPrefabPath: hero, requiredPrefabPaths = [] } = GAME_MODES[mode]!;
  const { playerNavigationCount } = UIManager;
  const isWanted = () => playerNavigationCount === UIManager.playerNavigationCount;
  const hideLoadingIndicator = scheduleLoadingIndicator(isWanted);
  try {
    await loadModeScripts(folder);
    const requiredPaths = [
      getModeViewPaths(mode).scene,
      ...SHARED_PREFAB_PATHS,
      ...(hero ? [hero] : []),
      ...requiredPrefabPaths,
    ];
    await Promise.all(requiredPaths.map((path) => Manager.loader.loadAndKeepInMemory(path)));
    return isWanted();
  } catch (error) {
    log.error(`${Mode[mode]} could not be loaded`, error);
    if (isWanted()) UIManager.showLoadFailure(error);
    return false;
  } finally {
    hideLoadingIndicator();
  }
}

/**
 * Shows a loading indicator while the player waits, unless they open something else. Call the returned function when
 * the wait is over.
 */
function scheduleLoadingIndicator(isWanted: () => boolean): () => void {
  let isLoading = true;
  let isShown = false;
  Time.delay(LOADING_INDICATOR_DELAY_SECONDS, () => {
    if (!isLoading || !isWanted()) return;
    isShown = true;
    UIManager.showLoadingWhile(() => isLoading && isWanted());
    Notifier.send(NotifyID.Game_LoadingView, true);
  });
  return () => {
    isLoading = false;
    // The indicator of a cancelled request has already been hidden. The visible indicator may belong to another
    // request.
    if (isShown && isWanted()) Notifier.send(NotifyID.Game_LoadingView, false);
  };
}

/** Loads the mode's code. Failed requests are repeated until the time limit is reached. */
async function loadModeScripts(folder: string): Promise<void> {
  let isLate = false;
  const timeout = Time.wait(CODE_LOADING_TIMEOUT_SECONDS).then(() => {
    isLate = true;
  });
  const load = async () => Manager.code?.load(folder);
  while (!isLate) {
    try {
      await Promise.race([importWithRetry(load), timeout]);
      if (!isLate) return;
    } catch (error) {
      if (isMissingFileError(error)) throw error;
      await Time.wait(CODE_LOADING_RETRY_DELAY_SECONDS);
      if (isLate) throw error;
    }
  }
  // The code may still load later, but this page can't request it again.
  const reason = `The mode's code didn't load within ${CODE_LOADING_TIMEOUT_SECONDS} s`;
  throw (await platform.checkIfOnline()) ? new MissingFileError(reason) : new Error(reason);
}
