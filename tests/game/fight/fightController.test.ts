/*
 * Checks what surrounds a fight: the current mode, the analytics, the HUD and the control for the
 * game speed. The tests drive the game through notifications, as its own modules do, and read the
 * result from the world, the nodes or the recorded analytics events. One listener records these
 * events for the whole file, and its list is emptied after each test.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { Label, Node, nodeGroups, Skeleton } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightUIView } from '#game/module/fight/FightUIView';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { AccelerateCtr } from '#game/module/fight/ui/AccelerateCtr';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
const reportedEvents: unknown[] = [];
const recordEvent = (name: string, fields?: object) => reportedEvents.push([name, fields]);
Notifier.addListener(ListenID.Event_SendEvent, recordEvent);
afterAll(() => game.end());
// The fight is destroyed first, so that events sent during its destruction are cleared too. The
// array is emptied in place because recordEvent keeps adding to the same one.
afterEach(() => {
  destroyFight();
  reportedEvents.length = 0;
});

const getCurrentMode = () => Notifier.call(CallID.Fight_GetCutMode);

it('returning to the lobby resets the current mode, the game speed and the collision groups', () => {
  const { collisionMatrix } = nodeGroups;
  // The matrix is changed in place, so a text copy is needed to compare its content later.
  const before = JSON.stringify(collisionMatrix);
  Notifier.send(ListenID.Game_Load, Game.Mode.GUARDINGMID, MVC.openArgs());
  expect([getCurrentMode(), ModeCfg.Buff, ModeCfg.Role]).toEqual([38, Cfg.MiniGameBuff, Cfg.Role]);
  startFight();
  Game.setGameSpeed(2);
  Manager.setGroupMatrixByStr('Role', 'Monsetr', true);
  Notifier.send(ListenID.Fight_BackToMain);
  expect([getCurrentMode(), ModeCfg.Buff, Skeleton.globalTimeScale]).toEqual([0, Cfg.Buff, 1]);
  expect(JSON.stringify(nodeGroups.collisionMatrix)).toBe(before);
});

it.each([
  ['gameWin', () => Notifier.send(ListenID.Fight_Win)],
  ['gameWin', () => Notifier.send(ListenID.Fight_End, true)],
  ['gameFail', () => Notifier.send(ListenID.Fight_End, false)],
  ['gameFail', () => Notifier.send(ListenID.Fight_End)],
])('the end of a fight is reported to the analytics as %s', (Scene, end) => {
  // Without a running fight, the same notification must not report anything.
  end();
  expect(reportedEvents).toEqual([]);
  startFight();
  end();
  expect(reportedEvents).toEqual([['Game', expect.objectContaining({ Scene, Mode: 0, AdNums: 0 })]]);
});

it('each mode has its own name, number and launch data', () => {
  const modeEntry = Game.getMouth(Game.Mode.CHAINS);
  expect([modeEntry.name, modeEntry.type, Game.getMouth(Game.Mode.JUMPBALL).type]).toEqual([
    '末日屠龙',
    33,
    39,
  ]);
  expect([modeEntry.type, modeEntry.mouth]).toEqual([33, ListenID.Game_Load]);
  // Each read of data gives a new object, so a change to the launch data of one start can't carry
  // over to the next.
  expect(modeEntry.data).not.toBe(modeEntry.data);
});

it('the HUD is updated in every frame of a running fight until it closes, and shows announcements', async () => {
  const world = startFight();
  const node = new Node('FightUIView');
  node.setContentSize(750, 1334);
  const hud = node.addComponent(FightUIView);
  node.parent = UIManager.layerRoots(MVC.eUILayer.Main);
  let updates = 0;
  // Replaces the HUD's own update with a counter. Three frames must give exactly three calls.
  hud.onUpdate = () => {
    updates++;
  };
  await game.runFrames(3);
  expect(updates).toBe(3);

  hud.changeListener(true);
  Notifier.send(ListenID.Fight_ShowGameTips, 3, 'Boss来袭');
  // By now the announcement has grown to its full size. After another 1.5 s it must have removed
  // itself.
  await game.runSeconds(0.6);
  const [toast] = node.children;
  expect([toast.getComponentInChildren(Label)!.string, toast.scale]).toEqual(['Boss来袭', 1]);
  await game.runSeconds(1.5);
  expect(node.children).toHaveLength(0);

  hud.changeListener(false);
  node.destroy();
  await game.runFrame();
  expect(world.uiView).toBeNull();
});

it('a rewarded ad unlocks faster game speeds permanently', async () => {
  // Starts with the faster speeds locked, so that choosing one requires an ad.
  Manager.vo.switchVo.speedUnlock = 0;
  const world = startFight();
  const node = new Node('speed');
  // Rebuilds by hand the child nodes that the control expects, with one entry for each selectable
  // speed.
  node.addChild(new Node('showBtn')).addChild(new Node('text'));
  const list = node.addChild(new Node('list'));
  for (const key of [1, 2, 4]) list.addChild(new Node(`x${key}`)).addChild(new Node('videoIcon'));
  const speedControl = node.addComponent(AccelerateCtr);
  node.parent = UIManager.layerRoots(MVC.eUILayer.Main);

  let endAd!: (code: VideoAdCode) => void;
  // Keeps the callback instead of showing an ad, so the test can decide when and how the ad ends.
  const onAdRequested = (done: typeof endAd) => {
    endAd = done;
  };
  Notifier.addListener(ListenID.Ad_ShowVideo, onAdRequested);
  speedControl.onOpen();
  expect(list.children.map(({ active }) => active)).toEqual([true, true, false]);
  speedControl.onClick(null, '2');
  expect(world.gameState).toBe(Game.State.PAUSE);
  // This code only says that the ad is being shown, so the fight stays paused until a final result
  // arrives.
  endAd(VideoAdCode.SHOW_SUCCESS);
  expect(world.gameState).toBe(Game.State.PAUSE);
  // An ad that was cancelled resumes the fight but leaves the speed at 1.
  endAd(VideoAdCode.NOT_COMPLITE);
  expect([world.gameState, world.gameSpeed]).toEqual([Game.State.START, 1]);
  speedControl.onClick(null, '2');
  // After a complete ad, option 2 is selected, which stands for an actual speed of 1.8.
  endAd(VideoAdCode.COMPLETE);
  expect([world.gameState, world.gameSpeed, Notifier.call(CallID.Fight_GetCutSelectSpeed)]).toEqual([
    Game.State.START,
    1.8,
    2,
  ]);
  await game.runSeconds(0.2);
  expect(list.active).toBe(false);
  speedControl.onOpen();
  // The entry for speed 4 was hidden before the ad. It is now visible, which shows that the unlock
  // outlasts the single choice.
  expect(list.children[2].active).toBe(true);
  Notifier.removeListener(ListenID.Ad_ShowVideo, onAdRequested);
  node.destroy();
});
