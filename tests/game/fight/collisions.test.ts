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

let heard: string[] = [];
beforeEach(() => {
  director.scene.destroyAllChildren();
  Node.removeDestroyed();
  heard = [];
});

@component('Hearer')
class Hearer extends BaseEntity {
  onCollisionEnter(other: FCollider): void {
    heard.push(`${this.node.name} enters ${other.node.name}`);
  }

  onCollisionStay(other: FCollider): void {
    heard.push(`${this.node.name} stays ${other.node.name}`);
  }

  onCollisionExit(other: FCollider): void {
    heard.push(`${this.node.name} leaves ${other.node.name}`);
  }
}

type Make = (node: Node) => FCollider;
const box =
  (width = 20, height = width): Make =>
  (node) => {
    const collider = node.addComponent(FBoxCollider);
    return collider.setAttribute({ size: new Size(width, height) });
  };
const circle =
  (radius: number): Make =>
  (node) =>
    node.addComponent(FCircleCollider).setAttribute({ radius });
const polygon =
  (...points: [number, number][]): Make =>
  (node) =>
    node.addComponent(FPolygonCollider).setAttribute({ points: points.map(([x, y]) => new Vec2(x, y)) });

function put(name: string, make: Make, x: number, y = 0, group = 'Role', parent = director.scene): FCollider {
  const node = new Node(name);
  node.group = group;
  node.setPosition(x, y);
  node.addComponent(Hearer);
  const collider = make(node);
  node.parent = parent;
  return collider;
}
const pass = () => {
  heard = [];
  world.oneTest();
  return heard;
};

describe('shapes touch', () => {
  const arrow = polygon([-20, -20], [0, -5], [20, -20], [0, 20]);
  it.each<[string, Make, Make, number, boolean]>([
    ['circles at the sum of their radii', circle(10), circle(10), 20, false],
    ['circles that overlap', circle(10), circle(10), 19.9, true],
    ['boxes whose edges meet', box(), box(), 20, true],
    ['boxes with a gap', box(), box(), 20.1, false],
    ['a circle and a box that it only meets', circle(10), box(), 20, false],
    ['a circle within a box', circle(2), box(), 5, true],
    ['a circle in the notch of an arrow', circle(4), arrow, 0, false],
    ['a box and an arrow', box(), arrow, 12, true],
  ])('%s', (_, first, second, distance, expected) => {
    // The notch is below the arrow's middle.
    put('a', first, 400, distance === 0 ? 385 : 400);
    put('b', second, 400 + distance, 400, 'Bullet');
    expect(pass().length > 0).toBe(expected);
  });

  it('as their node and its parents are turned and scaled', () => {
    const parent = director.scene.addChild(new Node());
    parent.angle = 45;
    parent.setPosition(400, 400);
    put('turned', box(), 0, 0, 'Role', parent);
    const other = put('b', box(1), 413, 413, 'Bullet');
    expect(pass()).toEqual([]);
    other.node.setPosition(413, 400);
    expect(pass()).toHaveLength(2);
  });
});

it('both sides hear of a contact: once a pass, however many leaves they share', () => {
  for (let i = 0; i < 40; i++) put('crowd', box(), 18 * i, 30 * i, 'Goods');
  put('hero', box(400), 375, 667);
  const shot = put('shot', box(300), 375, 667, 'Bullet');
  expect(pass()).toEqual(expect.arrayContaining(['hero enters shot', 'shot enters hero']));
  expect(pass().filter((line) => line.includes('shot'))).toEqual(['shot stays hero', 'hero stays shot']);
  shot.node.x = 5000;
  expect(pass().filter((line) => line.includes('shot'))).toEqual(['shot leaves hero', 'hero leaves shot']);
});

it('groups meet when either of the two allows it, and never on one node', () => {
  put('a', box(), 0, 0, 'Role');
  put('b', box(), 0, 0, 'Monsetr').node.addComponent(FBoxCollider);
  expect(pass()).toEqual([]);
  for (const [row, column] of [
    [3, 4],
    [4, 3],
  ]) {
    groups.matrix[row][column] = true;
    expect(pass().length).toBeGreaterThan(0);
    groups.matrix[row][column] = false;
    expect(new Set(pass())).toEqual(new Set(['a leaves b', 'b leaves a']));
  }
});

it('who is switched off or gone is left at once, and met anew when it comes back', () => {
  const hero = put('hero', box(), 0);
  const shot = put('shot', box(), 0, 0, 'Bullet');
  pass();
  shot.setActive(false);
  expect(pass()).toEqual(['hero leaves shot', 'shot leaves hero']);
  shot.setActive(true);
  expect(pass()).toHaveLength(2);
  heard = [];
  hero.node.active = false;
  expect(heard).toEqual(['hero leaves shot', 'shot leaves hero']);
  hero.node.active = true;
  expect(pass()).toEqual([]);
  hero.setActive();
  expect(pass()).toEqual(['hero enters shot', 'shot enters hero']);
});

it('what leaves in a callback meets nobody else, and what fails there stops nobody', () => {
  put('second', box(), 0);
  put('first', box(), 0);
  const shot = put('shot', box(), 0, 0, 'Bullet');
  const hearer = shot.node.getComponent(Hearer)!;
  hearer.onCollisionEnter = () => {
    shot.node.active = false;
    throw new Error('on purpose');
  };
  stage.expectError('on purpose');
  expect(pass()).toEqual(['first enters shot', 'shot leaves first', 'first leaves shot']);
});

it('a collider may report to an entity elsewhere', () => {
  const dragon = new Node('dragon');
  const entity = dragon.addComponent(Hearer);
  const joint = dragon.addChild(new Node('joint'));
  const collider = joint.addComponent(FCircleCollider);
  collider.listenCom = dragon;
  joint.group = 'Monsetr';
  dragon.parent = director.scene;
  put('shot', box(), 0, 0, 'Bullet');
  expect(pass()).toContain('dragon enters shot');
  expect([entity.collider, entity.colliders]).toEqual([collider, [collider]]);
});

it('without an entity, the components of the node hear of it', () => {
  put('ball', box(), 0);
  const plain = new Node('plain');
  plain.group = 'Neutrality';
  plain.addComponent(FBoxCollider);
  const met = vi.fn();
  plain.addComponent(Component).setAttribute({ onCollisionEnter: met });
  plain.parent = director.scene;
  pass();
  expect(met).toHaveBeenCalledOnce();
});

it('a crowded leaf is cut into quarters, and who reaches into several stands in each', () => {
  const { width, height } = world.treeRect;
  const tree = new QuadTree();
  tree.clear(world.treeRect);
  const countEach = () => tree.getAllNeedTestColliders().map(({ length }) => length);
  const add = (name: string, x: number, y: number) => {
    const collider = put(name, box(), x, y);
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

it('outlines of colliders and leaves are drawn for as long as one of them is asked for', () => {
  const drawing = () => director.scene.getChildByName('FCOLLISION_MANAGER_DEBUG_DRAW');
  put('hero', box(), 0);
  world.enableDebugDraw = world.enableQuadTreeDraw = true;
  pass();
  world.enableDebugDraw = false;
  pass();
  expect(drawing()?.active).toBe(true);
  world.enableQuadTreeDraw = false;
  pass();
  expect(drawing()?.isValid ?? false).toBe(false);
});
