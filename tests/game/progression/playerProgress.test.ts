import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { RBadge } from '#game/module/badge/RBadge';
import { queueStartupPopups } from '#game/module/lobby/startupPopups';
import { GuideStep } from '#game/vo/GuideStep';
import { createGameWithLobby, getItemCount, progress, simulateLogin } from './createGameWithLobby';

const game = await createGameWithLobby();
const { Fragment } = GameSeting.GoodsType;

/** Ids of the equipment that the game has announced as new. */
let announcedEquipmentIds: number[];
beforeAll(() => {
  UIManager.OpenInQueue = (path, args) => {
    if (path.endsWith('NewEquipUnlock')) announcedEquipmentIds.push((args!.param as { id: number }).id);
  };
  UIManager.Open = () => {};
});
beforeEach(() => {
  game.storedEntries.clear();
  announcedEquipmentIds = [];
  simulateLogin();
});
afterAll(() => game.end());

const giveFragments = (id: number, num: number) =>
  Notifier.send(ListenID.Item_GetReward, [{ id, num, type: Fragment }], false);
const isBadgeVisible = (key: RBadge.Key, id: number): boolean => !!Notifier.call(CallID.Badge_Get, key, id);

describe('equipment', () => {
  it('consists of eight equipped pieces at first, which stay the same after a restart', async () => {
    const getEquippedSlots = () => progress.userEquipPack.equipmentInUse.map(({ id, sort }) => [id, sort]);
    const first = getEquippedSlots();
    expect(first.map(([, place]) => place)).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
    progress.userEquipPack.upgrade(1004);
    await game.runSeconds(2);
    simulateLogin();
    expect(getEquippedSlots()).toEqual(first);
    expect(progress.getEquipLv(1004)).toBe(2);
  });

  it('is equipped in a free slot, or replaces another piece', () => {
    const equipmentPack = progress.userEquipPack;
    const getEquippedIds = () => equipmentPack.equipmentInUse.map(({ id }) => id);
    progress.UnAssembleEquip(1003);
    progress.AssembleEquip(1003);
    expect(getEquippedIds().at(-1)).toBe(1003);
    equipmentPack.addEquipment(1009);
    const place = getEquippedIds().indexOf(1005);
    equipmentPack.replace(1005, 1009);
    expect([
      getEquippedIds().indexOf(1009),
      getEquippedIds().length,
      equipmentPack.getItem(1005)!.isFitOut,
    ]).toEqual([place, 8, false]);
  });

  it.each([
    ["stays equipped in the save, but isn't used, if this version of the game doesn't have it", 9999, true],
    ["is unequipped if an older version, which doesn't have it, has filled its slot", 1009, false],
  ])('%s', async (_, id, isFitOut) => {
    progress.userEquipPack.addEquipment(id, true);
    await game.runSeconds(2);
    simulateLogin();
    expect(progress.userEquipPack.equipmentInUse).toHaveLength(8);
    expect(progress.getEquip(id)?.isFitOut).toBe(isFitOut);
  });

  it('is unlocked by its fragments only once, and announced once', () => {
    giveFragments(1012, 19);
    expect([progress.checkIsUnlock({ id: 1012 }), announcedEquipmentIds]).toEqual([0, []]);
    giveFragments(1012, 4);
    expect([
      progress.getEquip(1012)?.isFitOut,
      progress.fragmentsPack.has(1012),
      announcedEquipmentIds,
    ]).toEqual([false, 3, [1012]]);
    giveFragments(1012, 30);
    expect([progress.fragmentsPack.has(1012), announcedEquipmentIds]).toEqual([33, [1012]]);
  });

  it('is unlocked by its chapter, and its level increases the damage of its skill', () => {
    for (let chapter = 1; chapter <= 6; chapter++) Manager.leveMgr.setLvMaxRound(chapter, 100, true);
    expect(announcedEquipmentIds).toEqual([1009]);
    const skill = Cfg.BagSkill.find({ equipId: 1009 })!;
    const getDamage = () => progress.userEquipPack.getSkillCfg(skill.id)!.dam;
    const before = getDamage();
    progress.userEquipPack.upgrade(1009, 3);
    expect(getDamage()).toBeGreaterThan(before);
    expect(Cfg.BagSkill.get(skill.id)!.dam).toBe(skill.dam);
  });

  it('counts as fully upgraded if only a newer version of the game has its level', () => {
    const getDamage = () => progress.userEquipPack.getSkillCfg(Cfg.BagSkill.find({ equipId: 1000 })!.id)!.dam;
    progress.userEquipPack.upgrade(1000, 9);
    const highestDamage = getDamage();
    progress.userEquipPack.upgrade(1000);
    expect([progress.getEquipLv(1000), getDamage()]).toEqual([10, highestDamage]);
    expect(progress.getEquip(1000)!.lv).toBe(11);
  });

  it('has a badge while the player can upgrade it, up to its highest level', () => {
    const { upgradeNeedle } = Cfg.EquipLv.find({ equipId: 1004, lv: 1 })!;
    progress.addFragment(1004, upgradeNeedle);
    expect(isBadgeVisible(RBadge.Key.Equip_FragmentUpgrade, 1004)).toBe(true);
    progress.useUpFragment(1004, 1);
    expect(isBadgeVisible(RBadge.Key.Equip_FragmentUpgrade, 1004)).toBe(false);
    progress.addFragment(1004, 1000);
    progress.userEquipPack.upgrade(1004, 9);
    expect(isBadgeVisible(RBadge.Key.Equip_FragmentUpgrade, 1004)).toBe(false);
  });

  it('is kept even if the tables lack its level, and a hero that was stored as equipment is moved to the heroes', () => {
    progress.userEquipPack.addEquipment(3001);
    progress.userEquipPack.upgrade(1000, 50);
    expect([progress.checkIsUnlock({ id: 1000 }), progress.checkIsUnlock({ id: 3001 })]).toEqual([1, 0]);
    expect(progress.getRoleList()).toEqual([3000, 3001]);
  });
});

describe('heroes', () => {
  it("are unlocked only once, and don't include other flags", () => {
    progress.fightinfopack.addGoods('rolemenu');
    progress.unlockRole(3001);
    progress.upgradeRole(3001);
    progress.unlockRole(3001);
    progress.useRole(3001);
    expect([progress.getRoleList(), progress.cutUseRole]).toEqual([[3000, 3001], { roleId: 3001, lv: 2 }]);
  });

  it('that only a newer version of the game has are kept, but the first hero replaces them', () => {
    progress.unlockRole(3099);
    progress.useRole(3099);
    expect([progress.getRoleList(), progress.cutUseRole]).toEqual([[3000], { roleId: 3000, lv: 1 }]);
    expect(progress.fightinfopack.has('role')).toBe(3099);
  });

  it('count as fully upgraded if only a newer version of the game has their level', () => {
    progress.fightinfopack.addGoods('role3000', 24);
    expect(progress.cutUseRole).toEqual({ roleId: 3000, lv: 20 });
    expect(progress.fightinfopack.has('role3000')).toBe(25);
  });

  it('share their talents once they have reached the highest level', () => {
    const getTalents = (roleId: number, lv: number) => Cfg.RoleLv.find({ roleId, lv })!.buff;
    progress.fightinfopack.addGoods('role3002', 20);
    expect(progress.fightHeroBuff(3000, 5)).toEqual([...getTalents(3000, 5), ...getTalents(3002, 20)]);
  });
});

describe('rewards', () => {
  it('are given once, for the first return from a fight', () => {
    for (let i = 0; i < 2; i++) Notifier.send(ListenID.Fight_BackToMain);
    expect([getItemCount(Item.Coin), progress.fragmentsPack.has(1000)]).toEqual([100, 6]);
  });

  it('for watched ads cost ten ads each, and the last reward can be repeated', () => {
    const { adRewards } = progress;
    const watchAds = (adCount: number) => {
      for (let i = 0; i < adCount; i++) progress.addAdCount();
    };
    watchAds(9);
    expect([adRewards.isReady, progress.useAdCount(10), progress.unusedAdViewCount]).toEqual([false, -1, 9]);
    watchAds(16);
    adRewards.claim(0);
    adRewards.claim(0);
    expect([getItemCount(Item.Coin), progress.unusedAdViewCount, adRewards.isReady]).toEqual([
      adRewards.rewards[0].count,
      15,
      true,
    ]);
    adRewards.claim(1);
    expect([progress.unusedAdViewCount, adRewards.isReady]).toEqual([5, false]);
    progress.fightinfopack.setVal('adrewardC', 10);
    watchAds(15);
    const diamonds = getItemCount(Item.Diamond);
    for (let i = 0; i < 3; i++) adRewards.claim(10);
    expect([getItemCount(Item.Diamond) - diamonds, progress.unusedAdViewCount]).toEqual([
      2 * adRewards.rewards[10].count,
      0,
    ]);
  });

  it('for watched ads can still be claimed if a newer version of the game has already given more of them', () => {
    const { adRewards } = progress;
    progress.fightinfopack.setVal('adrewardC', adRewards.rewards.length + 1);
    for (let i = 0; i < 10; i++) progress.addAdCount();
    expect(adRewards.isReady).toBe(true);
    adRewards.claim(adRewards.rewards.length - 1);
    expect(progress.unusedAdViewCount).toBe(0);
  });
});

describe('the backpack battle', () => {
  it('imports the number of chapters that an older record has counted', async () => {
    progress.fightinfopack.addGoods('pass_round', 3);
    await game.runSeconds(2);
    game.storedEntries.delete('MOKW-Record-MBack');
    simulateLogin();
    expect(progress.rVo).toMatchObject({ curPassLv: 3, lvIdUnlock: [1, 2, 3, 4] });
    expect(progress.fightinfopack.has('pass_round')).toBe(0);
  });

  it("unlocks the next chapter after a win, and the heroes' page together with the fourth", () => {
    const opened = vi.spyOn(UIManager, 'OpenInQueue');
    const isHeroPageAnnounced = () =>
      opened.mock.calls.some(([path]) => path === 'ui/ModeBackpackHero/M20_Pop_NewFunctionUnlock');
    for (const chapter of [1, 2]) progress.setLvMaxRound(chapter, 60, true);
    expect(isHeroPageAnnounced()).toBe(false);
    progress.setLvMaxRound(3, 60, true);
    expect(progress.rVo).toMatchObject({ curPassLv: 3, lvRound: { 3: 60 } });
    expect(progress.rVo.lvIdUnlock).toEqual(expect.arrayContaining([4, 1003]));
    expect(isHeroPageAnnounced()).toBe(true);
    progress.setLvMaxRound(3, 40, false);
    expect(progress.getLvMaxRound(3)).toBe(60);
  });

  it("unlocks the heroes' page even if the last chapter is won first, or if the game is closed too early", () => {
    const opened = vi.spyOn(UIManager, 'OpenInQueue');
    const countAnnouncements = () =>
      opened.mock.calls.filter(([path]) => path.endsWith('NewFunctionUnlock')).length;
    progress.setLvMaxRound(36, 60, true);
    expect(countAnnouncements()).toBe(1);
    Manager.vo.userVo.guideIndex = GuideStep.End;
    queueStartupPopups();
    expect(countAnnouncements()).toBe(2);
  });
});

it("resets the limits of the shop's rotating offers, but not those of the daily offers", () => {
  const keys = ['100adlimit', '1001adlimit', '30000adlimit', '1500adlimit', '205adlimit', 'energycoin'];
  for (const key of keys) progress.dailyAdpack.setVal(key, 1);
  progress.shopGoodspck.addGoods(1500);
  progress.cleanShopdata();
  expect(keys.filter((key) => progress.dailyAdpack.has(key))).toEqual([
    '100adlimit',
    '1001adlimit',
    '30000adlimit',
    'energycoin',
  ]);
  expect(progress.shopGoodspck.size).toBe(0);
});
