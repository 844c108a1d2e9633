/*
 * Plays levels of mode 36 on a single stage that is shared by the tests, so each test has to leave
 * its level before the next one opens its own. Input goes in through `drag`, time passes only as
 * the stage is told to run, and results are read from the world's maps and from the open views.
 * The last test carries on from a lost level into its replay.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { State } from '#game/fsm/State';
import { UIManager } from '#game/manager/UIManager';
import type { AttackWorld } from '#game/module/ModeAllOutAttack/game/AttackWorld';
import type { M36_FightUIView } from '#game/module/ModeAllOutAttack/view/M36_FightUIView';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { miniLevels } from '../../../assets/tables/facts/miniLevels';
import { careful, PLACES } from '../../../tools/play/modes/allOutAttack';
import { hiddenByGoal, leaveLevel, levelStage, openLevel, runningLevel } from './levelStage';

const ALL_OUT = 36;
const HUD = 'ui/ModeAllOutAttack/M36_FightUIView';
/** Where the gates are. */
const EASTMOST = PLACES - 1;
const RESULT = 'ui/ModeAllOutAttack/M36_Pop_GameEnd';

const stage = await levelStage(ALL_OUT);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));
const open = (id: number) => openLevel<AttackWorld>(stage, ALL_OUT, id);

/**
 * The element map holds monsters as well, so whatever has an ID that is missing from the monster
 * map counts as a soldier.
 */
const soldiersOf = (world: AttackWorld) =>
  [...world.elementMap.map.values()].filter(({ ID }) => !world.monsterMap.map.has(ID));

it.each(miniLevels.allOut)('the words that say what wins level %i hide no gate', async (id) => {
  await open(id);
  await stage.seconds(1);
  expect(hiddenByGoal()).toEqual([]);
  // How much of the castle stands is told from the start.
  expect(UIManager.getView<M36_FightUIView>(HUD)!.percent).toMatchObject({
    string: '100',
    node: { activeInHierarchy: true },
  });
});

it('sends a soldier from where the launcher is, and no farther than the field', async () => {
  const world = await open(6000);
  // The drag asks for 500, but the launcher stops at 325, and the soldier has to start from that
  // clipped place.
  world.drag(500);
  expect(world.joytPos.x).toBe(325);
  await stage.seconds(2);
  const [soldier, ...others] = soldiersOf(world);
  expect(others).toHaveLength(0);
  expect(soldier.node.x).toBeCloseTo(325);
  expect(soldier.node.y).toBeGreaterThan(-500);
});

it('no enemy gets past a soldier beside him, wherever they meet', async () => {
  const world = await open(6000);
  // The row is saved before the rounds are emptied, because the monsters made below still need it.
  const row = world.bronMonsterMgr!.RoundMonster[0];
  world.bronMonsterMgr!.RoundMonster = [];
  // On either side of the border between two cells of the grid that finds them.
  for (const [x, y] of [
    [0, 0],
    [256, 40],
    [-40, 256],
  ]) {
    // The creations are awaited only after time has passed, since they finish as frames run. At
    // the spot (256, 40) the soldier stands at (261, 35) and the enemy at (251, 45), so they are
    // on different sides of x = 256.
    const meeting = Promise.all([
      world.createRole({ x: x + 5, y: y - 5 }),
      world.createMonster({ x: x - 5, y: y + 5 }, { x, y: -1000 }, row),
    ]);
    await stage.seconds(0.1);
    const [soldier, enemy] = await meeting;
    expect([soldier.cutStateTag, enemy!.cutStateTag]).toEqual([State.Type.DEAD, State.Type.DEAD]);
  }
});

it('is lost by who waits, and won by who stands at the gates and stops the raiders', async () => {
  const world = await open(6000);
  for (let second = 0; second < 100 && !world.isOver; second++) await stage.seconds(1);
  await stage.seconds(1);
  const lost = UIManager.getView<LevelResult>(RESULT)!;
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await runningLevel<AttackWorld>(stage);
  expect(again).not.toBe(world);
  for (let tick = 0; tick < 850 && !again.isOver; tick++) {
    // `steer` gives a position while `drag` takes a distance, hence the subtraction. 850 ticks of
    // 0.2 seconds allow 170 seconds at most.
    again.drag(careful.steer(again, EASTMOST)! - again.joytPos.x);
    await stage.seconds(0.2);
  }
  expect(UIManager.getView<M36_FightUIView>(HUD)!.percent.string).toBe('0');
  await stage.seconds(1.5);
  expect(UIManager.getView<LevelResult>(RESULT)!.param.isWin).toBe(true);
});
