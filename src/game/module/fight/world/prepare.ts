import { log } from '#engine';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Mode } from './Mode';

/** The folder of each mode, below `module/` and below the prefabs' `ui/`. */
const FOLDERS: Partial<Record<Mode, string>> = {
  [Mode.CATGAME]: 'ModeCatGame',
  [Mode.THROWINGKNIFE]: 'ModeTKnife',
  [Mode.PICKUPBULLETS]: 'ModePickUpBullets',
  [Mode.BULLETSREBOUND]: 'ModeBulletsRebound',
  [Mode.CHAINS]: 'ModeChains',
  [Mode.TIDEDEFEND]: 'ModeTideDefend',
  [Mode.MANGUARDS]: 'ModeManGuards',
  [Mode.ALLOUTATTACK]: 'ModeAllOutAttack',
  [Mode.DRAGONWAR]: 'ModeDragonWar',
  [Mode.GUARDINGMID]: 'ModeGuardingMid',
  [Mode.JUMPBALL]: 'ModeJumpBall',
  [Mode.MATERIAL]: 'ModeMaterial',
};

const sceneOf = (mode: Mode): string => (mode === Mode.JUMPBALL ? 'JumpBallScenne' : `M${mode}_FightScene`);

/** Whether the mode is made already: nobody shall pay for one that is still to come. */
export const isMade = (mode: Mode): boolean => Manager.code?.has(FOLDERS[mode] ?? '') ?? true;

/**
 * Brings the mode's code and its scene. To be awaited before a fight is paid for: when they can't come, or the mode is
 * still to be made, a tip says so.
 */
export async function prepare(mode: Mode): Promise<boolean> {
  if (!isMade(mode)) {
    void AlertManager.showNormalTips('敬请期待');
    return false;
  }
  const folder = FOLDERS[mode] ?? '';
  try {
    await Manager.code?.load(folder);
    await Manager.loader.loadPrefabRes(`ui/${folder}/${sceneOf(mode)}`);
    return true;
  } catch (error) {
    log.error(`${Mode[mode]} could not be loaded`, error);
    void AlertManager.showNormalTips('加载失败，请检查网络');
    return false;
  }
}
