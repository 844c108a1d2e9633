import { log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { BuffId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import {
  completeFirstTwentyChapters,
  deleteProgress,
  giveGoodsToTester,
} from '#game/module/lobby/testerTools';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import { SettingModel } from '#game/module/setting/SettingModel';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { DailyData } from '#game/vo/DailyData';
import { getBackpackWorld } from './getBackpackWorld';

const WATCHED_ADS_ADDED_BY_CHEAT = 100;
const { BACKPACKHERO, CHAINS } = Game.Mode;

/** Label and action of a button for testers. If the action returns false, the panel stays open. */
export type Cheat = readonly [title: string, run: () => unknown];

const showTip = (text: string): void => void AlertManager.showNormalTips(text);

function logMonsters(): void {
  const { monsterMap } = Game.mgr ?? {};
  if (!monsterMap) return;
  log.info('[monsterMap]:', monsterMap.size);
  for (const { position } of monsterMap.map.values()) log.info('[monsterPos]:', position.x, position.y);
}

function resetDailyData(): void {
  Manager.vo.userVo.dailyData = new DailyData();
  ModeBackpackHeroModel.instance.recordVo.testDailyData();
  ModeChainsModel.instance.recordVo.testDailyData();
  Notifier.send(ListenID.M20_CheckPackData);
}

function completeNextFiveChapters(): void {
  const { curPassLv } = Manager.leveMgr.vo;
  for (const { lvid, wave } of Cfg.BagModeLv.getArray()) {
    if (lvid > curPassLv && lvid < curPassLv + 6) Manager.leveMgr.setLvMaxRound(lvid, wave.at(-1)!, true);
  }
}

function increaseWatchedAdCount(): void {
  for (let i = 0; i < WATCHED_ADS_ADDED_BY_CHEAT; i++) ModeBackpackHeroModel.instance.addAdCount();
}

function changeDifficulty(step: number): false {
  const chains = ModeChainsModel.instance;
  chains.gmDiff = (chains.gmDiff + step).getFixed(2);
  showCurrentDifficulty();
  return false;
}

export const showCurrentDifficulty = (): void =>
  showTip(formatStr('当前难度%d%', Math.round(100 * ModeChainsModel.instance.gmDiff)));

const getChapterWorld = (): ChapterWorld | null => ModeChainsModel.instance.game;

function togglePathEditor(): boolean {
  if (quorinSdk.isLive) return false;
  const world = getChapterWorld();
  const editor = world?.gameNode.getChildByName('M33_TestBox');
  void world?.setTestMode(!editor?.active);
  return true;
}

/** Cheats for the current fight, in any mode. */
export const funList_lv_999: Cheat[] = [
  ['直接胜利', () => Notifier.send(ListenID.Fight_Win)],
  ['直接失败', () => Notifier.send(ListenID.Fight_End)],
  ['无敌', () => Notifier.send(ListenID.Fight_AddBuff, BuffId.Invincible)],
  [
    '碰撞框Test',
    () => {
      const world = FColliderManager.instance;
      world.enableDebugDraw = !world.enableDebugDraw;
    },
  ],
  ['测试信息', logMonsters],
];

export const funList_lv_0: Cheat[] = [
  [
    '无广告',
    () => {
      const { switchVo } = Manager.vo;
      switchVo.isNotAd = !switchVo.isNotAd;
      showTip(switchVo.isNotAd ? '无广' : '有广');
    },
  ],
  ['下一天数据', resetDailyData],
  ['增加100次广告', increaseWatchedAdCount],
  ['通关+5', completeNextFiveChapters],
  ['通关+20', completeFirstTwentyChapters],
  ['+资源', giveGoodsToTester],
  ['清除远端数据', deleteProgress],
  [
    '伤害数值',
    () => {
      const { toggle } = SettingModel.instance;
      toggle.hurtTips = !toggle.hurtTips;
      showTip(toggle.hurtTips ? '伤害数值显示' : '伤害数值隐藏');
    },
  ],
  ['开发专用(测逻辑)', () => {}],
  [
    '龙背景移动',
    () => {
      const chains = ModeChainsModel.instance;
      chains.isMovingBG = !chains.isMovingBG;
      showTip(chains.isMovingBG ? '打开' : '关闭');
    },
  ],
  ['TestAD', () => Notifier.send(ListenID.Platform_ShowTestAD)],
];

/** Additional cheats that only exist in certain modes. */
export const CHEATS_BY_MODE: Partial<Record<Game.Mode, Cheat[]>> = {
  [BACKPACKHERO]: [
    [
      '贪婪必中S',
      () => {
        const { passParam } = getBackpackWorld() ?? {};
        if (passParam) passParam.isGreedyHit = true;
      },
    ],
  ],
  [CHAINS]: [
    ['难度+20%', () => changeDifficulty(0.2)],
    ['难度-20%', () => changeDifficulty(-0.2)],
    ['龙死亡', () => [...(getChapterWorld()?.chainsList ?? [])].forReverse((dragon) => dragon.toDead())],
    ['路线编辑', togglePathEditor],
  ],
};
