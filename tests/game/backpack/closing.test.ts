import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { system, touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import type { M20_ChallengeCoinView } from '#game/module/ModeBackpackHero/runs/M20_ChallengeCoinView';
import type { M20_Pop_CoutinueFight } from '#game/module/ModeBackpackHero/runs/M20_Pop_CoutinueFight';
import { RecordVo } from '#game/vo/RecordVo';
import { carry, drag, endRun, give, openPack, packStage, put, reopen, rowsOf } from './packStage';
import { openRun, pack, run } from './runStage';

const FATE = 4002;

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(() => openPack(stage));
afterEach(() => endRun(stage));

/** Everything that the player has, however it lies. */
const all = (): number[] => rowsOf(pack().allList);

/** Each leaves the run at a moment at which something is on its way. */
const moments: Record<string, () => Promise<void>> = {
  'a piece is in the hand': async () => {
    const [dagger, axe] = await give(stage, 1, 141);
    await put(stage, dagger, 0, 0);
    await put(stage, axe, -1, -1);
    await carry(stage, dagger, { x: 60, y: -300 });
  },
  'pieces of the pack are laid out': async () => {
    const [pair, single] = await give(stage, 20001, 20000);
    await put(stage, pair, 0, 2);
    await put(stage, single, -1, 2);
  },
  'a merge waits for the choice of its way': async () => {
    const [first, second] = await give(stage, 3, 3);
    await put(stage, first, 0, 0);
    await put(stage, second, 0, 0);
  },
  'a gem is at work': async () => {
    const [gem, dagger] = await give(stage, FATE, 1);
    await put(stage, dagger, 0, 0);
    const end = await carry(stage, gem, dagger.node.position);
    touches.end(0, end.x, end.y);
    await stage.frames(5);
  },
};

for (const [moment, lead] of Object.entries(moments)) {
  test(`closed while ${moment}, a run has everything when the player comes back`, async () => {
    await lead();
    const { EquipList, SpareList, StoreList } = pack().saveData!;
    const before = [...EquipList, ...SpareList, ...StoreList].map(({ id }) => id).sort((a, b) => a - b);
    expect(before).toHaveLength(2);
    await reopen(stage);
    expect(all()).toEqual(before);
  });
}

test('what is broken in a stored run costs nothing else', async () => {
  const [dagger, axe] = await give(stage, 1, 141);
  await put(stage, dagger, 0, 0);
  await put(stage, axe, -1, -1);
  const before = all();
  const spoil = (stored: string) =>
    stored
      .replace('"EquipList":[', '"EquipList":[null,')
      .replace('"Block2":[', '"Block2":[{},')
      .replace(/("role":{.*?"curHp":)[\d.]+/, '$1null');
  await reopen(stage, spoil);
  expect(all()).toEqual(before);
  expect(run().mainRole!.curHp).toBeGreaterThan(0);
});

/** What a run owes its player opens again: the view, and what brings it about. */
const dues: Record<string, [view: string, lead: () => Promise<void>, resume?: () => Promise<void>]> = {
  'an egg': [
    'M20_Fight_GeGeJi',
    async () => {
      const [hen] = (await give(stage, 4012)) as M20Prop_Gemstone[];
      await put(stage, hen, 0, 0);
      hen.excute();
      await stage.tap(hen.node);
    },
  ],
  'a turn of the wheel': [
    'M20_Fight_Turntable',
    async () => {
      const [bow, greed] = await give(stage, 5, 4000);
      await put(stage, bow, 0, 0);
      await drag(stage, greed, bow.node.position);
    },
  ],
  'a card': ['M20_FightBuffView', startWave, startWave],
};

async function startWave(): Promise<void> {
  if (!pack().equipment.length) await put(stage, (await give(stage, 1))[0], 0, 0);
  pack().onBtn(null, 'StartGame');
  await stage.seconds(1);
  if (run().rVo.cardsDue === 0) Notifier.send(ListenID.Fight_LevelUp, 2);
}

for (const [due, [name, lead, resume]] of Object.entries(dues)) {
  test(`closed before the player took ${due}, a run offers it again`, async () => {
    const view = `ui/ModeBackpackHero/${name}`;
    await lead();
    await stage.seconds(0.3);
    expect(UIManager.isAsked(view)).toBe(true);
    await reopen(stage);
    await resume?.();
    expect(UIManager.isAsked(view)).toBe(true);
  });
}

test('places, gems, shapes, silver and the home are as they were', async () => {
  const [bow, gloves, power, coins, piece] = (await give(stage, 84, 21, 4020, 4011, 20001)) as [
    M20Prop_Equip,
    M20Prop_Equip,
    M20Prop_Gemstone,
    M20Prop_Gemstone,
    M20Prop_Equip,
  ];
  await put(stage, piece, -1, 2);
  pack().onBtn(null, 'SetBlockEnd');
  await stage.seconds(0.5);
  // The pack is shown half a cell lower than its cells count.
  await put(stage, bow, 1, -0.5);
  await put(stage, gloves, -1, -1.5);
  await drag(stage, power, bow.node.position);
  await drag(stage, coins, bow.node.position);
  gloves.cloneBy(bow);
  bow.setMin();
  run().mainRole!.restore({ ...run().mainRole!.saveData, _level: 4, _levelExp: 1000 });
  run().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 77);
  await stage.seconds(0.5);
  const seen = () =>
    pack().equipment.map(({ mergeCfg, blockType, blockList, gemStones, property, buffMgr }) => ({
      row: mergeCfg.id,
      blockType,
      cells: blockList.map(({ mapPos: { x, y } }) => [x, y]),
      gems: rowsOf(gemStones),
      attack: property!.cut.atk,
      buffs: buffMgr!.bufflist.map(({ ID, buffLayer }) => [ID, buffLayer]),
    }));
  const before = seen();
  expect(before).toMatchObject([
    { blockType: 21, gems: [] },
    { blockType: 1, gems: [4011, 4020] },
  ]);

  await reopen(stage);
  await stage.seconds(0.5);
  expect(seen()).toEqual(before);
  expect(pack().grid.cells).toHaveLength(11);
  expect(run().knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(77);
  expect(run().uiView!.lvText.string).toBe('4');
});

test('a run of another version, without what newer ones keep, goes on where it was', async () => {
  const item = (id: number, x: number, y: number, more = {}) => ({
    id,
    pos: { x, y },
    curHp: 0,
    isUnlock: true,
    ...more,
  });
  const property = { extra: { hp: 0, atk: 5 } };
  const extraProperty = { armor: 0, armorRate: 0, heal: 0, healRate: 0, sliverCoin: 0 };
  const gem = {
    id: 4016,
    mergeID: 4020,
    MagicallyChangeID: 0,
    GreedyGemstoneNum: 0,
    SacrificeNum: 5,
    eggOpenNum: 0,
  };
  const gear = { gemStones: [], buffList: [], skillList: [], property, extraProperty };
  const places = [-1, 0, 1].flatMap((x) => [0, 1, 2].map((y) => ({ pos: { x: 110 * x, y: 110 * y } })));
  const stored = {
    dailyData: { curday: 1 },
    expireData: { time: 0 },
    FightID: 17,
    Buff: [64, 3081],
    // Shown one cell lower than they are: the pack's middle is above that of the ground.
    EquipList: [
      item(1, 110, 110, { ...gear, blockType: 1, gemStones: [gem] }),
      item(21, -55, -110, { ...gear, blockType: 21, curHp: 30 }),
    ],
    SpareList: [item(4002, 0, -500, { gemData: { ...gem, id: 4002, mergeID: 4002 } })],
    StoreList: [],
    Block2: places,
    OffsetBolck: { x: 0, y: 110 },
    level: 2,
    batch: 3,
    knapsackList: [{ type: 1, id: CurrencyConfigDefine.silver, num: 42 }],
    role: { roleId: 3002, lv: 1, curHp: 80, _level: 2, _levelExp: 1, _nextLevelExp: 20 },
    passParam: { Lv: 2 },
    passType: 1,
    blockLimtID: 1,
  };
  await endRun(stage);
  RecordVo.SaveData('MBackpackHero', JSON.stringify(stored));
  await openRun(stage);
  await stage.seconds(0.5);
  const [dagger, gloves] = pack().equipment;
  expect([dagger, gloves].map(({ blockList }) => blockList.map(({ mapPos: { x, y } }) => [x, y]))).toEqual([
    [[1, 2]],
    [
      [-1, 0],
      [0, 0],
    ],
  ]);
  expect([rowsOf(dagger.gemStones), gloves.curHp, rowsOf(pack().spareList.arr)]).toEqual([
    [4020],
    30,
    [4002],
  ]);
  expect([run().batchNum, run().level, run().knapsackMgr.has(CurrencyConfigDefine.silver)]).toEqual([
    3, 2, 42,
  ]);
  expect(run().mainRole!.buffMgr!.get(3081)?.buffLayer).toBe(1);
  pack().onBtn(null, 'StartGame');
  await stage.seconds(1);
  expect([run().batchNum, run().rVo.BuffLayer.length > 0]).toEqual([4, true]);
});

test('a piece that has lost a level keeps its gems', async () => {
  const [gloves, ...gems] = await give(stage, 22, 4021, 4021);
  await put(stage, gloves, -1, 0);
  for (const gem of gems) await drag(stage, gem, gloves.node.position);
  gloves.downgrading();
  await stage.seconds(0.5);
  await reopen(stage);
  await stage.seconds(0.5);
  const [{ mergeCfg, gemStones }] = pack().equipment;
  expect([mergeCfg.lv, rowsOf(gemStones)]).toEqual([1, [4021, 4021]]);
});

test('the offers are those that were there', async () => {
  void pack().offers.resetSpareProp('Reset');
  await stage.seconds(0.1);
  const offered = all();
  await reopen(stage);
  expect(all()).toEqual(offered);
});

test('who starts a challenge is asked first what becomes of his run, and goes on with that', async () => {
  const [screen, question] = ['M20_ChallengeCoinView', 'M20_Pop_CoutinueFight'].map(
    (view) => `ui/ModeBackpackHero/${view}`,
  );
  const { FightID } = run().rVo;
  run().saveRecordVo();
  await stage.seconds(0.5);
  Notifier.send(ListenID.Fight_BackToMain);
  UIManager.OpenInQueue(screen);
  await stage.seconds(1);
  UIManager.getView<M20_ChallengeCoinView>(screen)!.onClickOpenGame();
  await stage.seconds(1);
  UIManager.getView<M20_Pop_CoutinueFight>(question)!.onClickCoutinueFight();
  await stage.seconds(2);
  expect([run().getFightID(), UIManager.isAsked(screen), UIManager.isAsked(question)]).toEqual([
    FightID,
    false,
    false,
  ]);
});

test('closed right after its end, a run is settled and gone', async () => {
  const stored = (name: string) => stage.store.get(`dragon.MOKW-Record-${name}`);
  system.emit('hide');
  system.emit('show');
  run().bronMonsterMgr!.resume(1, 9);
  const progress = stored('MBack');
  expect(stored('MBackpackHero')).toBeDefined();
  Notifier.send(ListenID.Fight_Win);
  await stage.frame();
  expect(stored('MBackpackHero')).toBeUndefined();
  expect(stored('MBack')).not.toBe(progress);
});
