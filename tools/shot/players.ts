import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { GuideStep } from '#game/vo/GuideStep';

interface Player {
  /** The last chapter won, and the progress in the next one. */
  chapters: number;
  progress: number;
  goods: [Item, number][];
  /** Of each piece and hero. */
  fragments: number;
  /** Raised so many levels. */
  levels: number;
  heroes: number[];
}

const PLAYERS: Record<string, Player | undefined> = {
  middle: {
    chapters: 7,
    progress: 60,
    goods: [
      [Item.Coin, 4820],
      [Item.Diamond, 365],
      [Item.adcoupons_out, 3],
    ],
    fragments: 12,
    levels: 2,
    heroes: [3000],
  },
  rich: {
    chapters: 36,
    progress: 100,
    goods: [
      [Item.Coin, 1_234_567],
      [Item.Diamond, 98_765],
      [Item.adcoupons_out, 120],
      [Item.Energy, 270],
    ],
    fragments: 999,
    levels: 9,
    heroes: [3000, 3001, 3002],
  },
};

/** Gives the player what others have after a week, or after everything; a new one stays as he is. */
export function makePlayer(name: string): void {
  const player = PLAYERS[name];
  if (!player) return;
  const { instance } = ModeBackpackHeroModel;
  const { leveMgr, vo } = Manager;
  vo.userVo.guideIndex = GuideStep.End;
  for (let lvid = 1; lvid <= player.chapters; lvid++) leveMgr.setLvMaxRound(lvid, 100, true);
  leveMgr.setLvMaxRound(player.chapters + 1, player.progress, false);
  for (const [item, count] of player.goods) vo.knapsackVo.addGoods(item, count);
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, isShow: 1 })) {
    instance.addFragment(id, player.fragments);
  }
  for (const { id } of instance.ownedEquipment) instance.userEquipPack.upgrade(id, player.levels);
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleKind.Hero }))
    instance.addFragment(id, player.fragments);
  for (const hero of player.heroes) instance.unlockRole(hero);
  // What all this has opened is no news.
  Manager.ui.cleanQueue();
  Manager.ui.cleanDelayView();
}
