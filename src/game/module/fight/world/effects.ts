import {
  tween as engineTween,
  isValid,
  Label,
  log,
  type Node,
  type Point,
  Skeleton,
  type SkeletonData,
  Sprite,
  type Tween,
} from '#engine';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { createTimeoutCheck } from '#game/module/alert/createTimeoutCheck';
import { NodePool } from '#game/module/pool/NodePool';
import { copyWithClonedVectors } from '#game/util/copyWithClonedVectors';
import type { Reward } from '#game/vo/Reward';
import type { GameEffect } from '../entity/effects/GameEffect';
import type { FightWorld, NodeAttributes, SkeletonEffectOptions } from './FightWorld';
import { randomInt } from './random';
import { createGoods, initAndRegisterEntity, requireComponent, spawnNode } from './spawning';
import { tween } from './tween';

/** Path of the prefab that displays skeletons. */
export const SKELETON_EFFECT_PREFAB_PATH = 'entity/fight/effect/Effect_Default';
const DEATH_EFFECT_PREFAB_PATH = 'entity/fight/effect/Effect_Die';
const ITEM_TIPS_PREFAB_PATH = 'ui/common/itemTips';
const EFFECT_FADE_SECONDS = 0.2;
/** Seconds for which a pickup hovers before it falls. */
const PICKUP_HOVER_SECONDS = 1;
/** Maximum distance by which a pickup drifts to the left or right while it falls. */
const MAX_PICKUP_DRIFT_DISTANCE = 100;
/** Draw order that places a pickup above the hero and the dragons' heads. */
const FOREGROUND_PICKUP_Z_INDEX = 3;

export function showEffect(
  world: FightWorld,
  path: string,
  { x, y }: Point,
  active: boolean,
  lifetime: number,
  attributes: NodeAttributes,
): Promise<GameEffect> {
  const nodeAttributes: NodeAttributes = copyWithClonedVectors({ x, y, ...attributes });
  const isTooLate = createTimeoutCheck(world, lifetime);
  return spawnNode(world, path, (node) => {
    const parent = nodeAttributes.parent ?? world.topUINode;
    if (!isValid(parent) || isTooLate()) return null;
    node.setAttribute({ scale: 1, angle: 0, opacity: 255, active, ...nodeAttributes, parent });
    return startEffect(node, lifetime);
  });
}

export function showDeathEffect(
  world: FightWorld,
  lifetime: number,
  attributes: NodeAttributes,
): Promise<GameEffect> {
  if (!Manager.vo.switchVo.deadAnim) return createNeverResolvingPromise();
  const nodeAttributes = copyWithClonedVectors(attributes);
  return spawnNode(world, DEATH_EFFECT_PREFAB_PATH, (node) => {
    node.setAttribute({ active: true, parent: world._entityNode, ...nodeAttributes });
    const effect = startEffect(node, lifetime);
    const skeleton = node.getComponentInChildren(Skeleton);
    skeleton?.setAnimation(0, skeleton.defaultAnimation, false);
    return effect;
  });
}

function startEffect(node: Node, lifetime: number): GameEffect {
  const effect = initAndRegisterEntity(requireComponent<GameEffect>(node, 'GameEffect'));
  effect.deadTime = lifetime;
  return effect;
}

export async function showSkeletonEffect(
  world: FightWorld,
  path: string,
  { nodeAttr, spAttr, delayRemove }: SkeletonEffectOptions,
): Promise<GameSkeleton> {
  const nodeAttributes = copyWithClonedVectors({ ...nodeAttr });
  const isTooLate = createTimeoutCheck(world, delayRemove);
  const data = await Manager.loader.loadSpine(path, world.gameNode).catch((error) => {
    log.error(`Failed to load the skeleton ${path}`, error);
    return createNeverResolvingPromise<SkeletonData>();
  });
  return spawnNode(world, SKELETON_EFFECT_PREFAB_PATH, (node) => {
    const parent = nodeAttributes.parent ?? world._topEffectNode;
    if (!isValid(parent) || isTooLate()) return null;
    const skeleton = requireComponent<GameSkeleton>(node, 'GameSkeleton');
    skeleton.setCompletionListener(null);
    skeleton.setAttribute({
      type: GameSeting.TweenType.Game,
      defaultAnim: '',
      defaultAnimation: 'animation',
      isPlayerOnLoad: true,
      loop: false,
      timeScale: 1,
      ...spAttr,
      path,
    });
    skeleton.reset(data);
    const defaultAttributes = { active: true, group: 'Game', x: 0, y: 0, scale: 1, angle: 0, opacity: 255 };
    node.setAttribute({ ...defaultAttributes, ...nodeAttributes, parent });
    if (delayRemove) {
      engineTween(node)
        .stopLast()
        .delay(delayRemove)
        .to(EFFECT_FADE_SECONDS, { opacity: 0 })
        .call(() => NodePool.despawn(node.nodeItem))
        .start();
    }
    return skeleton;
  });
}

export function showAttackWarning(
  world: FightWorld,
  path: string,
  position: Point,
  size: number,
  seconds: number,
): void {
  const { x, y } = position;
  void spawnNode(world, path, (node) => {
    const width = size + 20;
    const parent = world._botEffectNode;
    node.setAttribute({ parent, x, y, width, height: 0.6 * width, opacity: 0, scale: 1, active: true });
    tween(node)
      .to(0.2, { opacity: 255 })
      .delay(Math.max(seconds - 0.5, 0))
      .to(0.3, { opacity: 0 })
      .start();
    return startEffect(node, seconds);
  });
}

/** Creates a tween that moves a falling pickup to the left or right by a random distance. */
export const createSidewaysDrift = (pickup: Node): Tween<Node> =>
  tween(pickup).by(
    0.6,
    { x: randomInt(-MAX_PICKUP_DRIFT_DISTANCE, MAX_PICKUP_DRIFT_DISTANCE) },
    { easing: 'sineOut' },
  );

/** Creates a pickup that pops up, hovers, and then falls to the ground next to where it was dropped. */
export function dropPickup(world: FightWorld, drop: Reward, position: Point, ground?: Point): void {
  const y = (ground ?? world.mainRole?.bodyPosition ?? position).y + 100;
  void createGoods(world, drop, position, (goods) => {
    const { node } = goods;
    // If the hero's pickup range is unlimited, the pickup flies to him before it falls. Its text must therefore be
    // readable while it hovers.
    const isAttracted = goods.target.Picking === Number.POSITIVE_INFINITY;
    tween(node)
      .set({ active: true, scale: 0, opacity: 255, zIndex: isAttracted ? FOREGROUND_PICKUP_Z_INDEX : 0 })
      .to(0.05, { scale: 1.5 })
      .delay(PICKUP_HOVER_SECONDS)
      .parallel(
        tween(node).to(0.3, { scale: 1 }),
        createSidewaysDrift(node),
        tween(node).by(0.2, { y: 80 }, { easing: 'sineOut' }).to(2, { y }, { easing: 'bounceOut' }),
      )
      .start();
    // Hide the text until the pickup falls, because the enemy that dropped it would cover half of it.
    const text = node.getChildByPath('bg/msg');
    if (text && !isAttracted)
      tween(text)
        .stopLast()
        .set({ opacity: 0 })
        .delay(PICKUP_HOVER_SECONDS)
        .to(EFFECT_FADE_SECONDS, { opacity: 255 })
        .start();
  });
}

export function showItemTips(world: FightWorld, currency: number, count: number, { x, y }: Point): void {
  void spawnNode(world, ITEM_TIPS_PREFAB_PATH, (node) => {
    const icon = node.getComByPath(Sprite, 'bg/icon');
    const row = Cfg.CurrencyConfig.get(currency);
    if (icon && row) Manager.loader.loadSpriteToSprit(row.icon, icon, node);
    const label = node.getComByPath(Label, 'bg/label');
    if (label) label.string = `+${count}`;
    node.setAttribute({ parent: world.topUINode, x, y, scale: 0, opacity: 255 });
    tween(node)
      .by(0.2, { scale: 1, y: 20 })
      .to(0.1, { scale: 1.3 })
      .to(0.1, { scale: 1 })
      .delay(0.6)
      .by(0.2, { y: 20, opacity: -255 })
      .call(() => NodePool.despawn(node.nodeItem))
      .start();
    return node;
  });
}

/** Returns a promise that stays pending, for effects that aren't shown. */
function createNeverResolvingPromise<T>(): Promise<T> {
  return new Promise(() => {});
}
