/*
 * Checks the rules of the player's progress without displaying views, as the methods that open
 * them are replaced by stubs. Each test starts with an empty store and a fresh login, changes
 * progress directly or through notifications, and reads the packs, badges and records that result.
 * Tests about saved data let the stage run for two seconds before they log in again, so that the
 * changes have reached the store.
 */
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
import { held, lobbyStage, logIn, progress } from './lobbyStage';

const stage = await lobbyStage();
const { Fragment } = GameSeting.GoodsType;

/** Notices of new equipment, by its id. */
let told: number[];
// The stub keeps only the ids of new equipment and drops every other queued view.
beforeAll(() => {
  UIManager.OpenInQueue = (path, args) => {
    if (path.endsWith('NewEquipUnlock')) told.push((args!.param as { id: number }).id);
  };
  UIManager.Open = () => {};
});
beforeEach(() => {
  // The store is emptied before the login, which would otherwise load the progress of the previous
  // test. `told` is reset before it too, so notices sent during the login would count.
  stage.store.clear();
  told = [];
  logIn();
});
afterAll(() => stage.end());

/**
 * Pays out fragments through the notification for rewards, so that whatever reacts to a reward,
 * such as unlocking a piece, takes part in the test.
 */
const reward = (id: number, num: number) =>
  Notifier.send(ListenID.Item_GetReward, [{ id, num, type: Fragment }], false);
const isLit = (key: RBadge.Key, id: number): boolean => !!Notifier.call(CallID.Badge_Get, key, id);

describe('equipment', () => {
  it('is eight fitted pieces at first, and the same ones after the next start', async () => {
    // Pairs each id with its place, so the comparison after the second login covers the order as
    // well.
    const places = () => progress.userEquipPack.fitted.map(({ id, sort }) => [id, sort]);
    const first = places();
    expect(first.map(([, place]) => place)).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
    progress.userEquipPack.upgrade(1004);
    await stage.seconds(2);
    logIn();
    expect(places()).toEqual(first);
    expect(progress.getEquipLv(1004)).toBe(2);
  });

  it('takes the place that is free, or that of another piece', () => {
    const pack = progress.userEquipPack;
    const order = () => pack.fitted.map(({ id }) => id);
    // Taking 1003 out and putting it back doesn't restore its old position: it comes last.
    progress.UnAssembleEquip(1003);
    progress.AssembleEquip(1003);
    expect(order().at(-1)).toBe(1003);
    pack.own(1009);
    const place = order().indexOf(1005);
    // 1009 gets the exact place of 1005. The replaced piece stays in the pack and is merely no
    // longer fitted.
    pack.replace(1005, 1009);
    expect([order().indexOf(1009), order().length, pack.getItem(1005)!.isFitOut]).toEqual([place, 8, false]);
  });

  it('comes for its fragments, once, and with one notice', () => {
    reward(1012, 19);
    expect([progress.checkIsUnlock({ id: 1012 }), told]).toEqual([0, []]);
    // 19 + 4 makes 23 fragments. The piece costs 20, so 3 are left, and it is owned without being
    // fitted.
    reward(1012, 4);
    expect([progress.getEquip(1012)?.isFitOut, progress.fragmentsPack.has(1012), told]).toEqual([
      false,
      3,
      [1012],
    ]);
    // The piece is already there, so all 30 fragments are kept: 3 + 30 = 33, without a second
    // notice.
    reward(1012, 30);
    expect([progress.fragmentsPack.has(1012), told]).toEqual([33, [1012]]);
  });

  it('comes with its chapter, and its level raises the damage of its skill', () => {
    for (let chapter = 1; chapter <= 6; chapter++) Manager.leveMgr.setLvMaxRound(chapter, 100, true);
    expect(told).toEqual([1009]);
    const skill = Cfg.BagSkill.find({ equipId: 1009 })!;
    // Asks the pack instead of the table, because only the pack takes the level of the piece into
    // account.
    const damage = () => progress.userEquipPack.getSkillCfg(skill.id)!.dam;
    const before = damage();
    progress.userEquipPack.upgrade(1009, 3);
    expect(damage()).toBeGreaterThan(before);
    expect(Cfg.BagSkill.get(skill.id)!.dam).toBe(skill.dam);
  });

  it('is marked while the player has what raises it, up to its last level', () => {
    const { upgradeNeedle } = Cfg.EquipLv.find({ equipId: 1004, lv: 1 })!;
    progress.addFragment(1004, upgradeNeedle);
    expect(isLit(RBadge.Key.Equip_FragmentUpgrade, 1004)).toBe(true);
    // One fragment below the required number is enough to put the mark out.
    progress.useUpFragment(1004, 1);
    expect(isLit(RBadge.Key.Equip_FragmentUpgrade, 1004)).toBe(false);
    progress.addFragment(1004, 1000);
    // Nine levels on top of the first reach level 10. The mark must be off there, however many
    // fragments are left.
    progress.userEquipPack.upgrade(1004, 9);
    expect(isLit(RBadge.Key.Equip_FragmentUpgrade, 1004)).toBe(false);
  });

  it('stays the player’s when its level has no row; a hero among it becomes one of his heroes', () => {
    // A hero's id is put among the equipment on purpose. It must not count as an unlocked piece
    // but appear in the list of heroes.
    progress.userEquipPack.own(3001);
    // Far beyond the last level in the table, so no row exists for it, and the piece must still
    // count as unlocked.
    progress.userEquipPack.upgrade(1000, 50);
    expect([progress.checkIsUnlock({ id: 1000 }), progress.checkIsUnlock({ id: 3001 })]).toEqual([1, 0]);
    expect(progress.getRoleList()).toEqual([3000, 3001]);
  });
});

describe('heroes', () => {
  it('are unlocked once, and flags are none of them', () => {
    // This key starts with "role" like those of the heroes but has no id after it, so it must not
    // turn up in the list.
    progress.fightinfopack.addGoods('rolemenu');
    progress.unlockRole(3001);
    progress.upgradeRole(3001);
    // The second unlock comes after an upgrade and must not set the hero back from level 2 to 1.
    progress.unlockRole(3001);
    progress.useRole(3001);
    expect([progress.getRoleList(), progress.cutUseRole]).toEqual([[3000, 3001], { roleId: 3001, lv: 2 }]);
  });

  it('help each other with their talents once they are masters', () => {
    const talents = (roleId: number, lv: number) => Cfg.RoleLv.find({ roleId, lv })!.buff;
    // Level 20 makes 3002 a master. Her talents then follow those of 3000, who is counted at the
    // level passed in, 5.
    progress.fightinfopack.addGoods('role3002', 20);
    expect(progress.fightHeroBuff(3000, 5)).toEqual([...talents(3000, 5), ...talents(3002, 20)]);
  });
});

describe('what is paid out', () => {
  it('comes once for the first return from a fight', () => {
    // Sent twice, but the coins and fragments are expected only once.
    for (let i = 0; i < 2; i++) Notifier.send(ListenID.Fight_BackToMain);
    expect([held(Item.Coin), progress.fragmentsPack.has(1000)]).toEqual([100, 6]);
  });

  it('climbs the ladder of videos: each step costs ten of them, and the last one repeats', () => {
    const { ladder } = progress;
    const watch = (videos: number) => {
      for (let i = 0; i < videos; i++) progress.addAdCount();
    };
    watch(9);
    // Nine videos don't cover a step of ten: `useAdCount` answers -1 and takes nothing.
    expect([ladder.isReady, progress.useAdCount(10), progress.adCount]).toEqual([false, -1, 9]);
    // 9 + 16 makes 25 videos. The first claim of step 0 leaves 15, and the repeated one neither
    // pays nor takes anything. Step 1 then leaves 5.
    watch(16);
    ladder.claim(0);
    ladder.claim(0);
    expect([held(Item.Coin), progress.adCount, ladder.isReady]).toEqual([ladder.steps[0].count, 15, true]);
    ladder.claim(1);
    expect([progress.adCount, ladder.isReady]).toEqual([5, false]);
    // Moves the player straight to the last step, index 10, which can be claimed more than once.
    progress.fightinfopack.setVal('adrewardC', 10);
    watch(15);
    const diamonds = held(Item.Diamond);
    // The 5 remaining videos and 15 new ones pay for two claims. The third finds none left and
    // gives nothing.
    for (let i = 0; i < 3; i++) ladder.claim(10);
    expect([held(Item.Diamond) - diamonds, progress.adCount]).toEqual([2 * ladder.steps[10].count, 0]);
  });
});

describe('the backpack battle', () => {
  it('takes over the chapters that were counted elsewhere', async () => {
    progress.fightinfopack.addGoods('pass_round', 3);
    await stage.seconds(2);
    // Without the battle's own record, the next login has only the separate count to go by. Three
    // passed chapters become `curPassLv` 3, with chapters 1 to 4 unlocked.
    stage.store.delete('MOKW-Record-MBack');
    logIn();
    expect(progress.rVo).toMatchObject({ curPassLv: 3, lvIdUnlock: [1, 2, 3, 4] });
    // The count is used up by the takeover.
    expect(progress.fightinfopack.has('pass_round')).toBe(0);
  });

  it('opens the next chapter, and the heroes’ page with the fourth', () => {
    // The spy still calls the stub set above and records the paths of the views that would open.
    const opened = vi.spyOn(UIManager, 'OpenInQueue');
    for (let chapter = 1; chapter <= 3; chapter++) progress.setLvMaxRound(chapter, 60, true);
    expect(progress.rVo).toMatchObject({ curPassLv: 3, lvRound: { 3: 60 } });
    expect(progress.rVo.lvIdUnlock).toEqual(expect.arrayContaining([4, 1003]));
    expect(opened.mock.calls.map(([path]) => path)).toContain(
      'ui/ModeBackpackHero/M20_Pop_NewFunctionUnlock',
    );
    // A later attempt that ends at round 40 must not lower the best result of 60.
    progress.setLvMaxRound(3, 40, false);
    expect(progress.getLvMaxRound(3)).toBe(60);
  });
});

it('makes place for the shop’s next offers, but not for those of the day', () => {
  const keys = ['100adlimit', '1001adlimit', '30000adlimit', '1500adlimit', '205adlimit', 'energycoin'];
  for (const key of keys) progress.dailyAdpack.setVal(key, 1);
  progress.shopGoodspck.addGoods(1500);
  // Of the six keys, only those for 1500 and 205 are removed. The other limits and the energy
  // entry stay, while the record of bought goods is emptied completely.
  progress.cleanShopdata();
  expect(keys.filter((key) => progress.dailyAdpack.has(key))).toEqual([
    '100adlimit',
    '1001adlimit',
    '30000adlimit',
    'energycoin',
  ]);
  expect(progress.shopGoodspck.size).toBe(0);
});
