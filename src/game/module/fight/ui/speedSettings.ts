import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { GameSpeedKey } from '#game/module/fight/world/speed';

/** The chosen speed of the fight, and the speeds that are unlocked. */
interface SpeedSettings {
  selected: GameSpeedKey;
  isUnlocked(key: GameSpeedKey): boolean;
  unlock(key: GameSpeedKey): void;
}

/** The speeds that are stored in the saved record of a fight. */
interface SavedRunSpeeds {
  unlockSpeed: GameSpeedKey[];
  cutSelectSpeed: GameSpeedKey;
}

const getSpeedUnlockKey = (key: GameSpeedKey): string => `Accelerate_${key}`;

/** Stores the speeds in the saved record of the fight, so that they only apply to this fight. */
const perRunSpeedSettings: SpeedSettings = {
  get selected() {
    return getSpeedsFromSavedRun().cutSelectSpeed;
  },

  set selected(key) {
    getSpeedsFromSavedRun().cutSelectSpeed = key;
    Game.mgr!.recordVo!.SaveData();
  },

  isUnlocked: (key) => getSpeedsFromSavedRun().unlockSpeed.includes(key),

  unlock(key) {
    getSpeedsFromSavedRun().unlockSpeed.add(key);
    Game.mgr!.recordVo!.SaveData();
  },
};

/** Stores the speeds permanently in the player's data. */
const savedSpeedSettings: SpeedSettings = {
  get selected() {
    return Manager.vo.userVo.curusespeed as GameSpeedKey;
  },

  set selected(key) {
    Manager.vo.userVo.curusespeed = key;
    Manager.vo.saveUserData();
  },

  isUnlocked: (key) => Manager.vo.knapsackVo.has(getSpeedUnlockKey(key)) > 0,
  unlock: (key) => Manager.vo.knapsackVo.addGoods(getSpeedUnlockKey(key), 1, GameSeting.GoodsType.System),
};

const getSpeedsFromSavedRun = (): SavedRunSpeeds => Game.mgr!.recordVo!.vo as SavedRunSpeeds;

export const areSpeedsUnlockedPerRun = (): boolean => Manager.vo.switchVo.speedUnlock === 1;

export const getSpeedSettings = (): SpeedSettings =>
  areSpeedsUnlockedPerRun() ? perRunSpeedSettings : savedSpeedSettings;

/**
 * Whether the player can choose this speed. Double speed can also be unlocked by a card from the shop or by the remote
 * setting `speedUnlock`.
 */
export function isSpeedUnlocked(key: GameSpeedKey): boolean {
  const isFree =
    key === 2 &&
    (Manager.vo.switchVo.speedUnlock === 2 || !!Manager.Shop?.getTotalSubscriptionBenefit('speeds'));
  return isFree || getSpeedSettings().isUnlocked(key);
}
