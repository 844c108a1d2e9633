import { type Component, classByName, isValid, log, type Node, type Point, Tween } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { keepPlaces } from '#game/module/alert/keepPlaces';
import { NodePool } from '#game/module/pool/NodePool';
import type { Reward } from '#game/vo/Reward';
import type { BulletBase } from '../Bullet/BulletBase';
import type { BulletVo } from '../Bullet/BulletVo';
import type { BaseEntity } from '../entity/BaseEntity';
import type { Goods } from '../entity/Goods';
import type { OrganismBase } from '../entity/OrganismBase';
import type { Pet } from '../entity/Pet';
import type { LifeBar } from '../ui/LifeBar';
import type { LifeLabel } from '../ui/LifeLabel';
import { CompManager } from '../util/CompManager';
import { mgr } from './current';
import type { Attributes, FightWorld } from './FightWorld';

/**
 * A pooled node made ready for this world. What comes when the world has ended, fails, or isn't wanted any more (null)
 * goes back to the pool, and the promise stays open; `onMissing` hears of what this world goes without. Classes are named, not imported: all of them stand upon the world.
 */
export function spawnNode<T>(
  world: FightWorld,
  path: string,
  setUp: (node: Node) => T | null,
  onMissing?: () => void,
): Promise<T> {
  return new Promise((resolve) => {
    const item = NodePool.spawn(path);
    item.setNodeAssetFinishCall((node) => {
      let part: T | null = null;
      try {
        part = node && mgr === world ? setUp(node) : null;
      } catch (error) {
        log.report(`${path} can't join the fight`, error);
      }
      if (part) return resolve(part);
      NodePool.despawn(item);
      if (mgr === world) onMissing?.();
    });
  });
}

/** The node's component of that name; a prefab without one is refused. */
export function partOf<T extends Component>(node: Node, name: string): T {
  const part = node.getComponent(name);
  if (!part) throw new Error(`There is no ${name} on its root`);
  return part as T;
}

export function spawnBullet(
  world: FightWorld,
  path: string,
  shot: BulletVo,
  attributes: Attributes,
): Promise<BulletBase> {
  const kept = keepPlaces(attributes);
  return spawnNode(world, path, (node) => {
    const bullet = partOf<BulletBase>(node, 'BulletBase');
    const { belongSkill } = shot;
    const { OnBullet } = GameSeting.Release;
    Tween.stopAllByTarget(node);
    node.setAttribute({
      parent: belongSkill.showTier ?? world._bulletNode,
      opacity: 255,
      position: shot.startPos,
      scale: shot.scale,
    });
    bullet.setBulletVo(shot);
    node.setAttribute({ ...kept, opacity: kept.opacity || 255 });
    bullet.init();
    bullet.collider?.setActive((kept.active as boolean | undefined) ?? true);
    world.bulletList.add(bullet);
    CompManager.Instance.registerComp(bullet);
    belongSkill.checkSubSkill(OnBullet, { pos: bullet.position.clone(), start: bullet });
    belongSkill.excuteBuffToEnemy(bullet, OnBullet);
    return bullet;
  });
}

export const createLifeBar = (
  world: FightWorld,
  entity: OrganismBase,
  attributes: Attributes = {},
): Promise<LifeBar> => accompany(world, entity, 'LifeBar', attributes);

export const createLifeLabel = (
  world: FightWorld,
  entity: OrganismBase,
  attributes: Attributes = {},
): Promise<LifeLabel> => accompany(world, entity, 'LifeLabel', attributes);

/** What follows the entity, unless its life has ended before that comes. */
function accompany<T extends Component & { set(entity: OrganismBase): unknown }>(
  world: FightWorld,
  entity: OrganismBase,
  kind: string,
  attributes: Attributes,
): Promise<T> {
  const { ID } = entity;
  return spawnNode(world, `ui/fight/${kind}`, (node) => {
    if (entity.ID !== ID || !entity.isActive) return null;
    node.parent = world.LifeBarUI;
    const part = partOf<T>(node, kind);
    part.set(entity);
    node.setAttribute({ scale: 1, angle: 0, ...attributes });
    return part;
  });
}

export function createPet<T extends Pet>(
  world: FightWorld,
  roleId: number,
  type: (new () => T) | undefined,
  attributes: Attributes = {},
  begin?: (pet: T) => void,
): Promise<T> {
  const kept = keepPlaces(attributes);
  return spawnNode(world, 'entity/fight/Pet', (node) => {
    const hero = world.mainRole;
    if (!hero || !isValid(hero)) return null;
    const pet = replacePart(node, 'Pet', type);
    node.setAttribute({ parent: world._entityNode, x: 0, y: 0, ...kept });
    pet.init();
    pet.setPet(roleId, hero);
    begin?.(pet);
    world.elementMap.set(pet.ID, pet);
    CompManager.Instance.registerComp(pet);
    return pet;
  });
}

/** The classes that prefabs brought, of nodes that got another one. */
const ownClasses = new WeakMap<Node, new () => Component>();

/** Pooled nodes may still carry another class of the same kind; without one, the prefab's own is wanted. */
export function replacePart<T extends Component>(node: Node, kind: string, type?: new () => T): T {
  const part = node.getComponent(kind);
  const worn = part?.constructor as (new () => T) | undefined;
  const wanted = type ?? (ownClasses.get(node) as typeof type) ?? worn ?? classByName<T>(kind)!;
  if (worn === wanted) return part as T;
  if (worn && !ownClasses.has(node)) ownClasses.set(node, worn);
  part?.destroy();
  return node.addComponent(wanted);
}

/** `begin` sees it before it is shown. */
export function createGoods(
  world: FightWorld,
  drop: Reward,
  { x, y }: Point,
  begin?: (goods: Goods) => void,
): Promise<Goods> {
  return spawnNode(world, 'entity/fight/Goods', (node) => {
    const goods = partOf<Goods>(node, 'Goods');
    goods.data = drop;
    node.parent = world._topEffectNode;
    node.setPosition(x, y);
    enter(goods);
    begin?.(goods);
    return goods;
  });
}

/** Begins the entity's life among those that the world updates. */
export function enter<T extends BaseEntity>(entity: T): T {
  entity.init();
  CompManager.Instance.registerComp(entity);
  return entity;
}
