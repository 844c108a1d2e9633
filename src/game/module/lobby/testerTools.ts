import { director } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/** Maximum number of seconds between the two taps of a double tap. */
const MAX_DOUBLE_TAP_INTERVAL_SECONDS = 0.5;

/**
 * Returns a click handler that calls `tool` on a double tap. The handler only works for testers who are registered on
 * the backend server.
 */
function requireTesterDoubleTap(tool: () => void): () => void {
  let lastTap = Number.NEGATIVE_INFINITY;
  return () => {
    if (!Manager.vo.userVo.uuid_white) return;
    const now = Time.clientTimeMs / 1000;
    const isDouble = now - lastTap < MAX_DOUBLE_TAP_INTERVAL_SECONDS;
    lastTap = now;
    if (isDouble) tool();
  };
}

const TESTER_GOODS: [Item, number][] = [
  [Item.Coin, 1_000_000],
  [Item.Diamond, 10_000],
  [Item.Energy, 150],
];
/** Number of fragments that testers get for each piece of equipment, by rarity. */
const TESTER_FRAGMENTS_BY_RARITY: Record<number, number | undefined> = { 1: 250, 2: 160, 3: 120 };

export function giveGoodsToTester(): void {
  for (const [item, count] of TESTER_GOODS) Manager.vo.knapsackVo.addGoods(item, count);
  if (!Manager.storage.getBool('isGMAdd')) {
    Manager.storage.setBool('isGMAdd', true);
    for (const { id, rarity } of Cfg.RoleUnlock.filter({ type: RoleType.Equipment })) {
      const count = TESTER_FRAGMENTS_BY_RARITY[rarity];
      if (count) ModeBackpackHeroModel.instance.addFragment(id, count);
    }
  }
  void AlertManager.showNormalTips('增加资源');
}

/** Deletes all progress, both on this device and in the cloud. The player has to restart the game afterwards. */
export function deleteProgress(): void {
  Manager.storage.clearRemoteDataSave();
  deleteLocalProgress('数据已清除请重启游戏');
}

/** Deletes the progress on this device. The next start loads the progress from the cloud again. */
export function deleteLocalProgress(tip = '清除成功，请重新打开'): void {
  Manager.storage.clear();
  Manager.vo.isGetData = false;
  void AlertManager.showNormalTips(tip);
  Time.delay(0.5, () => director.scene.getChildByName('Canvas')?.setActive(false));
}

/** Marks chapters 1 to 20 of each difficulty as passed. */
export function completeFirstTwentyChapters(): void {
  for (const { lvid, wave } of Cfg.BagModeLv.getArray()) {
    const chapter = lvid % 1000;
    if (lvid < 3000 && chapter > 0 && chapter <= 20) Manager.leveMgr.setLvMaxRound(lvid, wave.at(-1)!, true);
  }
  void AlertManager.showNormalTips('已通关前20关卡');
  Notifier.send(ListenID.ResetView);
}

export const giveGoodsOnTesterDoubleTap = requireTesterDoubleTap(giveGoodsToTester);
export const deleteProgressOnTesterDoubleTap = requireTesterDoubleTap(deleteProgress);
export const completeChaptersOnTesterDoubleTap = requireTesterDoubleTap(completeFirstTwentyChapters);
