import { afterAll, afterEach, expect, it } from 'vitest';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { AttackWorld } from '#game/module/ModeAllOutAttack/game/AttackWorld';
import type { M36_FightUIView } from '#game/module/ModeAllOutAttack/view/M36_FightUIView';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { levelStage, openLevel, runningLevel } from './levelStage';

const ALL_OUT = 36;
const HUD = 'ui/ModeAllOutAttack/M36_FightUIView';
const RESULT = 'ui/ModeAllOutAttack/M36_Pop_GameEnd';

const stage = await levelStage(ALL_OUT);
afterAll(() => stage.end());
afterEach(async () => {
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
});
const open = (id: number) => openLevel<AttackWorld>(stage, ALL_OUT, id);

const soldiersOf = (world: AttackWorld) =>
  [...world.elementMap.map.values()].filter(({ ID }) => !world.monsterMap.map.has(ID));

it('sends a soldier from where the launcher is, and no farther than the field', async () => {
  const world = await open(6000);
  world.drag(500);
  expect(world.joytPos.x).toBe(325);
  await stage.seconds(2);
  const [soldier, ...others] = soldiersOf(world);
  expect(others).toHaveLength(0);
  expect(soldier.node.x).toBeCloseTo(325);
  expect(soldier.node.y).toBeGreaterThan(-500);
});

it('is lost by who waits, and won where the gates are when played again', async () => {
  const world = await open(6000);
  for (let second = 0; second < 100 && !world.isOver; second++) await stage.seconds(1);
  await stage.seconds(1);
  const lost = UIManager.getView<LevelResult>(RESULT)!;
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await runningLevel<AttackWorld>(stage);
  expect(again).not.toBe(world);
  again.drag(205);
  for (let second = 0; second < 170 && !again.isOver; second++) await stage.seconds(1);
  expect(UIManager.getView<M36_FightUIView>(HUD)!.percent.string).toBe('0');
  await stage.seconds(1);
  expect(UIManager.getView<LevelResult>(RESULT)!.param.isWin).toBe(true);
});
