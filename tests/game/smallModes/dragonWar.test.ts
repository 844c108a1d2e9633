import { afterAll, afterEach, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import type { DragonWarWorld } from '#game/module/ModeDragonWar/game/DragonWarWorld';
import { M37_Battle } from '#game/module/ModeDragonWar/game/M37_Battle';
import { bodiesAfter, entryAt, Sum } from '#game/module/ModeDragonWar/game/sums';
import type { M37_FightUIView } from '#game/module/ModeDragonWar/view/M37_FightUIView';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { countWays } from '../../../tools/play/modes/dragonWar';
import { leaveLevel, levelStage, openLevel, runningLevel } from './levelStage';

const DRAGON_WAR = 37;
const HUD = 'ui/ModeDragonWar/M37_FightUIView';
const RESULT = 'ui/ModeDragonWar/M37_Pop_GameEnd';
const LEFT = -180;
const RIGHT = 180;

const stage = await levelStage(DRAGON_WAR);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

it('waits for what the player still reads, and begins only when its level stands', async () => {
  const read = async () => {
    AlertManager.showSelectAlert({ desc: '是否观看广告刷新属性' });
    await stage.seconds(1);
  };
  const close = async () => {
    UIManager.Close('ui/common/alert/SelectAlert');
    await stage.seconds(1);
  };
  const ground = stage.loads.hold(Cfg.MiniGameLv.get(7000)!.lvPrefab!.split('|')[0]);
  Notifier.send(ListenID.Game_Load, DRAGON_WAR, MVC.openArgs().setParam({ id: 7000 }));
  await stage.seconds(2);
  const state = () => Game.State[Game.mgr!.gameState];
  await read();
  await close();
  expect(state()).toBe('NONE');
  await read();
  ground.release();
  await stage.seconds(1);
  expect(state()).toBe('PAUSE');
  await close();
  expect([state(), Game.mgr!.colliderWorld.enable]).toEqual(['START', true]);
});

it.each([
  [7, Sum.Times, 3, 21],
  [7, Sum.Parts, 2, 4],
  [7, Sum.Minus, 10, 0],
  [1, Sum.Parts, 3, 1],
])('%i bodies become others at a gate', (bodies, kind, n, after) => {
  expect(bodiesAfter(bodies, [kind, n])).toBe(after);
});

it('a single gate takes only who is on its side', () => {
  const row = [[Sum.Plus, 20]];
  expect([entryAt(row, false), entryAt(row, true)]).toEqual([[Sum.Plus, 20], undefined]);
  const lock = [[Sum.Lock, 8]];
  expect(entryAt(lock, true)).toEqual([Sum.Lock, 8]);
});

it.each([
  [30, 29, true],
  [30, 30, false],
  [29, 30, false],
])('%i bodies against %i: the larger dragon wins, however often they meet', async (own, enemy, isWon) => {
  const world = await openLevel<DragonWarWorld>(stage, DRAGON_WAR, 7000);
  const ends: boolean[] = [];
  const note = (won = false) => void ends.push(won);
  Notifier.addListener(ListenID.Fight_End, note, ends);
  const battle = world.gameNode.getComponentInChildren(M37_Battle)!;
  battle.open([Sum.Door, enemy, 1], own, { maxShowBody: 20 });
  for (let meeting = 0; meeting < 4; meeting++) battle.dragonCollide();
  Notifier.removeListener(ListenID.Fight_End, note, ends);
  expect(ends).toEqual([isWon]);
});

it('takes some calculating to win', () => {
  expect([7000, 7100].flatMap((level) => countWays(level).faults)).toEqual([]);
});

/** Steers by the side that each row asks for, to the level's end. */
async function run(world: DragonWarWorld, sides: number[]): Promise<LevelResult> {
  let passed = 0;
  let x = 0;
  const onEnter = () => {
    passed++;
  };
  Notifier.addListener(ListenID.M37_Wall_Enter, onEnter, sides);
  for (let seconds = 0; seconds < 90 && !UIManager.getView(RESULT); seconds += 0.1) {
    const goal = sides[passed] ?? 0;
    if (goal !== x) world.drag(goal - x);
    x = goal;
    await stage.seconds(0.1);
  }
  Notifier.removeListener(ListenID.M37_Wall_Enter, onEnter, sides);
  return UIManager.getView<LevelResult>(RESULT)!;
}

it('is lost with too few bodies, and won by the best way when played again', async () => {
  const world = await openLevel<DragonWarWorld>(stage, DRAGON_WAR, 7000);
  const lost = await run(world, Array(8).fill(LEFT));
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await runningLevel<DragonWarWorld>(stage);
  const won = await run(again, [LEFT, RIGHT, LEFT, RIGHT, LEFT, LEFT, RIGHT, RIGHT]);
  expect(won.param.isWin).toBe(true);
  expect(UIManager.getView<M37_FightUIView>(HUD)!.powerLabel.string).toMatch(/\d+$/);
});
