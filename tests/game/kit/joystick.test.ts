import { afterAll, expect, it } from 'vitest';
import { assets, instantiate, type Point, Prefab } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
afterAll(() => game.end());

it('a joystick appears where the finger touches the screen, and reports the direction but not the distance', async () => {
  const moves: string[] = [];
  const recordMove = ({ x, y }: Point) => moves.push(`${Math.round(x)} ${Math.round(y)}`);
  const recordIdle = () => moves.push('idle');
  Notifier.addListener(ListenID.Fight_onRoleMove, recordMove);
  Notifier.addListener(ListenID.Fight_onRoleIdle, recordIdle);

  const loading = assets.load('ui/fight/JoyStickTouch', Prefab);
  await game.runUntilIdle();
  const joystick = instantiate(await loading);
  joystick.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
  const base = joystick.children[0];
  const knob = base.children[0];

  game.startTouch(300, 500);
  await game.runFrame();
  game.moveTouch(600, 500);
  await game.runFrame();
  expect([moves, knob.x, knob.y]).toEqual([['idle', '1 0'], 100, 0]);
  game.moveTouch(300, 470);
  await game.runFrame();
  expect([moves.at(-1), knob.x, knob.y]).toEqual(['0 -1', 0, -30]);
  Notifier.send(ListenID.Fight_OnGameState, Game.State.PAUSE);
  expect([moves.at(-1), knob.y]).toEqual(['idle', 0]);

  // A joystick that was deactivated during a touch works normally when it is active again.
  joystick.active = false;
  game.endTouch();
  joystick.active = true;
  game.startTouch(100, 100);
  await game.runSeconds(0.2);
  expect([base.opacity, base.uiToScenePos.x]).toEqual([255, 100 - 375]);
  game.endTouch();
});
