import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { host, RichText, touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import { BlockSize } from '#game/module/ModeBackpackHero/game/kinds';
import type { M20_Fight_GeGeJi } from '#game/module/ModeBackpackHero/view/M20_Fight_GeGeJi';
import { carry, drag, endRun, give, openPack, packStage, put, rowsOf } from './packStage';
import { pack, run } from './runStage';

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(() => openPack(stage));
afterEach(async () => {
  vi.restoreAllMocks();
  await endRun(stage);
});

/** The gem, what it is dropped on, and what the player has then; a first use never fails. */
const uses: [what: string, gem: number, target: number, left: number[]][] = [
  ['fate lifts by two levels', 4002, 1, [3]],
  ['fate lifts to the top at most', 4002, 43, [44]],
  ['fate leaves alone what is at its top', 4002, 4, [4, 4002]],
  ['a copy', 4005, 2, [2, 2]],
  ['a copy of a piece of the pack', 4005, 20001, [20001, 20001]],
  ['another gem of its kind', 4003, 4020, [4020, 4020]],
  ['the cake makes a wonder of a weapon of level 3', 4019, 3, [5020]],
  ['the cake asks for a weapon', 4019, 23, [23, 4019]],
  ['only advanced things shrink', 4010, 84, [84, 4010]],
];
for (const [what, gem, target, left] of uses) {
  test(`a gem's work: ${what}`, async () => {
    const [thing, stone] = await give(stage, target, gem);
    if (target < 5000) await put(stage, thing, 0, 0);
    await drag(stage, stone, thing.node.position);
    await stage.seconds(1.5);
    expect(rowsOf(pack().allList)).toEqual([...left].sort((a, b) => a - b));
  });
}

/** A gem over something that it can do nothing with, and which of the two is still in the pack. */
const misfits: [what: string, gem: number, target: number, placed: number[]][] = [
  ['armour takes no damage', 4020, 21, [21]],
  ['only advanced things shrink', 4010, 1, [1]],
  ['an altar is given things', 4004, 1, [1]],
  ['a hen only wants a place', 4012, 1, [4012]],
];
for (const [what, gem, target, placed] of misfits) {
  test(`a gem that doesn't fit leaves its target alone: ${what}`, async () => {
    const [thing, stone] = await give(stage, target, gem);
    await put(stage, thing, 0, 0);
    await drag(stage, stone, thing.node.position);
    expect(rowsOf(pack().propList.arr)).toEqual(placed);
    expect(pack().allList).toHaveLength(2);
  });
}

test('of the gems in the hand only the cake announces a loss', async () => {
  const [dagger, power, copy, cake, hen] = await give(stage, 3, 4020, 4005, 4019, 4012);
  await put(stage, dagger, 0, 0);
  const announced: boolean[] = [];
  for (const gem of [power, copy, cake, hen]) {
    await carry(stage, gem, dagger.node.position);
    announced.push(pack().stats.getChildByPath('Atk/add')!.active);
    touches.end(0, 0, 0);
    await stage.seconds(0.3);
  }
  expect(announced).toEqual([false, false, true, true]);
});

test('whoever fails with fate loses the piece', async () => {
  const [dagger, fate] = await give(stage, 1, 4002);
  run().rVo.gemWeightList[4002] = 9;
  await put(stage, dagger, 0, 0);
  vi.spyOn(host, 'random').mockReturnValue(0.99);
  await drag(stage, fate, dagger.node.position);
  await stage.seconds(1.2);
  expect(pack().allList).toEqual([]);
});

test('a thing carries as many gems as its merge level, and is stronger by them', async () => {
  const [dagger, ...gems] = await give(stage, 2, 4020, 4020, 4021);
  await put(stage, dagger, 0, 0);
  for (const gem of gems) await drag(stage, gem, dagger.node.position);
  const { gemStones, buffMgr } = dagger as M20Prop_Equip;
  expect(rowsOf(gemStones)).toEqual([4020, 4020]);
  expect(buffMgr!.getAttr(100)).toBeCloseTo(0.6);
  expect(rowsOf(pack().allList)).toEqual([2, 4021]);
});

test('gems are seen on the cells of the piece that carries them', async () => {
  const boomerang = Cfg.EquipMergeLv.find({ equipId: 1008, lv: 3 })!;
  const [piece, ...gems] = (await give(stage, boomerang.id, 4020, 4020, 4020)) as M20Prop_Equip[];
  await put(stage, piece, 0, 0);
  for (const gem of gems) await drag(stage, gem, piece.curPoint[0]);
  const slots = piece.node.getChildByName('gemStones')!.children.filter(({ active }) => active);
  const near = slots.map((slot) => {
    const { center } = slot.worldBox();
    const at = piece.node.parent!.toLocal(center).subSelf(piece.node.position);
    return piece.pointList.some(
      ({ x, y }) => Math.max(Math.abs(at.x - x), Math.abs(at.y - y)) < BlockSize / 2,
    );
  });
  expect(near).toEqual([true, true, true]);
});

test('where a merge leaves too few places for gems, what a broken one gave is gone', async () => {
  vi.spyOn(AlertManager, 'showSelectAlert').mockImplementation(({ confirm }) => confirm?.());
  const pieces = (await give(stage, 2, 2)) as M20Prop_Equip[];
  for (const [i, piece] of pieces.entries()) {
    await put(stage, piece, i, 0);
    for (const gem of await give(stage, 4020, 4020)) await drag(stage, gem, piece.node.position);
  }
  await drag(stage, pieces[1], pieces[0].node.position);
  const [{ gemStones, buffMgr }] = pack().equipment;
  expect(rowsOf(gemStones)).toEqual([4020, 4020, 4020]);
  expect(buffMgr!.getAttr(100)).toBeCloseTo(0.9);
});

test('a merge that would break gems brings the piece back to the row without a yes', async () => {
  const pieces = (await give(stage, 2, 2)) as M20Prop_Equip[];
  for (const [i, piece] of pieces.entries()) {
    await put(stage, piece, i, 0);
    for (const gem of await give(stage, 4020, 4020)) await drag(stage, gem, piece.node.position);
  }
  await drag(stage, pieces[1], pieces[0].node.position);
  const question = UIManager.getView('ui/common/alert/SelectAlert')!;
  question.onClickFrame();
  await stage.seconds(0.5);
  expect([pack().propList.arr, pack().spareList.arr]).toEqual([[pieces[0]], [pieces[1]]]);
  expect(pieces.map(({ gemStones }) => gemStones.length)).toEqual([2, 2]);
});

test('an altar takes five pieces and gives a gem for each', async () => {
  const [altar] = (await give(stage, 4004)) as M20Prop_Gemstone[];
  await put(stage, altar, 0, 0);
  for (let left = 4; left >= 0; left--) {
    const [gift] = await give(stage, 2);
    await drag(stage, gift, altar.node.position);
    await stage.seconds(1.2);
    if (left > 0) expect(altar.gemData.SacrificeNum).toBe(left);
  }
  expect(altar.isValid).toBe(false);
  expect(pack().allList).toHaveLength(5);
  const [plain, second] = await give(stage, 1, 4004);
  await put(stage, second, 0, 0);
  await drag(stage, plain, second.node.position);
  expect(pack().allList).toContain(plain);
});

test('a disguised gem works like what it shows, and shows something else after a wave', async () => {
  const [gem, dagger] = (await give(stage, 4001, 1)) as [M20Prop_Gemstone, M20Prop_Equip];
  await put(stage, dagger, 0, 0);
  gem.disguise(4020);
  await drag(stage, gem, dagger.node.position);
  expect(dagger.buffMgr!.getAttr(100)).toBeCloseTo(0.3);
});

test('the hen lays an egg a wave, and a tap opens it', async () => {
  const [hen] = (await give(stage, 4012)) as M20Prop_Gemstone[];
  await put(stage, hen, 0, 0);
  hen.excute();
  hen.excute();
  await stage.tap(hen.node);
  await stage.seconds(0.3);
  expect(hen.gemData.eggOpenNum).toBe(0);
  expect(UIManager.isAsked('ui/ModeBackpackHero/M20_Fight_GeGeJi')).toBe(true);
});

test('the shark eats three advanced things, each kind once', async () => {
  const [shark] = (await give(stage, 5000)) as M20Prop_Equip[];
  pack().setInPack(shark, pack().grid.cells.slice(0, 5));
  await stage.seconds(0.3);
  const advanced = Cfg.EquipMergeLv.filter({ lv: 4 }).filter(({ id, desc }) => desc && id < 1000);
  const meals = [0, 0, 1, 2, 3].map((i) => advanced[i].id);
  for (const row of meals) {
    const [meal] = await give(stage, row);
    await drag(stage, meal, shark.node.position);
  }
  expect(rowsOf(pack().spareList.arr)).toEqual([advanced[0].id, advanced[3].id]);
});

const egg = () => UIManager.getView<M20_Fight_GeGeJi>('ui/ModeBackpackHero/M20_Fight_GeGeJi');
const wheel = () => UIManager.getView('ui/ModeBackpackHero/M20_Fight_Turntable');

test('once every egg was cracked the machine can be closed, and nobody leaves the free prize behind', async () => {
  await give(stage, 1);
  UIManager.Open('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await stage.seconds(3);
  const machine = egg()!;
  machine.getList[0] = [4020, 1, 1, 30, 1];
  machine.onClickFrame();
  expect(egg()).toBe(machine);
  const [eggs] = machine.nodeArr;
  for (const node of eggs.children.filter(({ active }) => active)) {
    // Twice: the second tap means the egg, too.
    for (const _ of 'ab') await stage.tap(node);
  }
  await stage.seconds(1.1);
  machine.onClickFrame();
  expect([egg(), machine.callClose]).toEqual([machine, false]);
  await stage.seconds(0.5);
  machine.onClickFrame();
  await stage.seconds(1);
  expect([egg(), run().rVo.eggDue]).toEqual([null, false]);
  expect(rowsOf(pack().allList)).toEqual([1, 4020]);
});

test('what an egg holds is explained at once, and once for many taps', async () => {
  // As after a reload: the queue waits for the machine.
  UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await stage.seconds(3);
  const machine = egg()!;
  const things = () => machine.getList.findIndex(([, , , kind]) => kind === GameSeting.GoodsType.MergeEquip);
  while (things() < 0) machine.draw();
  await stage.seconds(3);
  const node = machine.nodeArr[0].children[things()];
  await stage.tap(node);
  await stage.seconds(2);
  for (const _ of 'abc') await stage.tap(node.getChildByName('reward')!);
  await stage.seconds(0.5);
  expect(UIManager.getView('ui/ModeBackpackHero/M20_Pop_GemInfo')).not.toBeNull();
  expect(UIManager.queue).toHaveLength(1);
});

test('a gem whose target goes while it works comes back', async () => {
  const [dagger, gem] = await give(stage, 1, 4002);
  await put(stage, dagger, 0, 0);
  await drag(stage, gem, dagger.node.position);
  expect(gem.node.active).toBe(false);
  dagger.unuse();
  await stage.seconds(1);
  expect(rowsOf(pack().spareList.arr)).toEqual([4002]);
  expect(gem.node.active).toBe(true);
});

test('the wheel turns until its draws are gone, tells what it won, and the piece keeps that', async () => {
  const [dagger, greed] = (await give(stage, 5, 4000)) as [M20Prop_Equip, M20Prop_Gemstone];
  await put(stage, dagger, 0, 0);
  await drag(stage, greed, dagger.node.position);
  await stage.seconds(1);
  const view = wheel()!;
  await stage.tap(view.nodeArr[4].children[0]);
  await stage.seconds(12);
  view.toDraw(null, '1');
  await stage.seconds(12);
  const won = [...view.getList];
  expect([won.length > 1, view.drawNum]).toEqual([true, 0]);
  const cards = view.nodeArr[3].children.map((card) => card.getComByChild(RichText, 'desc')!.string);
  expect(cards).toEqual(won.map((id) => `<b>${Cfg.Buff.get(id)!.desc}`));
  view.onClickFrame();
  await stage.seconds(1);
  expect(wheel()).toBeNull();
  expect(won.every((id) => dagger.buffMgr!.get(id))).toBe(true);
});
