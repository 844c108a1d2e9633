import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Component, component, director, groups, Node, Size, Vec2 } from '#engine';
import { Stage } from '#engine/headless/stage';
import { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { QuadTree } from '#game/util/collider-system/QuadTree';

const stage = Stage.create();
const world = FColliderManager.instance;
afterAll(() => stage.end());

let contacts: string[] = [];
beforeEach(() => {
  director.scene.destroyAllChildren();
  Node.removeDestroyed();
  contacts = [];
});

@component('Hearer')
class Hearer extends BaseEntity {
  onCollisionEnter(other: FCollider): void {
    contacts.push(`${this.node.name} enters ${other.node.name}`);
  }

  onCollisionStay(other: FCollider): void {
    contacts.push(`${this.node.name} stays ${other.node.name}`);
  }

  onCollisionExit(other: FCollider): void {
    contacts.push(`${this.node.name} leaves ${other.node.name}`);
  }
}

type CreateCollider = (node: Node) => FCollider;
const box =
  (width = 20, height = width): CreateCollider =>
  (node) => {
    const collider = node.addComponent(FBoxCollider);
    return collider.setAttribute({ size: new Size(width, height) });
  };
const createCircle =
  (radius: number): CreateCollider =>
  (node) =>
    node.addComponent(FCircleCollider).setAttribute({ radius });
const polygon =
  (...points: [number, number][]): CreateCollider =>
  (node) =>
    node.addComponent(FPolygonCollider).setAttribute({ points: points.map(([x, y]) => new Vec2(x, y)) });

function addCollider(
  name: string,
  make: CreateCollider,
  x: number,
  y = 0,
  group = 'Role',
  parent = director.scene,
): FCollider {
  const node = new Node(name);
  node.group = group;
  node.setPosition(x, y);
  node.addComponent(Hearer);
  const collider = make(node);
  node.parent = parent;
  return collider;
}
const pass = () => {
  contacts = [];
  world.oneTest();
  return contacts;
};

describe('shapes', () => {
  const arrow = polygon([-20, -20], [0, -5], [20, -20], [0, 20]);
  it.each<[string, CreateCollider, CreateCollider, number, boolean]>([
    [
      "don't touch if they are circles at the sum of their radii",
      createCircle(10),
      createCircle(10),
      20,
      false,
    ],
    ['touch if they are circles that overlap', createCircle(10), createCircle(10), 19.9, true],
    ['touch if they are boxes whose edges meet', box(), box(), 20, true],
    ["don't touch if they are boxes with a gap", box(), box(), 20.1, false],
    ["don't touch if a circle and a box only meet", createCircle(10), box(), 20, false],
    ['touch if a circle is inside a box', createCircle(2), box(), 5, true],
    ["don't touch if a circle is in the notch of an arrow", createCircle(4), arrow, 0, false],
    ['touch if a box overlaps an arrow', box(), arrow, 12, true],
  ])('%s', (_, first, second, distance, expected) => {
    // The notch is below the middle of the arrow.
    addCollider('a', first, 400, distance === 0 ? 385 : 400);
    addCollider('b', second, 400 + distance, 400, 'Bullet');
    expect(pass().length > 0).toBe(expected);
  });

  it('follow the rotation and scale of their node and its parents', () => {
    const parent = director.scene.addChild(new Node());
    parent.angle = 45;
    parent.setPosition(400, 400);
    addCollider('turned', box(), 0, 0, 'Role', parent);
    const other = addCollider('b', box(1), 413, 413, 'Bullet');
    expect(pass()).toEqual([]);
    other.node.setPosition(413, 400);
    expect(pass()).toHaveLength(2);
  });
});

it('both sides are notified of a contact once per pass, no matter how many leaves of the quadtree they share', () => {
  for (let i = 0; i < 40; i++) addCollider('crowd', box(), 18 * i, 30 * i, 'Goods');
  addCollider('hero', box(400), 375, 667);
  const shot = addCollider('shot', box(300), 375, 667, 'Bullet');
  expect(pass()).toEqual(expect.arrayContaining(['hero enters shot', 'shot enters hero']));
  expect(pass().filter((line) => line.includes('shot'))).toEqual(['shot stays hero', 'hero stays shot']);
  shot.node.x = 5000;
  expect(pass().filter((line) => line.includes('shot'))).toEqual(['shot leaves hero', 'hero leaves shot']);
});

it('groups collide if either of them allows it, but never on the same node', () => {
  addCollider('a', box(), 0, 0, 'Role');
  addCollider('b', box(), 0, 0, 'Monsetr').node.addComponent(FBoxCollider);
  expect(pass()).toEqual([]);
  for (const [row, column] of [
    [3, 4],
    [4, 3],
  ]) {
    groups.collisionMatrix[row][column] = true;
    expect(pass().length).toBeGreaterThan(0);
    groups.collisionMatrix[row][column] = false;
    expect(new Set(pass())).toEqual(new Set(['a leaves b', 'b leaves a']));
  }
});

it('a contact ends when a collider or its node is deactivated, and starts again when the collider returns', () => {
  const hero = addCollider('hero', box(), 0);
  const shot = addCollider('shot', box(), 0, 0, 'Bullet');
  pass();
  shot.setActive(false);
  expect(pass()).toEqual(['hero leaves shot', 'shot leaves hero']);
  shot.setActive(true);
  expect(pass()).toHaveLength(2);
  contacts = [];
  hero.node.active = false;
  expect(contacts).toEqual(['hero leaves shot', 'shot leaves hero']);
  hero.node.active = true;
  expect(pass()).toEqual([]);
  hero.setActive();
  expect(pass()).toEqual(['hero enters shot', 'shot enters hero']);
});

it("a collider that is deactivated in a callback has no further contacts, and an error there doesn't affect others", () => {
  addCollider('second', box(), 0);
  addCollider('first', box(), 0);
  const shot = addCollider('shot', box(), 0, 0, 'Bullet');
  const hearer = shot.node.getComponent(Hearer)!;
  hearer.onCollisionEnter = () => {
    shot.node.active = false;
    throw new Error('on purpose');
  };
  stage.expectError('on purpose');
  expect(pass()).toEqual(['first enters shot', 'shot leaves first', 'first leaves shot']);
});

it('a collider can report its contacts to an entity on another node', () => {
  const dragon = new Node('dragon');
  const entity = dragon.addComponent(Hearer);
  const joint = dragon.addChild(new Node('joint'));
  const collider = joint.addComponent(FCircleCollider);
  collider.listenCom = dragon;
  joint.group = 'Monsetr';
  dragon.parent = director.scene;
  addCollider('shot', box(), 0, 0, 'Bullet');
  expect(pass()).toContain('dragon enters shot');
  expect([entity.collider, entity.colliders]).toEqual([collider, [collider]]);
});

it('if a node has no entity, its components are notified of contacts', () => {
  addCollider('ball', box(), 0);
  const plain = new Node('plain');
  plain.group = 'Neutrality';
  plain.addComponent(FBoxCollider);
  const met = vi.fn();
  plain.addComponent(Component).setAttribute({ onCollisionEnter: met });
  plain.parent = director.scene;
  pass();
  expect(met).toHaveBeenCalledOnce();
});

it('a crowded leaf of the quadtree is split into quarters, and a collider belongs to each one that it reaches', () => {
  const { width, height } = world.treeRect;
  const tree = new QuadTree();
  tree.clear(world.treeRect);
  const countEach = () => tree.getAllNeedTestColliders().map(({ length }) => length);
  const add = (name: string, x: number, y: number) => {
    const collider = addCollider(name, box(), x, y);
    collider.updateShape();
    tree.insert(collider);
  };
  add('middle', width / 2, height / 2);
  for (let i = 0; i < 6; i++) add('lower left', 50, 50);
  for (let i = 0; i < 3; i++) add('upper right', width - 50, height - 50);
  expect(countEach()).toEqual([10]);
  add('upper right', width - 50, height - 50);
  expect(countEach()).toEqual([1, 7, 1, 5]);
});

it('debug outlines are drawn as long as those of colliders or those of leaves are enabled', () => {
  const drawing = () => director.scene.getChildByName('FCOLLISION_MANAGER_DEBUG_DRAW');
  addCollider('hero', box(), 0);
  world.enableDebugDraw = world.enableQuadTreeDraw = true;
  pass();
  world.enableDebugDraw = false;
  pass();
  expect(drawing()?.active).toBe(true);
  world.enableQuadTreeDraw = false;
  pass();
  expect(drawing()?.isValid ?? false).toBe(false);
});
