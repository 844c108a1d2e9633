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

/**
 * Brings the mode's code and its scene. To be awaited before a fight is paid for: when they can't come, or the mode is
 * still to be made, a tip says so.
 */
export async function prepare(mode: Mode): Promise<boolean> {
  const { code } = Manager;
  const folder = FOLDERS[mode] ?? '';
  if (code && !code.has(folder)) {
    void AlertManager.showNormalTips('敬请期待');
    return false;
  }
  try {
    await code?.load(folder);
    await Manager.loader.loadPrefabRes(`ui/${folder}/${sceneOf(mode)}`);
    return true;
  } catch (error) {
    log.error(`${Mode[mode]} could not be loaded`, error);
    void AlertManager.showNormalTips('加载失败，请检查网络');
    return false;
  }
}
