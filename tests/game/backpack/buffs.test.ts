/*
 * Runs backpack battles on a headless game and checks what buffs, cards and upgrades do to the
 * home, the items and their fighters. One game serves all tests, but each test gets a new battle,
 * whose home is kept in `mainRole`. A test usually puts items into the backpack, starts a wave,
 * attaches a buff, lets simulated time pass and then reads stacks, attributes or the rows of the
 * items. Items and fighters are separate objects: `equipment` holds the items, `curBackHeroProp`
 * the fighters of the current wave. Where chance matters, spies fix the random number or the
 * `isWeight` getter of a buff.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { platform } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { BuffId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { BackHeroProp } from '#game/module/ModeBackpackHero/game/BackHeroProp';
import type { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20_Fight_Equip5View } from '#game/module/ModeBackpackHero/view/M20_Fight_Equip5View';
import { getBuffBonus, giveBuff } from '../fight/buffFixtures';
import {
  addSpareItems,
  createGameForBackpackBattles,
  dragItem,
  getPackView,
  getSortedItemRowIds,
  getWorld,
  leaveBattle,
  placeNewItems,
  startBattleWithoutItems,
} from './backpackFixtures';

/**
 * These are rows of `EquipMergeLv`, and the tests reach further levels and variants by adding to
 * them. Row 1 + 1 = 2 is the next level of the dagger. Row 3 can't be upgraded without a choice
 * between variants, such as rows 4 and 6.
 */
const [DAGGER_ID, GLOVES_ID, KATANA_ID, RING_ID, COIN_BAG_ID] = [1, 21, 341, 321, 10001];
const ATTACK_GEM_ID = 4020;
/** A card that is also a prize of the greedy gem's wheel. */
const DAMAGE_CARD_ID = 1;
/** The buff with which an advanced ring turns into a weapon. */
const CHANGING_RING_BUFF_ID = 150002;

let game: HeadlessGame;
let mainRole: BackpackHeroHome;
beforeAll(async () => {
  game = await createGameForBackpackBattles();
});
// The home has to be read again for each battle. A `mainRole` kept from the previous test would
// belong to a battle that has already ended.
beforeEach(async () => {
  await startBattleWithoutItems(game);
  mainRole = getWorld().mainRole!;
});
afterEach(() => leaveBattle(game));

/** Starts a wave with these items, and returns its fighters before the first enemy appears. */
async function startWaveWithItems(...itemRowIds: number[]): Promise<BackHeroProp[]> {
  // Without IDs this adds nothing, so the wave starts with the items that are already in the
  // backpack. Tests use that to prepare an item before its fighter exists.
  await placeNewItems(...itemRowIds);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.4);
  return getWorld().curBackHeroProp;
}

/**
 * Each stack is worth 0.1 `skilldam`, so a test can also read the number of stacks from the bonus
 * of a weapon: three stacks give 0.3. `otherColumns` is spread last and therefore wins over
 * `className`.
 */
const giveBuffToHero = (className: string, otherColumns: Partial<BuffRow> = {}): BuffItem =>
  giveBuff(mainRole, [['skilldam', 0.1]], { className, ...otherColumns });

/**
 * Buffs that gain stacks depending on the state of the battle. `rowIds` lists the items in the backpack, and
 * `stackCount` is the expected number of stacks.
 */
const buffStackCases: [
  situation: string,
  rowIds: number[],
  buffClass: string,
  otherColumns: Partial<BuffRow>,
  stackCount: number,
][] = [
  ['a full pack', Array(9).fill(DAGGER_ID), 'Buff_FullPack', {}, 1],
  ['a pack with free cells', [DAGGER_ID], 'Buff_FullPack', {}, 0],
  ['149 silver', [DAGGER_ID], 'Buff_SilverAddAtk', { otherValue: [50] }, 2],
  [
    'one type of weapon, armour and a coin bag',
    [DAGGER_ID, DAGGER_ID, GLOVES_ID, COIN_BAG_ID],
    'Buff_M20OnlyEquip',
    {},
    1,
  ],
  ['two types of weapons', [DAGGER_ID, KATANA_ID], 'Buff_M20OnlyEquip', {}, 0],
  ['two katanas', [KATANA_ID, DAGGER_ID, KATANA_ID], 'Buff_M20KatanaNum', { isOverlay: 9 }, 2],
  ['300 kills', [DAGGER_ID], 'Buff_OnAllKill', { isOverlay: 5 }, 300],
  ['luck', [DAGGER_ID], 'Buff_MaoMaoXL', { weight: 1 }, 1],
  ['no luck', [DAGGER_ID], 'Buff_MaoMaoXL', { weight: 0.000001 }, 0],
];
for (const [situation, rowIds, buffClass, otherColumns, stackCount] of buffStackCases) {
  test(`${buffClass} has ${stackCount} stacks with ${situation}`, async () => {
    // All cases get the same silver and kills, so that they differ only in their items and buff.
    // With 149 silver and a step of 50, two steps are complete, and the remaining 49 don't count.
    // The case with 300 kills expects 300 stacks even though its `isOverlay` is 5.
    getWorld().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 149);
    getWorld().rVo.killNum = 300;
    await startWaveWithItems(...rowIds);
    const buff = giveBuffToHero(buffClass, otherColumns);
    await game.runSeconds(1.2);
    expect(buff.buffLayer).toBe(stackCount);
  });
}

test('Buff_NextSkillAdd strengthens only the next use of a skill', async () => {
  const [fighter] = await startWaveWithItems(DAGGER_ID);
  const buff = giveBuff(fighter, [], { className: 'Buff_NextSkillAdd', skillId: [fighter.firstSkill!.id] });
  await game.runFrames(3);
  // `emit` calls its listeners synchronously, so the stacks can be read right after each event.
  // The first end of the weapon's own skill leaves the stack in place, the end of skill 1 doesn't
  // count because `skillId` names another skill, and the second end of the own skill uses the
  // stack up.
  const stackCounts = [fighter.firstSkill!.id, 1, fighter.firstSkill!.id].map((id) => {
    fighter.node.emit(ListenID.Fight_EntityUseSkillEnd, { id });
    return buff.buffLayer;
  });
  expect(stackCounts).toEqual([1, 1, 0]);
});

// The numbers are the stacks right after the hits, and after one and two further waits. The first
// class loses one stack at a time, the second one all of them at once.
for (const [className, after] of [
  ['Buff_AtkAddLayer', [3, 2, 1]],
  ['Buff_AtkAddLayerCleanAll', [3, 0, 0]],
] as const) {
  test(`${className} gains stacks with hits, and loses them over time without hits`, async () => {
    const [fighter] = await startWaveWithItems(DAGGER_ID);
    const ownerSkill = fighter.firstSkill!;
    const buff = giveBuff(fighter, [], { className, isOverlay: 3, skillId: [ownerSkill.id] });
    await game.runFrames(3);
    // The fourth hit is one more than `isOverlay` allows, so this also checks that the stacks stop
    // at 3.
    for (let hit = 0; hit < 4; hit++) fighter.node.emit(ListenID.Fight_SpawnHurt, { ownerSkill });
    const stackCounts = [buff.buffLayer];
    for (let second = 0; second < 2; second++) {
      // Slightly more than a second, so that the loss that is due in this step has happened before
      // the stacks are read.
      await game.runSeconds(1.1);
      stackCounts.push(buff.buffLayer);
    }
    expect(stackCounts).toEqual(after);
  });
}

test('some cards strengthen weapons for each item in the backpack, and others while the home has armour', async () => {
  const [dagger] = await startWaveWithItems(DAGGER_ID, GLOVES_ID, COIN_BAG_ID);
  const before = getBuffBonus(dagger, 'skilldam');
  // The weapon may already have a bonus when the wave starts, so only the difference to that value
  // is compared.
  const getGain = () => getBuffBonus(dagger, 'skilldam') - before;
  giveBuffToHero('Buff_M20EquipNumAtk');
  await game.runSeconds(0.2);
  // The dagger, the gloves and the coin bag count as one stack each: 3 * 0.1 = 0.3.
  expect(getGain()).toBeCloseTo(0.3);
  // Any armour that the home has at this point would activate the second buff immediately. Without
  // armour the gain has to stay at 0.3, and the 50 armour added below raise it by one stack to
  // 0.4.
  mainRole.curArmor = 0;
  giveBuffToHero('Buff_ShieldIncreasesDamage');
  await game.runSeconds(0.2);
  expect(getGain()).toBeCloseTo(0.3);
  mainRole.addArmor(50, false);
  await game.runSeconds(1.1);
  expect(getGain()).toBeCloseTo(0.4);
});

test('the armour card only has an effect in waves in which the home has armour', async () => {
  const gains: number[] = [];
  await placeNewItems(DAGGER_ID);
  for (const armour of [0, 50]) {
    getPackView().onBtn(null, 'StartGame');
    await game.runSeconds(0.4);
    Notifier.send(ListenID.Fight_AddBuff, 3100);
    // The armour is set after the wave has started and overwrites whatever the home has by then,
    // so the two waves differ in exactly this value.
    mainRole.curArmor = armour;
    await game.runSeconds(1.1);
    // The fighter is fetched again in each round of the loop, because the list belongs to the
    // current wave.
    gains.push(getBuffBonus(getWorld().curBackHeroProp[0], 'skilldam'));
    // Ends the wave and goes back to the backpack, so that the next round of the loop can press
    // `StartGame` again.
    getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
    await game.runSeconds(0.5);
  }
  expect(gains).toEqual([0, 0.8]);
});

test('a weapon still attacks when its cooldown is reduced by more than 100 percent', async () => {
  // Used as a plain factor, this bonus would give a negative cooldown: 1 - 1.2 = -0.2. The weapon
  // has to keep attacking nevertheless, with at least five attacks within the time below.
  giveBuff(mainRole, [['cd', -1.2]]);
  const onSkill = vi.spyOn(mainRole, 'onSkill');
  await startWaveWithItems(DAGGER_ID);
  await game.runSeconds(6);
  expect(onSkill.mock.calls.length).toBeGreaterThan(4);
});

test('a weapon attacks immediately when a card ends its cooldown early', async () => {
  const [dagger] = await startWaveWithItems(DAGGER_ID);
  const onSkill = vi.spyOn(mainRole, 'onSkill');
  const skill = dagger.firstSkill!;
  skill.skillCfg.cd = 6;
  // `skillCfg` is only the source of the skill's values. After the change, `checkGain` has to run
  // so that the cooldown of 6 seconds takes effect.
  skill.checkGain();
  await game.runSeconds(4.5);
  expect([skill.isCooldownOver, onSkill.mock.calls.length]).toEqual([false, 0]);
  // Halves the cooldown from 6 to 3 seconds. More than 4.5 seconds have already passed, so the
  // attack is overdue and has to come within the next half second. Exactly one call is expected,
  // because the attack after that is another 3 seconds away.
  giveBuff(dagger, [['cd', -0.5]]);
  await game.runSeconds(0.5);
  expect(onSkill).toHaveBeenCalledTimes(1);
});

test("a fighter has all stacks of a card that both the hero and the fighter's item have several times", async () => {
  const [dagger] = await placeNewItems(DAGGER_ID);
  mainRole.addBuff(DAMAGE_CARD_ID, 3);
  dagger.addBuff(DAMAGE_CARD_ID, 2);
  // The buffs have to be added before the wave, because this checks what a fighter takes over when
  // it is created. It gets 3 stacks from the hero and 2 from the item, so 5 in total, and neither
  // source replaces the other.
  const [fighter] = await startWaveWithItems();
  expect(fighter.buffMgr!.get(DAMAGE_CARD_ID)!.buffLayer).toBe(5);
});

test('an upgrade buff upgrades one item by one level, which also strengthens its fighter', async () => {
  const [dagger] = await startWaveWithItems(DAGGER_ID);
  // `dagger` is the fighter here, not the item. Its attack is copied into a local number before
  // the upgrade, since `cut` may change afterwards.
  const { atk } = dagger.property!.cut;
  giveBuffToHero('Buff_EquipLvUp', { time: 0.2, trialObject: 1 });
  // The wait is ten times as long as the `time` of the buff. If the buff upgraded the item again
  // and again, the row would be higher than 2 by now.
  await game.runSeconds(2);
  expect(getSortedItemRowIds(getPackView().equipment)).toEqual([DAGGER_ID + 1]);
  expect(dagger.property!.cut.atk).toBeGreaterThan(atk);
});

test('an upgrade buff also strengthens the fighter of an item for which the player first has to choose a variant', async () => {
  const [fighter] = await startWaveWithItems(DAGGER_ID + 2);
  const { atk } = fighter.property!.cut;
  const dagger = getPackView().equipment[0];
  giveBuffToHero('Buff_EquipLvUp', { time: 0.2, trialObject: 1 });
  await game.runSeconds(1);
  // Row 3 has several successors, so the buff can't finish the upgrade by itself and the attack is
  // still the old one. The direct call of `upgrade` below stands for the player's choice, and has
  // to reach the fighter that is already in the wave.
  expect(fighter.property!.cut.atk).toBe(atk);
  dagger.upgrade(Cfg.EquipMergeLv.get(DAGGER_ID + 3));
  expect(fighter.property!.cut.atk).toBeGreaterThan(atk);
});

test('the backpack displays the shorter cooldown of a variant that was chosen during a wave', async () => {
  await startWaveWithItems(DAGGER_ID + 2);
  const [dagger] = getPackView().equipment;
  const { cd } = dagger.firstSkill!.cutVo;
  const fasterVariant = Cfg.EquipMergeLv.get(DAGGER_ID + 5)!;
  dagger.upgrade(fasterVariant);
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await game.runSeconds(0.5);
  // The variant in row 6 shortens the cooldown by 10 percent. The value is read from the item in
  // the backpack after the wave, not from its fighter.
  expect(dagger.firstSkill!.cutVo.cd).toBeCloseTo(0.9 * cd);
});

test('the ring heals the home once per wave when its health is low, or twice with a card', async () => {
  await startWaveWithItems(DAGGER_ID, RING_ID);
  giveBuff(mainRole, [['recover', 0.5]], { className: 'Buff_OnBehit_Treat', otherValue: [0.4] });
  await game.runFrames(3);
  const hit = (healthRatio: number): number => {
    // The damage is exactly what takes the home down to `healthRatio`. With 60 percent left,
    // `hit(0.3)` deals 30 percent of the maximum. A result above the ratio therefore means that
    // the home was healed during the hit.
    mainRole.behit(mainRole.getHurt().set({ baseVal: mainRole.curAllHp - healthRatio * mainRole.maxAllHp }));
    return mainRole.curAllHp / mainRole.maxAllHp;
  };
  // The threshold is 0.4. A hit down to 0.6 doesn't trigger the ring. The first hit down to 0.3
  // does, and healing half of the maximum brings the home to about 0.8. The next one stays at 0.3,
  // because the heal of this wave is used up.
  expect(hit(0.6)).toBeCloseTo(0.6);
  expect(hit(0.3)).toBeGreaterThan(0.7);
  expect(hit(0.3)).toBeCloseTo(0.3);
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await game.runSeconds(0.5);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.4);
  expect(hit(0.3)).toBeGreaterThan(0.7);
  expect(hit(0.3)).toBeCloseTo(0.3);
  // The card arrives when the heal of this wave has already been used, so it has to allow exactly
  // one more in the same wave.
  mainRole.addBuff(BuffId.RingSavesTwice);
  expect(hit(0.3)).toBeGreaterThan(0.7);
  expect(hit(0.3)).toBeCloseTo(0.3);
});

test('a badly injured hero stays alive when an item loses a level', async () => {
  const [gloves] = await placeNewItems(GLOVES_ID + 3);
  // Leaves the home with 10 health. Losing a level of the gloves also lowers the health of the
  // home, and this must stop at 1 instead of killing the hero.
  mainRole.behit(mainRole.getHurt().set({ baseVal: mainRole.curAllHp - 10 }));
  gloves.downgrading();
  expect(mainRole.curAllHp).toBe(1);
});

test('Buff_NextSkill is rolled for each use of a skill, and already applies to that use', async () => {
  const [fighter] = await startWaveWithItems(DAGGER_ID);
  const buff = giveBuff(fighter, [['skilldam', 2]], { className: 'Buff_NextSkill', weight: 0.25 });
  await game.runFrames(3);
  const randomDouble = vi.spyOn(Manager.random, 'randomDouble');
  // With a weight of 0.25, the rolls 0.1 and 0.2 succeed and 0.9 fails. A failed roll removes the
  // stack of the previous use, and two successes in a row still give one stack, not two. The
  // stacks are read directly after the event, which shows that the roll counts for this very use.
  const stackCounts = [0.1, 0.9, 0.2, 0.2].map((randomNumber) => {
    randomDouble.mockReturnValue(randomNumber);
    fighter.node.emit(ListenID.Fight_OnSkill, fighter.firstSkill);
    return buff.buffLayer;
  });
  expect(stackCounts).toEqual([1, 0, 1, 1]);
});

test("every prize on a ring's wheel makes the ring heal more", async () => {
  const [ring] = await placeNewItems(RING_ID + 4);
  // Each entry starts with the row of the item, followed by the IDs of the prizes. That's why the
  // first element is used for the search and skipped below.
  const wheel = getWorld().mode.cardPool!.greedEquipBuff!.find(([row]) => row === ring.mergeCfg.id)!;
  const getHealingFactor = (): number => {
    const { dam, releaseCount, cd } = ring.firstSkill!.cutVo;
    // A prize can improve the strength, the number of releases or the cooldown. The healing per
    // time combines all three, so one comparison covers every kind of prize.
    return (dam * releaseCount) / cd;
  };
  // The prizes accumulate on the same ring, so each one is compared with the value just before it
  // and not with the initial one.
  const gains = wheel.slice(1).map((id) => {
    const before = getHealingFactor();
    ring.addBuff(id);
    return getHealingFactor() > before;
  });
  expect(gains).toEqual(Array(6).fill(true));
});

test('a hit on the home starts a series of five heals, and the next hit restarts the series', async () => {
  const [dagger] = await startWaveWithItems(DAGGER_ID);
  dagger.extraProperty.heal = 4;
  giveBuff(dagger, [], { className: 'Buff_OnBehit_Treat_2', listenObject: 2 });
  const heal = vi.spyOn(mainRole, 'treat');
  const healsAfterHit = async (seconds: number): Promise<number> => {
    heal.mockClear();
    mainRole.behit(mainRole.getHurt().set({ baseVal: 1 }));
    await game.runSeconds(seconds);
    return heal.mock.calls.length;
  };
  await game.runSeconds(0.2);
  // One second after the first hit, three of the five heals have happened. The second hit must
  // discard the other two: if both series continued, the second number would be 2 + 5 = 7 instead
  // of 5.
  expect([await healsAfterHit(1), await healsAfterHit(3)]).toEqual([3, 5]);
});

/** Opens the backpack. `previousStatus` is `ONTICK` after a wave, and `BATTLE` after a revive. */
async function openBackpackAfterWaveOrRevive(previousStatus: RoundStatus): Promise<void> {
  const { bronMonsterMgr } = getWorld();
  // A very low random number, so that effects that depend on chance take place.
  vi.spyOn(platform, 'random').mockReturnValue(0.01);
  // The previous status is written directly into the field and not set with `changeGameStatus`, so
  // the call below is the only status change that runs. It finds this value as the status from
  // which the battle comes.
  Object.assign(bronMonsterMgr!, { cutStatus: previousStatus });
  bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await game.runSeconds(1.5);
}

test('an item produces a gem after a wave, but not after a revive', async () => {
  await startWaveWithItems(DAGGER_ID);
  giveBuff(getPackView().equipment[0], [], {
    className: 'Buff_ToPackNewGem',
    otherValue: [ATTACK_GEM_ID, 1],
  });
  const countGems = () =>
    getSortedItemRowIds(getPackView().spareList.arr).filter((row) => row === ATTACK_GEM_ID).length;
  // The revive comes first, because gems stay in the spare row and are counted in total. A gem
  // that was wrongly produced here would be visible in the first number.
  await openBackpackAfterWaveOrRevive(RoundStatus.BATTLE);
  const gemsAfterRevive = countGems();
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
  await openBackpackAfterWaveOrRevive(RoundStatus.ONTICK);
  expect([gemsAfterRevive, countGems()]).toEqual([0, 1]);
});

test('an item can turn into another one that covers a single cell and keeps the upgrades', async () => {
  // This katana stays outside of the backpack and only provides the attack of one without
  // upgrades. It can't be confused with the new item, because the search below covers just the
  // equipment in the backpack.
  const [katana] = await addSpareItems(game, KATANA_ID);
  const { atk } = katana.property!.cut;
  const [dagger, ring] = await placeNewItems(DAGGER_ID, RING_ID);
  const [cell] = ring.blockList;
  // Gives the ring upgrades that the new katana has to take over. Without them, its attack would
  // only equal that of the katana in the spare row.
  ring.cloneBy(dagger);
  giveBuff(ring, [], { className: 'Buff_MagicallyChangeEquip', otherValue: [KATANA_ID, 1] });
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.4);
  await openBackpackAfterWaveOrRevive(RoundStatus.ONTICK);
  const newItem = getPackView().equipment.find(({ mergeCfg }) => mergeCfg.id === KATANA_ID)!;
  expect([newItem.blockList, ring.isValid]).toEqual([[cell], false]);
  expect(newItem.property!.cut.atk).toBeGreaterThan(atk);
});

test('a weapon that has inherited the healing of a ring displays as much healing per second as the ring', async () => {
  const [dagger, ring] = await placeNewItems(DAGGER_ID, RING_ID);
  dagger.cloneBy(ring);
  expect(dagger.figureData.Hp).toBe(ring.figureData.Hp);
});

test("an item doesn't turn into another one while the player spins its wheel", async () => {
  const [, ring] = await placeNewItems(DAGGER_ID, RING_ID + 5);
  const [greedyGem] = await addSpareItems(game, 4000);
  getPackView().setInPack(greedyGem, [getPackView().grid.freeCells[0]]);
  giveBuff(ring, [], { className: 'Buff_MagicallyChangeEquip', otherValue: [KATANA_ID, 1] });
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.4);
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await game.runSeconds(0.3);
  // Dropping the gem on the ring opens the wheel before the ring changes. At the final check, more
  // than 1.8 seconds have passed since the wave ended, which is longer than the 1.5 seconds after
  // which the ring has been replaced in the test with the single cell.
  await dragItem(game, greedyGem, ring.node.position);
  await game.runSeconds(1);
  expect([ring.isValid, getSortedItemRowIds(ring.gemStones)]).toEqual([true, [4000]]);
});

test('the player gets the gem of a gem ring after the wave if its variant was chosen during the wave', async () => {
  await startWaveWithItems(DAGGER_ID, RING_ID + 2);
  const [, ring] = getPackView().equipment;
  const variant = Cfg.EquipMergeLv.get(RING_ID + 4)!;
  const viewPath = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
  UIManager.Open(viewPath, MVC.openArgs().setParam({ prop: ring, list: [variant] }));
  await game.runSeconds(1);
  UIManager.getView<M20_Fight_Equip5View>(viewPath)!.onClickSelect(null, '0');
  const gemBuff = ring.buffMgr!.get(BuffId.GemRing)!;
  // Rules out that the gem comes from a successful roll of the buff. It has to appear because the
  // variant was chosen during this wave.
  vi.spyOn(gemBuff, 'isWeight', 'get').mockReturnValue(false);
  await game.runSeconds(0.5);
  await openBackpackAfterWaveOrRevive(RoundStatus.ONTICK);
  // The IDs are sorted in ascending order, so this is the highest row in the spare row, not the
  // item that was added last.
  expect(gemBuff.otherValue).toContain(getSortedItemRowIds(getPackView().spareList.arr).at(-1));
});

test('an item that is about to turn into another one waits until after the wave if the player starts it quickly', async () => {
  await startWaveWithItems(DAGGER_ID, RING_ID + 5);
  const [, ring] = getPackView().equipment;
  const isWeight = vi.spyOn(ring.buffMgr!.get(CHANGING_RING_BUFF_ID)!, 'isWeight', 'get');
  isWeight.mockReturnValue(true);
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await game.runSeconds(0.5);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(1);
  const isValidDuringWave = ring.isValid;
  // From here on the buff can't decide on a new change. If the ring is gone after this wave, the
  // change must be the one that was pending since the previous wave.
  isWeight.mockReturnValue(false);
  await openBackpackAfterWaveOrRevive(RoundStatus.ONTICK);
  expect([isValidDuringWave, ring.isValid]).toEqual([true, false]);
});

/**
 * Cards that take effect between two waves. The player has 100 silver, and has left a level 2 item in the spare row.
 */
const betweenWavesCases: [
  effect: string,
  buffId: BuffId,
  rowIds: number[],
  newRowIds: number[],
  silver: number,
][] = [
  ['upgrades an item', BuffId.RandomLevelUp, [DAGGER_ID], [DAGGER_ID + 1], 100],
  ['degrades an item', BuffId.RandomLevelDown, [DAGGER_ID + 1], [DAGGER_ID], 100],
  [
    'upgrades an item in a full backpack',
    BuffId.LevelUpWhenFull,
    Array(9).fill(DAGGER_ID),
    [...Array(8).fill(DAGGER_ID), DAGGER_ID + 1],
    100,
  ],
  ['pays interest on silver', BuffId.SilverInterest, [DAGGER_ID], [DAGGER_ID], 110],
  ['sells the item in the spare row', BuffId.SellLeftovers, [DAGGER_ID], [DAGGER_ID], 102],
];
for (const [effect, buffId, rowIds, newRowIds, silver] of betweenWavesCases) {
  test(`a card ${effect} between two waves`, async () => {
    const { knapsackMgr } = getWorld();
    await addSpareItems(game, GLOVES_ID + 1);
    await placeNewItems(...rowIds);
    mainRole.addBuff(buffId);
    await game.runFrames(3);
    // The buff has to exist before its getter can be replaced, hence the frames above. From then
    // on its roll always succeeds.
    vi.spyOn(mainRole.buffMgr!.get(buffId)!, 'isWeight', 'get').mockReturnValue(true);
    // Set after the items and the card were added, so that the expected amounts start from exactly
    // 100. Interest of 10 percent makes it 110, and selling the level 2 gloves from the spare row
    // brings 2.
    knapsackMgr.setVal(CurrencyConfigDefine.silver, 100);
    getPackView().onBtn(null, 'StartGame');
    await game.runSeconds(2);
    await openBackpackAfterWaveOrRevive(RoundStatus.ONTICK);
    expect(getSortedItemRowIds(getPackView().equipment)).toEqual(newRowIds);
    expect(knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(silver);
  });
}
