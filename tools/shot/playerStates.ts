import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { GuideStep } from '#game/vo/GuideStep';

interface PlayerState {
  /** Number of chapters that the player has won. */
  completedChapterCount: number;
  /** Progress in the next chapter, in percent. */
  nextChapterProgressPercent: number;
  goods: [Item, number][];
  /** Number of fragments of each piece of equipment and each hero. */
  fragmentCount: number;
  /** Number of levels by which all equipment is upgraded. */
  equipmentUpgradeCount: number;
  heroIds: number[];
}

const SAMPLE_PLAYERS: Record<string, PlayerState | undefined> = {
  middle: {
    completedChapterCount: 7,
    nextChapterProgressPercent: 60,
    goods: [
      [Item.Coin, 4820],
      [Item.Diamond, 365],
      [Item.adcoupons_out, 3],
    ],
    fragmentCount: 12,
    equipmentUpgradeCount: 2,
    heroIds: [3000],
  },
  rich: {
    completedChapterCount: 36,
    nextChapterProgressPercent: 100,
    goods: [
      [Item.Coin, 1_234_567],
      [Item.Diamond, 98_765],
      [Item.adcoupons_out, 120],
      [Item.Energy, 270],
    ],
    fragmentCount: 999,
    equipmentUpgradeCount: 9,
    heroIds: [3000, 3001, 3002],
  },
};

/**
 * Gives the player the progress and items that are typical after a week (`middle`) or at the end of the game (`rich`).
 * Any other name changes nothing.
 */
export function loadSampleProgress(name: string): void {
  const player = SAMPLE_PLAYERS[name];
  if (!player) return;
  const { instance } = ModeBackpackHeroModel;
  const { leveMgr, vo } = Manager;
  vo.userVo.guideIndex = GuideStep.End;
  for (let lvid = 1; lvid <= player.completedChapterCount; lvid++) leveMgr.setLvMaxRound(lvid, 100, true);
  leveMgr.setLvMaxRound(player.completedChapterCount + 1, player.nextChapterProgressPercent, false);
  for (const [item, count] of player.goods) vo.knapsackVo.addGoods(item, count);
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 })) {
    instance.addFragment(id, player.fragmentCount);
  }
  for (const { id } of instance.ownedEquipment)
    instance.userEquipPack.upgrade(id, player.equipmentUpgradeCount);
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Hero }))
    instance.addFragment(id, player.fragmentCount);
  for (const hero of player.heroIds) instance.unlockRole(hero);
  // The heroes' page is unlocked by the backpack battle, in which these players have no progress.
  instance.fightinfopack.addGoods('rolemenu');
  // Discard the announcements of everything that was unlocked here.
  Manager.ui.cleanQueue();
  Manager.ui.cleanDelayView();
}
