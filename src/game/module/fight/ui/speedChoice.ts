import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { SpeedKey } from '#game/module/fight/world/speed';

/** Where the chosen speed and the unlocked ones are kept. */
interface SpeedChoice {
  chosen: SpeedKey;
  has(key: SpeedKey): boolean;
  add(key: SpeedKey): void;
}

/** What a run's record holds of its speeds. */
interface RunSpeeds {
  unlockSpeed: SpeedKey[];
  cutSelectSpeed: SpeedKey;
}

const goodsOf = (key: SpeedKey): string => `Accelerate_${key}`;

/** For as long as the run lasts. */
const ofRun: SpeedChoice = {
  get chosen() {
    return runSpeeds().cutSelectSpeed;
  },

  set chosen(key) {
    runSpeeds().cutSelectSpeed = key;
    Game.mgr!.recordVo!.SaveData();
  },

  has: (key) => runSpeeds().unlockSpeed.includes(key),

  add(key) {
    runSpeeds().unlockSpeed.add(key);
    Game.mgr!.recordVo!.SaveData();
  },
};

/** For good. */
const ofPlayer: SpeedChoice = {
  get chosen() {
    return Manager.vo.userVo.curusespeed as SpeedKey;
  },

  set chosen(key) {
    Manager.vo.userVo.curusespeed = key;
    Manager.vo.saveUserData();
  },

  has: (key) => Manager.vo.knapsackVo.has(goodsOf(key)) > 0,
  add: (key) => Manager.vo.knapsackVo.addGoods(goodsOf(key), 1, GameSeting.GoodsType.System),
};

const runSpeeds = (): RunSpeeds => Game.mgr!.recordVo!.vo as RunSpeeds;

/** Whether speeds are unlocked anew in every run. */
export const isPerRun = (): boolean => Manager.vo.switchVo.speedUnlock === 1;

export const speedChoice = (): SpeedChoice => (isPerRun() ? ofRun : ofPlayer);

/** The permanent card and the back office open the second speed to whom they like. */
export function isUnlocked(key: SpeedKey): boolean {
  const isFree = key === 2 && (Manager.vo.switchVo.speedUnlock === 2 || !!Manager.Shop?.cardsBring('speeds'));
  return isFree || speedChoice().has(key);
}
