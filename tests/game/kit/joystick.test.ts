import { afterAll, expect, it } from 'vitest';
import { assets, instantiate, type Point, Prefab } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { gameStage } from './gameStage';

const stage = await gameStage();
afterAll(() => stage.end());

it('a joystick appears where the finger touches the screen, and reports the direction but not the distance', async () => {
  const moves: string[] = [];
  const move = ({ x, y }: Point) => moves.push(`${Math.round(x)} ${Math.round(y)}`);
  const idle = () => moves.push('idle');
  Notifier.addListener(ListenID.Fight_onRoleMove, move);
  Notifier.addListener(ListenID.Fight_onRoleIdle, idle);

  const loading = assets.load('ui/fight/JoyStickTouch', Prefab);
  await stage.idle();
  const stick = instantiate(await loading);
  stick.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
  const base = stick.children[0];
  const knob = base.children[0];

  stage.touchStart(300, 500);
  await stage.frame();
  stage.touchMove(600, 500);
  await stage.frame();
  expect([moves, knob.x, knob.y]).toEqual([['idle', '1 0'], 100, 0]);
  stage.touchMove(300, 470);
  await stage.frame();
  expect([moves.at(-1), knob.x, knob.y]).toEqual(['0 -1', 0, -30]);
  Notifier.send(ListenID.Fight_OnGameState, Game.State.PAUSE);
  expect([moves.at(-1), knob.y]).toEqual(['idle', 0]);

  // A joystick that was deactivated during a touch works normally when it is active again.
  stick.active = false;
  stage.touchEnd();
  stick.active = true;
  stage.touchStart(100, 100);
  await stage.seconds(0.2);
  expect([base.opacity, base.uiToScenePos.x]).toEqual([255, 100 - 375]);
  stage.touchEnd();
});
