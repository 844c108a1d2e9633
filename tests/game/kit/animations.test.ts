import { afterAll, beforeEach, expect, it } from 'vitest';
import { AnimationClip, Node, SkeletonData, SpriteFrame } from '#engine';
import { GameAnimi } from '#game/component/GameAnimi';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
const sceneLayer = UIManager.layerRoots(MVC.eUILayer.Scene);
const skeletonData = new SkeletonData({
  size: [80, 120],
  bones: [{ name: 'body', x: 0, y: 0 }],
  slots: [],
  animations: { in: { length: 0.5 }, loop: { length: 0.5 }, out: { length: 0.2 } },
});
let skeleton: GameSkeleton;

beforeEach(() => {
  const holder = new Node('holder');
  holder.scale = { x: -2, y: 2 };
  holder.angle = 90;
  holder.parent = sceneLayer;
  const node = new Node('figure');
  node.y = 30;
  skeleton = node.addComponent(GameSkeleton);
  skeleton.reset(skeletonData);
  skeleton.setAttribute({ isPlayerOnLoad: true, AnimList: ['in', 'loop', 'out'] });
  node.parent = holder;
});

afterAll(() => game.end());

it('a skeleton plays its entrance, loops, and leaves a copy behind that plays its exit', async () => {
  const botEffectNode = new Node('botEffectNode');
  botEffectNode.parent = sceneLayer;
  const world = { botEffectNode } as Partial<Game.World> as Game.World;
  expect(skeleton.animation).toBe('in');
  await game.runSeconds(2);
  expect(skeleton.animation).toBe('loop');

  Game.setCurrentWorld(world);
  skeleton.node.active = false;
  const [copy] = botEffectNode.children;
  expect(copy.getComponent(GameSkeleton)!.animation).toBe('out');
  expect([Math.round(copy.x), copy.angle, copy.scaleX, copy.scaleY]).toEqual([-60, 90, -2, 2]);
  await game.runSeconds(0.6);
  expect(botEffectNode.childCount).toBe(0);

  Game.clearWorldIfCurrent(world);
  skeleton.node.active = true;
  skeleton.node.active = false;
  expect(botEffectNode.childCount).toBe(0);
});

it("a skeleton in the fight pauses with the fight, but one in a menu doesn't", () => {
  const menu = new Node('menu').addComponent(GameSkeleton).set(GameSeting.TweenType.Not);
  menu.node.parent = sceneLayer;
  Notifier.send(ListenID.Fight_OnGameState, Game.State.PAUSE);
  expect([skeleton.paused, menu.paused]).toEqual([true, false]);
  Notifier.send(ListenID.Fight_OnGameState, Game.State.NONE);
  expect(skeleton.paused).toBe(false);
});

it("frame animations in the fight follow the fight's speed, but those in menus don't", async () => {
  const clip = AnimationClip.fromFrames([new SpriteFrame(), new SpriteFrame()], 2);
  const world = { gameSpeed: 2 } as Partial<Game.World> as Game.World;
  const play = (type: GameSeting.TweenType) => {
    const animation = new Node().addComponent(GameAnimi).set(type);
    animation.defaultClip = clip;
    animation.node.parent = sceneLayer;
    return animation;
  };
  Game.setCurrentWorld(world);
  const [fightAnimation, menu] = [GameSeting.TweenType.Game, GameSeting.TweenType.Not].map(play);
  await game.runSeconds(0.7);
  expect([fightAnimation.isPlaying, menu.isPlaying]).toEqual([false, true]);
  Game.clearWorldIfCurrent(world);
});
