import { type Component, findClass, isValid, log, type Node, type Point, Tween } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { NodePool } from '#game/module/pool/NodePool';
import { copyWithClonedVectors } from '#game/util/copyWithClonedVectors';
import type { Reward } from '#game/vo/Reward';
import type { BulletBase } from '../Bullet/BulletBase';
import type { BulletVo } from '../Bullet/BulletVo';
import type { BaseEntity } from '../entity/BaseEntity';
import type { Goods } from '../entity/Goods';
import type { OrganismBase } from '../entity/OrganismBase';
import type { Pet } from '../entity/Pet';
import type { HealthDisplay } from '../ui/HealthDisplay';
import { CompManager } from '../util/CompManager';
import { mgr } from './currentWorld';
import type { FightWorld, NodeAttributes } from './FightWorld';

/**
 * Takes a node from the pool and prepares it for this world with `setUp`, which returns null if the node is no longer
 * needed.
 *
 * If the node can't be loaded or isn't needed, or if the world has ended in the meantime, the node returns to the pool
 * and the promise stays pending. `onMissing` is called if this world has to continue without the node.
 *
 * Components are found by class name. Importing their classes would create circular imports, because all of them depend
 * on the world.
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
      let component: T | null = null;
      try {
        component = node && mgr === world ? setUp(node) : null;
      } catch (error) {
        log.report(`Failed to spawn ${path}`, error);
      }
      if (component) return resolve(component);
      NodePool.despawn(item);
      if (mgr === world) onMissing?.();
    });
  });
}

/** Returns the component with this class name, or throws if the prefab has none. */
export function requireComponent<T extends Component>(node: Node, name: string): T {
  const component = node.getComponent(name);
  if (!component) throw new Error(`The prefab's root has no component ${name}`);
  return component as T;
}

export function spawnBullet(
  world: FightWorld,
  path: string,
  bulletVo: BulletVo,
  attributes: NodeAttributes,
): Promise<BulletBase> {
  const nodeAttributes = copyWithClonedVectors(attributes);
  return spawnNode(world, path, (node) => {
    const bullet = requireComponent<BulletBase>(node, 'BulletBase');
    const { belongSkill } = bulletVo;
    const { OnBullet } = GameSeting.Release;
    Tween.stopTweensOf(node);
    node.setAttribute({
      parent: belongSkill.showTier ?? world._bulletNode,
      opacity: 255,
      position: bulletVo.startPos,
      scale: bulletVo.scale,
    });
    bullet.setBulletVo(bulletVo);
    node.setAttribute({ ...nodeAttributes, opacity: nodeAttributes.opacity || 255 });
    bullet.init();
    bullet.collider?.setActive((nodeAttributes.active as boolean | undefined) ?? true);
    world.bulletList.add(bullet);
    CompManager.Instance.registerComp(bullet);
    belongSkill.checkSubSkill(OnBullet, { pos: bullet.position.clone(), start: bullet });
    belongSkill.excuteBuffToEnemy(bullet, OnBullet);
    return bullet;
  });
}

/** Creates a life bar or label that follows the entity, unless the entity is removed before the node has loaded. */
export function createHealthDisplay<T extends HealthDisplay>(
  world: FightWorld,
  entity: OrganismBase,
  className: string,
  attributes: NodeAttributes,
): Promise<T> {
  const { ID } = entity;
  return spawnNode(world, `ui/fight/${className}`, (node) => {
    if (entity.ID !== ID || !entity.isActive) return null;
    node.parent = world.LifeBarUI;
    const component = requireComponent<T>(node, className);
    component.set(entity);
    node.setAttribute({ scale: 1, angle: 0, ...attributes });
    return component;
  });
}

export function createPet<T extends Pet>(
  world: FightWorld,
  roleId: number,
  type: (new () => T) | undefined,
  attributes: NodeAttributes = {},
  onCreated?: (pet: T) => void,
): Promise<T> {
  const nodeAttributes = copyWithClonedVectors(attributes);
  return spawnNode(world, 'entity/fight/Pet', (node) => {
    const hero = world.mainRole;
    if (!hero || !isValid(hero)) return null;
    const pet = ensureComponentOfType(node, 'Pet', type);
    node.setAttribute({ parent: world._entityNode, x: 0, y: 0, ...nodeAttributes });
    pet.init();
    pet.setPet(roleId, hero);
    onCreated?.(pet);
    world.elementMap.set(pet.ID, pet);
    CompManager.Instance.registerComp(pet);
    return pet;
  });
}

/** The original component classes of nodes whose component has been replaced. */
const originalComponentClassByNode = new WeakMap<Node, new () => Component>();

/**
 * Ensures that the node's component has the given class, because a pooled node may still have a different one. Without
 * `type`, the prefab's original class is restored.
 */
export function ensureComponentOfType<T extends Component>(
  node: Node,
  className: string,
  type?: new () => T,
): T {
  const component = node.getComponent(className);
  const currentClass = component?.constructor as (new () => T) | undefined;
  const wantedClass =
    type ??
    (originalComponentClassByNode.get(node) as typeof type) ??
    currentClass ??
    findClass<T>(className)!;
  if (currentClass === wantedClass) return component as T;
  if (currentClass && !originalComponentClassByNode.has(node))
    originalComponentClassByNode.set(node, currentClass);
  component?.destroy();
  return node.addComponent(wantedClass);
}

/** Creates a pickup. `onCreated` is called before the pickup becomes visible. */
export function createGoods(
  world: FightWorld,
  drop: Reward,
  { x, y }: Point,
  onCreated?: (goods: Goods) => void,
): Promise<Goods> {
  return spawnNode(world, 'entity/fight/Goods', (node) => {
    const goods = requireComponent<Goods>(node, 'Goods');
    goods.data = drop;
    node.parent = world._topEffectNode;
    node.setPosition(x, y);
    initAndRegisterEntity(goods);
    onCreated?.(goods);
    return goods;
  });
}

/** Initialises the entity and registers it, so that the world updates it every frame. */
export function initAndRegisterEntity<T extends BaseEntity>(entity: T): T {
  entity.init();
  CompManager.Instance.registerComp(entity);
  return entity;
}
