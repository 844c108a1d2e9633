import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { host } from '#engine';
import type { Stage } from '#engine/headless/stage';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { BackHeroProp } from '#game/module/ModeBackpackHero/game/BackHeroProp';
import type { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import { getAttributeSum, giveBuff } from '../fight/buffStage';
import { endRun, getRowIds, openPack, packStage } from './packStage';
import { getPackView, run } from './runStage';

const [DAGGER, GLOVES, KATANA, RING, BAG] = [1, 21, 341, 321, 10001];
const ATTACK = 4020;

let stage: Stage;
let home: BackpackHeroHome;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(async () => {
  await openPack(stage);
  home = run().mainRole!;
});
afterEach(async () => {
  vi.restoreAllMocks();
  await endRun(stage);
});

/** Places items with these ids on free cells of the backpack, and returns all equipment in it. */
async function placeEquipment(...rows: number[]): Promise<M20Prop_Equip[]> {
  for (const id of rows) {
    const item = await getPackView().newProp(Cfg.EquipMergeLv.get(id)!);
    const free = getPackView().grid.cells.filter(({ equipmentID }) => equipmentID === undefined);
    getPackView().setInPack(item, free.slice(0, item.pointList.length));
  }
  return getPackView().equipment;
}

/** Starts a wave, and returns its fighters before the first enemy has appeared. */
async function fight(...rows: number[]): Promise<BackHeroProp[]> {
  await placeEquipment(...rows);
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(0.4);
  return run().curBackHeroProp;
}

const giveBuffToHome = (className: string, more: Partial<BuffRow> = {}): BuffItem =>
  giveBuff(home, [['skilldam', 0.1]], { className, ...more });

/**
 * Test cases: a description, the ids of the items in the backpack, the class of the buff, other columns of its row, and
 * its number of layers a moment later.
 */
const layerCases: [what: string, rows: number[], name: string, more: Partial<BuffRow>, layers: number][] = [
  ['a full pack', Array(9).fill(DAGGER), 'Buff_FullPack', {}, 1],
  ['a pack with free cells', [DAGGER], 'Buff_FullPack', {}, 0],
  ['149 silver', [DAGGER], 'Buff_SilverAddAtk', { otherValue: [50] }, 2],
  ['one type of weapon, armour and a coin bag', [DAGGER, DAGGER, GLOVES, BAG], 'Buff_M20OnlyEquip', {}, 1],
  ['two types of weapons', [DAGGER, KATANA], 'Buff_M20OnlyEquip', {}, 0],
  ['two katanas', [KATANA, DAGGER, KATANA], 'Buff_M20KatanaNum', { isOverlay: 9 }, 2],
  ['300 kills', [DAGGER], 'Buff_OnAllKill', { isOverlay: 5 }, 300],
  ['luck', [DAGGER], 'Buff_MaoMaoXL', { weight: 1 }, 1],
  ['no luck', [DAGGER], 'Buff_MaoMaoXL', { weight: 0.000001 }, 0],
];
for (const [what, rows, name, more, layers] of layerCases) {
  test(`${name} with ${what}: ${layers} layers`, async () => {
    run().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 149);
    run().rVo.killNum = 300;
    await fight(...rows);
    const buff = giveBuffToHome(name, more);
    await stage.seconds(1.2);
    expect(buff.buffLayer).toBe(layers);
  });
}

test('Buff_NextSkillAdd strengthens the next use of a skill, but not the one after it', async () => {
  const [fighter] = await fight(DAGGER);
  const buff = giveBuff(fighter, [], { className: 'Buff_NextSkillAdd', skillId: [fighter.firstSkill!.id] });
  await stage.frames(3);
  const layers = [fighter.firstSkill!.id, 1, fighter.firstSkill!.id].map((id) => {
    fighter.node.emit(ListenID.Fight_EntityUseSkillEnd, { id });
    return buff.buffLayer;
  });
  expect(layers).toEqual([1, 1, 0]);
});

for (const [className, after] of [
  ['Buff_AtkAddLayer', [3, 2, 1]],
  ['Buff_AtkAddLayerCleanAll', [3, 0, 0]],
] as const) {
  test(`${className} gains layers with hits, and loses them over time without hits`, async () => {
    const [fighter] = await fight(DAGGER);
    const ownerSkill = fighter.firstSkill!;
    const buff = giveBuff(fighter, [], { className, isOverlay: 3, skillId: [ownerSkill.id] });
    await stage.frames(3);
    for (let hit = 0; hit < 4; hit++) fighter.node.emit(ListenID.Fight_SpawnHurt, { ownerSkill });
    const layers = [buff.buffLayer];
    for (let second = 0; second < 2; second++) {
      await stage.seconds(1.1);
      layers.push(buff.buffLayer);
    }
    expect(layers).toEqual(after);
  });
}

test('some cards strengthen fighters for each item in the backpack, and others while the home has armour', async () => {
  const [dagger] = await fight(DAGGER, GLOVES, BAG);
  const before = getAttributeSum(dagger, 'skilldam');
  const gain = () => getAttributeSum(dagger, 'skilldam') - before;
  giveBuffToHome('Buff_M20EquipNumAtk');
  await stage.seconds(0.2);
  expect(gain()).toBeCloseTo(0.3);
  home.curArmor = 0;
  giveBuffToHome('Buff_ShieldIncreasesDamage');
  await stage.seconds(0.2);
  expect(gain()).toBeCloseTo(0.3);
  home.addArmor(50, false);
  await stage.seconds(1.1);
  expect(gain()).toBeCloseTo(0.4);
});

test('the card for armour only has an effect in waves in which the home has armour', async () => {
  const gains: number[] = [];
  await placeEquipment(DAGGER);
  for (const armour of [0, 50]) {
    getPackView().onBtn(null, 'StartGame');
    await stage.seconds(0.4);
    Notifier.send(ListenID.Fight_AddBuff, 3100);
    home.curArmor = armour;
    await stage.seconds(1.1);
    gains.push(getAttributeSum(run().curBackHeroProp[0], 'skilldam'));
    run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
    await stage.seconds(0.5);
  }
  expect(gains).toEqual([0, 0.8]);
});

test('a weapon still attacks when its cooldown is reduced by more than 100 percent', async () => {
  giveBuff(home, [['cd', -1.2]]);
  const acts = vi.spyOn(home, 'onSkill');
  await fight(DAGGER);
  await stage.seconds(6);
  expect(acts.mock.calls.length).toBeGreaterThan(4);
});

test('a weapon attacks when a card ends its cooldown early', async () => {
  const [dagger] = await fight(DAGGER);
  const acts = vi.spyOn(home, 'onSkill');
  const skill = dagger.firstSkill!;
  skill.skillCfg.cd = 6;
  skill.checkGain();
  await stage.seconds(4.5);
  expect([skill.isCooldownOver, acts.mock.calls.length]).toEqual([false, 0]);
  giveBuff(dagger, [['cd', -0.5]]);
  await stage.seconds(0.5);
  expect(acts).toHaveBeenCalledTimes(1);
});

test('an upgrade buff upgrades one item by one level, which also strengthens its fighter', async () => {
  const [dagger] = await fight(DAGGER);
  const { atk } = dagger.property!.cut;
  giveBuffToHome('Buff_EquipLvUp', { time: 0.2, trialObject: 1 });
  await stage.seconds(2);
  expect(getRowIds(getPackView().equipment)).toEqual([DAGGER + 1]);
  expect(dagger.property!.cut.atk).toBeGreaterThan(atk);
});

test('the ring heals the home once per wave when its health is low', async () => {
  await fight(DAGGER, RING);
  giveBuff(home, [['recover', 0.5]], { className: 'Buff_OnBehit_Treat', otherValue: [0.4] });
  await stage.frames(3);
  const hit = (share: number): number => {
    home.behit(home.getHurt().set({ baseVal: home.curAllHp - share * home.maxAllHp }));
    return home.curAllHp / home.maxAllHp;
  };
  expect(hit(0.6)).toBeCloseTo(0.6);
  expect(hit(0.3)).toBeGreaterThan(0.7);
  expect(hit(0.3)).toBeCloseTo(0.3);
});

test('Buff_NextSkill is rolled again for each use of a skill, and already applies to that use', async () => {
  const [fighter] = await fight(DAGGER);
  const buff = giveBuff(fighter, [['skilldam', 2]], { className: 'Buff_NextSkill', weight: 0.25 });
  await stage.frames(3);
  const luck = vi.spyOn(Manager.random, 'randomDouble');
  const layers = [0.1, 0.9, 0.2, 0.2].map((drawn) => {
    luck.mockReturnValue(drawn);
    fighter.node.emit(ListenID.Fight_OnSkill, fighter.firstSkill);
    return buff.buffLayer;
  });
  expect(layers).toEqual([1, 0, 1, 1]);
});

test('a hit on the home starts a series of five heals, and the next hit restarts it', async () => {
  const [dagger] = await fight(DAGGER);
  dagger.extraProperty.heal = 4;
  giveBuff(dagger, [], { className: 'Buff_OnBehit_Treat_2', listenObject: 2 });
  const heal = vi.spyOn(home, 'treat');
  const healsAfterHit = async (seconds: number): Promise<number> => {
    heal.mockClear();
    home.behit(home.getHurt().set({ baseVal: 1 }));
    await stage.seconds(seconds);
    return heal.mock.calls.length;
  };
  await stage.seconds(0.2);
  expect([await healsAfterHit(1), await healsAfterHit(3)]).toEqual([3, 5]);
});

/** Opens the backpack after a wave, or after the player was revived in a wave. */
async function openBackpackAfter(status: RoundStatus): Promise<void> {
  const { bronMonsterMgr } = run();
  vi.spyOn(host, 'random').mockReturnValue(0.01);
  Object.assign(bronMonsterMgr!, { cutStatus: status });
  bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await stage.seconds(1.5);
}

test('an item produces a gem after a wave, but not after a revive', async () => {
  await fight(DAGGER);
  giveBuff(getPackView().equipment[0], [], { className: 'Buff_ToPackNewGem', otherValue: [ATTACK, 1] });
  const gems = () => getRowIds(getPackView().spareList.arr).filter((row) => row === ATTACK).length;
  await openBackpackAfter(RoundStatus.BATTLE);
  const revived = gems();
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
  await openBackpackAfter(RoundStatus.ONTICK);
  expect([revived, gems()]).toEqual([0, 1]);
});

test('an item turns into another one that takes a single cell and keeps its upgrades', async () => {
  const [dagger, ring] = await placeEquipment(DAGGER, RING);
  const { atk } = dagger.property!.cut;
  const [cell] = ring.blockList;
  giveBuff(ring, [], { className: 'Buff_MagicallyChangeEquip', otherValue: [KATANA, 1] });
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(0.4);
  await openBackpackAfter(RoundStatus.ONTICK);
  const made = getPackView().equipment.find(({ mergeCfg }) => mergeCfg.id === KATANA)!;
  expect([made.blockList, ring.isValid]).toEqual([[cell], false]);
  expect(made.property!.cut.atk).toBeGreaterThan(atk);
});
