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
} from '#engine';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { deadlineFor } from '#game/module/alert/deadlineFor';
import { keepPlaces } from '#game/module/alert/keepPlaces';
import { NodePool } from '#game/module/pool/NodePool';
import type { Reward } from '#game/vo/Reward';
import type { GameEffect } from '../entity/effects/GameEffect';
import type { Attributes, FightWorld, FigureOptions } from './FightWorld';
import { createGoods, enter, partOf, spawnNode } from './spawning';
import { tween } from './tween';

/** What all figures stand on. */
export const FIGURE = 'entity/fight/effect/Effect_Default';
const DEATH = 'entity/fight/effect/Effect_Die';
const ITEM_TIPS = 'ui/common/itemTips';
const FADE_SECONDS = 0.2;
/** Seconds for which a pickup stays where it popped up. */
const REST = 1;
/** Of a pickup's node: above the dragons' heads and the hero. */
const FOREMOST = 3;

export function showEffect(
  world: FightWorld,
  path: string,
  { x, y }: Point,
  active: boolean,
  life: number,
  attributes: Attributes,
): Promise<GameEffect> {
  const kept: Attributes = keepPlaces({ x, y, ...attributes });
  const isTooLate = deadlineFor(world, life);
  return spawnNode(world, path, (node) => {
    const parent = kept.parent ?? world.topUINode;
    if (!isValid(parent) || isTooLate()) return null;
    node.setAttribute({ scale: 1, angle: 0, opacity: 255, active, ...kept, parent });
    return begin(node, life);
  });
}

export function showDeath(world: FightWorld, life: number, attributes: Attributes): Promise<GameEffect> {
  if (!Manager.vo.switchVo.deadAnim) return nothing();
  const kept = keepPlaces(attributes);
  return spawnNode(world, DEATH, (node) => {
    node.setAttribute({ active: true, parent: world._entityNode, ...kept });
    const effect = begin(node, life);
    const skeleton = node.getComponentInChildren(Skeleton);
    skeleton?.setAnimation(0, skeleton.defaultAnimation, false);
    return effect;
  });
}

function begin(node: Node, life: number): GameEffect {
  const effect = enter(partOf<GameEffect>(node, 'GameEffect'));
  effect.deadTime = life;
  return effect;
}

export async function showFigure(
  world: FightWorld,
  path: string,
  { nodeAttr, spAttr, delayRemove }: FigureOptions,
): Promise<GameSkeleton> {
  const kept = keepPlaces({ ...nodeAttr });
  const isTooLate = deadlineFor(world, delayRemove);
  const figure = await Manager.loader.loadSpine(path, world.gameNode).catch((error) => {
    log.error(`${path} can't be shown`, error);
    return nothing<SkeletonData>();
  });
  return spawnNode(world, FIGURE, (node) => {
    const parent = kept.parent ?? world._topEffectNode;
    if (!isValid(parent) || isTooLate()) return null;
    const skeleton = partOf<GameSkeleton>(node, 'GameSkeleton');
    skeleton.setCompleteListener(null);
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
    skeleton.reset(figure);
    const fresh = { active: true, group: 'Game', x: 0, y: 0, scale: 1, angle: 0, opacity: 255 };
    node.setAttribute({ ...fresh, ...kept, parent });
    if (delayRemove) {
      engineTween(node)
        .stopLast()
        .delay(delayRemove)
        .to(FADE_SECONDS, { opacity: 0 })
        .call(() => NodePool.despawn(node.nodeItem))
        .start();
    }
    return skeleton;
  });
}

export function showHerald(
  world: FightWorld,
  path: string,
  place: Point,
  size: number,
  seconds: number,
): void {
  const { x, y } = place;
  void spawnNode(world, path, (node) => {
    const width = size + 20;
    const parent = world._botEffectNode;
    node.setAttribute({ parent, x, y, width, height: 0.6 * width, opacity: 0, scale: 1, active: true });
    tween(node)
      .to(0.2, { opacity: 255 })
      .delay(Math.max(seconds - 0.5, 0))
      .to(0.3, { opacity: 0 })
      .start();
    return begin(node, seconds);
  });
}

/** Pops up, waits, and falls to the ground beside where it was dropped. */
export function dropGoods(world: FightWorld, drop: Reward, place: Point, ground?: Point): void {
  const y = (ground ?? world.mainRole?.bodyPosition ?? place).y + 100;
  void createGoods(world, drop, place, (goods) => {
    const { node } = goods;
    // It flies to a hero who draws all to himself before it has fallen: he has to read it where it pops up.
    const isDrawn = goods.target.Picking === Number.POSITIVE_INFINITY;
    tween(node)
      .set({ active: true, scale: 0, opacity: 255, zIndex: isDrawn ? FOREMOST : 0 })
      .to(0.05, { scale: 1.5 })
      .delay(REST)
      .parallel(
        tween(node).to(0.3, { scale: 1 }),
        tween(node).to(0.6, { x: goods.findGround(y) }, { easing: 'sineOut' }),
        tween(node).by(0.2, { y: 80 }, { easing: 'sineOut' }).to(2, { y }, { easing: 'bounceOut' }),
      )
      .start();
    // Until it falls, the head of who dropped it would cover half of them.
    const words = node.getChildByPath('bg/msg');
    if (words && !isDrawn)
      tween(words).stopLast().set({ opacity: 0 }).delay(REST).to(FADE_SECONDS, { opacity: 255 }).start();
  });
}

export function showItemTips(world: FightWorld, currency: number, count: number, { x, y }: Point): void {
  void spawnNode(world, ITEM_TIPS, (node) => {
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

/** A result that never comes, as nothing is shown. */
function nothing<T>(): Promise<T> {
  return new Promise(() => {});
}
