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
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/kinds';
import { give, sumOf } from '../fight/buffStage';
import { endRun, openPack, packStage, rowsOf } from './packStage';
import { pack, run } from './runStage';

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

/** Lays things into free cells. */
async function arm(...rows: number[]): Promise<M20Prop_Equip[]> {
  for (const id of rows) {
    const item = await pack().newProp(Cfg.EquipMergeLv.get(id)!);
    const free = pack().grid.cells.filter(({ equipmentID }) => equipmentID === undefined);
    pack().setInPack(item, free.slice(0, item.pointList.length));
  }
  return pack().equipment;
}

/** A wave in which nobody has come yet. */
async function fight(...rows: number[]): Promise<BackHeroProp[]> {
  await arm(...rows);
  pack().onBtn(null, 'StartGame');
  await stage.seconds(0.4);
  return run().curBackHeroProp;
}

const behaves = (className: string, more: Partial<BuffRow> = {}): BuffItem =>
  give(home, [['skilldam', 0.1]], { className, ...more });

/** What lies in the pack, the buff, and its layers a moment later. */
const states: [what: string, rows: number[], name: string, more: Partial<BuffRow>, layers: number][] = [
  ['a full pack', Array(9).fill(DAGGER), 'Buff_FullPack', {}, 1],
  ['a pack with room', [DAGGER], 'Buff_FullPack', {}, 0],
  ['149 silver', [DAGGER], 'Buff_SilverAddAtk', { otherValue: [50] }, 2],
  ['one kind of weapon, armour and a bag', [DAGGER, DAGGER, GLOVES, BAG], 'Buff_M20OnlyEquip', {}, 1],
  ['two kinds of weapons', [DAGGER, KATANA], 'Buff_M20OnlyEquip', {}, 0],
  ['two katanas', [KATANA, DAGGER, KATANA], 'Buff_M20KatanaNum', { isOverlay: 9 }, 2],
  ['300 kills', [DAGGER], 'Buff_OnAllKill', { isOverlay: 5 }, 300],
  ['luck', [DAGGER], 'Buff_MaoMaoXL', { weight: 1 }, 1],
  ['no luck', [DAGGER], 'Buff_MaoMaoXL', { weight: 0.000001 }, 0],
];
for (const [what, rows, name, more, layers] of states) {
  test(`${name} with ${what}: ${layers} layers`, async () => {
    run().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 149);
    run().rVo.killNum = 300;
    await fight(...rows);
    const buff = behaves(name, more);
    await stage.seconds(1.2);
    expect(buff.buffLayer).toBe(layers);
  });
}

test('a use lifts the next one, and that one none', async () => {
  const [fighter] = await fight(DAGGER);
  const buff = give(fighter, [], { className: 'Buff_NextSkillAdd', skillId: [fighter.firstSkill!.id] });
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
  test(`${className} grows with hits and shrinks without`, async () => {
    const [fighter] = await fight(DAGGER);
    const ownerSkill = fighter.firstSkill!;
    const buff = give(fighter, [], { className, isOverlay: 3, skillId: [ownerSkill.id] });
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

test('fighters are stronger by each piece in the pack, and while the home has armour', async () => {
  const [dagger] = await fight(DAGGER, GLOVES, BAG);
  const before = sumOf(dagger, 'skilldam');
  const gain = () => sumOf(dagger, 'skilldam') - before;
  behaves('Buff_M20EquipNumAtk');
  await stage.seconds(0.2);
  expect(gain()).toBeCloseTo(0.3);
  home.curArmor = 0;
  behaves('Buff_ShieldIncreasesDamage');
  await stage.seconds(0.2);
  expect(gain()).toBeCloseTo(0.3);
  home.addArmor(50, false);
  await stage.seconds(1.1);
  expect(gain()).toBeCloseTo(0.4);
});

test('the card for armour does nothing without any, also in the next wave', async () => {
  const gains: number[] = [];
  await arm(DAGGER);
  for (const armour of [0, 50]) {
    pack().onBtn(null, 'StartGame');
    await stage.seconds(0.4);
    Notifier.send(ListenID.Fight_AddBuff, 3100);
    home.curArmor = armour;
    await stage.seconds(1.1);
    gains.push(sumOf(run().curBackHeroProp[0], 'skilldam'));
    run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
    await stage.seconds(0.5);
  }
  expect(gains).toEqual([0, 0.8]);
});

test('however much haste a weapon has gathered, it acts', async () => {
  give(home, [['cd', -1.2]]);
  const acts = vi.spyOn(home, 'onSkill');
  await fight(DAGGER);
  await stage.seconds(6);
  expect(acts.mock.calls.length).toBeGreaterThan(4);
});

test('a weapon that cools down by a card, not by time, acts, too', async () => {
  const [dagger] = await fight(DAGGER);
  const acts = vi.spyOn(home, 'onSkill');
  const skill = dagger.firstSkill!;
  skill.skillCfg.cd = 6;
  skill.checkGain();
  await stage.seconds(4.5);
  expect([skill.isCool, acts.mock.calls.length]).toEqual([false, 0]);
  give(dagger, [['cd', -0.5]]);
  await stage.seconds(0.5);
  expect(acts).toHaveBeenCalledTimes(1);
});

test('a short gift lifts one piece by one level, and its fighter with it', async () => {
  const [dagger] = await fight(DAGGER);
  const { atk } = dagger.property!.cut;
  behaves('Buff_EquipLvUp', { time: 0.2, trialObject: 1 });
  await stage.seconds(2);
  expect(rowsOf(pack().equipment)).toEqual([DAGGER + 1]);
  expect(dagger.property!.cut.atk).toBeGreaterThan(atk);
});

test('the ring heals once a wave, when little life is left', async () => {
  await fight(DAGGER, RING);
  give(home, [['recover', 0.5]], { className: 'Buff_OnBehit_Treat', otherValue: [0.4] });
  await stage.frames(3);
  const hit = (share: number): number => {
    home.behit(home.getHurt().set({ baseVal: home.curAllHp - share * home.maxAllHp }));
    return home.curAllHp / home.maxAllHp;
  };
  expect(hit(0.6)).toBeCloseTo(0.6);
  expect(hit(0.3)).toBeGreaterThan(0.7);
  expect(hit(0.3)).toBeCloseTo(0.3);
});

test('each use is drawn anew, and already strengthened itself', async () => {
  const [fighter] = await fight(DAGGER);
  const buff = give(fighter, [['skilldam', 2]], { className: 'Buff_NextSkill', weight: 0.25 });
  await stage.frames(3);
  const luck = vi.spyOn(Manager.random, 'randomDouble');
  const layers = [0.1, 0.9, 0.2, 0.2].map((drawn) => {
    luck.mockReturnValue(drawn);
    fighter.node.emit(ListenID.Fight_OnSkill, fighter.firstSkill);
    return buff.buffLayer;
  });
  expect(layers).toEqual([1, 0, 1, 1]);
});

test('a hit on the home starts five heals, and the next one starts them anew', async () => {
  const [dagger] = await fight(DAGGER);
  dagger.extraProperty.heal = 4;
  give(dagger, [], { className: 'Buff_OnBehit_Treat_2', listenObject: 2 });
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

/** The wave is over, or the player was brought back. */
async function openAfter(status: RoundStatus): Promise<void> {
  const { bronMonsterMgr } = run();
  vi.spyOn(host, 'random').mockReturnValue(0.01);
  Object.assign(bronMonsterMgr!, { cutStatus: status });
  bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await stage.seconds(1.5);
}

test('a piece brings a gem after a wave, but not after a revive', async () => {
  await fight(DAGGER);
  give(pack().equipment[0], [], { className: 'Buff_ToPackNewGem', otherValue: [ATTACK, 1] });
  const gems = () => rowsOf(pack().spareList.arr).filter((row) => row === ATTACK).length;
  await openAfter(RoundStatus.BATTLE);
  const revived = gems();
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
  await openAfter(RoundStatus.ONTICK);
  expect([revived, gems()]).toEqual([0, 1]);
});

test('a piece turns into another one of a single cell, with what it was', async () => {
  const [dagger, ring] = await arm(DAGGER, RING);
  const { atk } = dagger.property!.cut;
  const [cell] = ring.blockList;
  give(ring, [], { className: 'Buff_MagicallyChangeEquip', otherValue: [KATANA, 1] });
  pack().onBtn(null, 'StartGame');
  await stage.seconds(0.4);
  await openAfter(RoundStatus.ONTICK);
  const made = pack().equipment.find(({ mergeCfg }) => mergeCfg.id === KATANA)!;
  expect([made.blockList, ring.isValid]).toEqual([[cell], false]);
  expect(made.property!.cut.atk).toBeGreaterThan(atk);
});
