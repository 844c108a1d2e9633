import { director } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** Seconds between the taps of a double one. */
const DOUBLE = 0.5;

/** Runs the tool at a double tap of one of the back office's testers. */
function forTesters(tool: () => void): () => void {
  let lastTap = Number.NEGATIVE_INFINITY;
  return () => {
    if (!Manager.vo.userVo.uuid_white) return;
    const now = Time.clientTimeMs / 1000;
    const isDouble = now - lastTap < DOUBLE;
    lastTap = now;
    if (isDouble) tool();
  };
}

const GOODS: [Item, number][] = [
  [Item.Coin, 1_000_000],
  [Item.Diamond, 10_000],
  [Item.Energy, 150],
];
/** Fragments of each piece, by its rarity. */
const FRAGMENTS: Record<number, number | undefined> = { 1: 250, 2: 160, 3: 120 };

export function giveGoods(): void {
  for (const [item, count] of GOODS) Manager.vo.knapsackVo.addGoods(item, count);
  if (!Manager.storage.getBool('isGMAdd')) {
    Manager.storage.setBool('isGMAdd', true);
    for (const { id, rarity } of Cfg.RoleUnlock.filter({ type: RoleKind.Equipment })) {
      const count = FRAGMENTS[rarity];
      if (count) ModeBackpackHeroModel.instance.addFragment(id, count);
    }
  }
  void AlertManager.showNormalTips('增加资源');
}

/** The player starts from nothing, here and in the cloud, at the next start. */
export function wipe(): void {
  Manager.storage.clearRemoteDataSave();
  wipeDevice('数据已清除请重启游戏');
}

/** At the next start this device has what the cloud has. */
export function wipeDevice(tip = '清除成功，请重新打开'): void {
  Manager.storage.clear();
  Manager.vo.isGetData = false;
  void AlertManager.showNormalTips(tip);
  Time.delay(0.5, () => director.scene.getChildByName('Canvas')?.setActive(false));
}

/** Chapters 1 to 20 of each difficulty count as passed. */
export function passChapters(): void {
  for (const { lvid, wave } of Cfg.BagModeLv.getArray()) {
    const chapter = lvid % 1000;
    if (lvid < 3000 && chapter > 0 && chapter <= 20) Manager.leveMgr.setLvMaxRound(lvid, wave.at(-1)!, true);
  }
  void AlertManager.showNormalTips('已通关前20关卡');
  Notifier.send(ListenID.ResetView);
}

export const addGoods = forTesters(giveGoods);
export const forgetEverything = forTesters(wipe);
export const addChapters = forTesters(passChapters);
