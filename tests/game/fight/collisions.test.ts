/*
 * Checks which callbacks colliders cause when their shapes, groups and nodes overlap. Nodes built
 * by addCollider carry a ContactRecorder, which writes its callbacks as short sentences into a
 * shared list, and runCollisionPass empties that list, runs one pass of the collider manager by
 * hand and returns what was recorded. The manager remembers contacts between passes, so the same
 * pair is first reported as entering, then as staying and finally as leaving. The manager and the
 * scene are shared by the tests, which is why the scene is emptied before each one.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Component, component, director, Node, nodeGroups, Size, Vec2 } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { QuadTree } from '#game/util/collider-system/QuadTree';

const game = HeadlessGame.create();
const colliderWorld = FColliderManager.instance;
afterAll(() => game.end());

let recordedContacts: string[] = [];
// No frames run in these tests, so destroyed nodes are removed explicitly. The list is replaced
// last, so that anything recorded during the removal is dropped too.
beforeEach(() => {
  director.scene.destroyAllChildren();
  Node.removeDestroyedNodes();
  recordedContacts = [];
});

/**
 * Reports a contact from the point of view of its own node. A contact between two recorders
 * therefore gives two lines, for example "hero enters bullet" and "bullet enters hero".
 */
@component('ContactRecorder')
class ContactRecorder extends BaseEntity {
  onCollisionEnter(other: FCollider): void {
    recordedContacts.push(`${this.node.name} enters ${other.node.name}`);
  }

  onCollisionStay(other: FCollider): void {
    recordedContacts.push(`${this.node.name} stays ${other.node.name}`);
  }

  onCollisionExit(other: FCollider): void {
    recordedContacts.push(`${this.node.name} leaves ${other.node.name}`);
  }
}

type CreateCollider = (node: Node) => FCollider;
/**
 * The height defaults to the width: no argument gives a box of 20 by 20, and 400 gives a square of
 * 400 by 400.
 */
const createBoxColliderFactory =
  (width = 20, height = width): CreateCollider =>
  (node) => {
    const collider = node.addComponent(FBoxCollider);
    return collider.setAttribute({ size: new Size(width, height) });
  };
const createCircleColliderFactory =
  (radius: number): CreateCollider =>
  (node) =>
    node.addComponent(FCircleCollider).setAttribute({ radius });
const createPolygonColliderFactory =
  (...points: [number, number][]): CreateCollider =>
  (node) =>
    node.addComponent(FPolygonCollider).setAttribute({ points: points.map(([x, y]) => new Vec2(x, y)) });

/**
 * The group, position, recorder and collider are set before the node joins its parent, so that the
 * components become active on a node that is completely configured.
 */
function addCollider(
  name: string,
  createCollider: CreateCollider,
  x: number,
  y = 0,
  group = 'Role',
  parent = director.scene,
): FCollider {
  const node = new Node(name);
  node.group = group;
  node.setPosition(x, y);
  node.addComponent(ContactRecorder);
  const collider = createCollider(node);
  node.parent = parent;
  return collider;
}
const runCollisionPass = () => {
  // A new array is assigned instead of emptying the old one, so a result that a test still holds
  // from an earlier pass doesn't change.
  recordedContacts = [];
  colliderWorld.oneTest();
  return recordedContacts;
};

describe('the shapes of colliders', () => {
  // A concave shape with its tip at the top (0, 20) and a notch in its lower side that reaches up
  // to (0, -5).
  const arrow = createPolygonColliderFactory([-20, -20], [0, -5], [20, -20], [0, 20]);
  it.each<[string, CreateCollider, CreateCollider, number, boolean]>([
    [
      "don't touch if the distance between two circles equals the sum of their radii",
      createCircleColliderFactory(10),
      createCircleColliderFactory(10),
      20,
      false,
    ],
    [
      'touch if two circles overlap',
      createCircleColliderFactory(10),
      createCircleColliderFactory(10),
      19.9,
      true,
    ],
    [
      'touch if the edges of two boxes meet',
      createBoxColliderFactory(),
      createBoxColliderFactory(),
      20,
      true,
    ],
    [
      "don't touch if there is a gap between two boxes",
      createBoxColliderFactory(),
      createBoxColliderFactory(),
      20.1,
      false,
    ],
    [
      "don't touch if a circle only reaches the edge of a box",
      createCircleColliderFactory(10),
      createBoxColliderFactory(),
      20,
      false,
    ],
    [
      'touch if a circle is inside a box',
      createCircleColliderFactory(2),
      createBoxColliderFactory(),
      5,
      true,
    ],
    ["don't touch if a circle is in the notch of an arrow", createCircleColliderFactory(4), arrow, 0, false],
    ['touch if a box overlaps an arrow', createBoxColliderFactory(), arrow, 12, true],
  ])('%s', (_, first, second, distance, expected) => {
    // With a distance of 0, the first shape is moved down into the arrow's notch.
    addCollider('a', first, 400, distance === 0 ? 385 : 400);
    // In the notch case, the circle's centre is at (0, -15) relative to the arrow, which is 8 away
    // from the notch's edges. With a radius of 4 it touches nothing, but it would if the notch
    // were treated as filled.
    addCollider('b', second, 400 + distance, 400, 'Bullet');
    expect(runCollisionPass().length > 0).toBe(expected);
  });

  // The parent turns the box of 20 by 20 into a diamond whose corners are about 14.1 away from its
  // centre. The small box, with an edge length of 1, is then used to probe it at two places.
  it('follow the rotation and scale of their nodes and parent nodes', () => {
    const parent = director.scene.addChild(new Node());
    parent.angle = 45;
    parent.setPosition(400, 400);
    addCollider('turned', createBoxColliderFactory(), 0, 0, 'Role', parent);
    // An offset of (13, 13) is within the diamond's bounding rectangle but outside the diamond
    // itself, so a check of bounding rectangles alone would wrongly find a contact here.
    const other = addCollider('b', createBoxColliderFactory(1), 413, 413, 'Bullet');
    expect(runCollisionPass()).toEqual([]);
    // At an offset of (13, 0), the small box begins at 12.5. It touches the diamond's corner at
    // 14.1, whereas an unturned box would end at 10.
    other.node.setPosition(413, 400);
    expect(runCollisionPass()).toHaveLength(2);
  });
});

it('both colliders are notified of a contact once per pass, no matter how many quadtree leaves they share', () => {
  // A leaf holds at most 10 colliders, so this diagonal row of 40 makes the tree split, and the
  // two big boxes in its middle belong to several leaves. The crowd can add contacts of its own,
  // so the checks below look only at lines about the bullet.
  for (let i = 0; i < 40; i++) addCollider('crowd', createBoxColliderFactory(), 18 * i, 30 * i, 'Goods');
  addCollider('hero', createBoxColliderFactory(400), 375, 667);
  const bullet = addCollider('bullet', createBoxColliderFactory(300), 375, 667, 'Bullet');
  expect(runCollisionPass()).toEqual(expect.arrayContaining(['hero enters bullet', 'bullet enters hero']));
  expect(runCollisionPass().filter((line) => line.includes('bullet'))).toEqual([
    'bullet stays hero',
    'hero stays bullet',
  ]);
  // The hero's box ends at x = 575, so this ends the contact by distance alone, while both
  // colliders stay active.
  bullet.node.x = 5000;
  expect(runCollisionPass().filter((line) => line.includes('bullet'))).toEqual([
    'bullet leaves hero',
    'hero leaves bullet',
  ]);
});

it('two groups collide if the matrix allows it in either direction, but colliders on the same node never do', () => {
  addCollider('a', createBoxColliderFactory(), 0, 0, 'Role');
  // The second collider on this node overlaps the first one, so the empty result below covers both
  // rules: the groups don't collide yet, and neither do colliders of the same node.
  addCollider('b', createBoxColliderFactory(), 0, 0, 'Monsetr').node.addComponent(FBoxCollider);
  expect(runCollisionPass()).toEqual([]);
  // 3 and 4 are the positions of the two groups in the matrix. Each direction is enabled alone,
  // because one entry must be enough.
  for (const [row, column] of [
    [3, 4],
    [4, 3],
  ]) {
    nodeGroups.collisionMatrix[row][column] = true;
    expect(runCollisionPass().length).toBeGreaterThan(0);
    nodeGroups.collisionMatrix[row][column] = false;
    // Disabling the entry ends the contacts in the next pass, which also restores the starting
    // point for the other direction. A set is compared because node b has two colliders and can
    // cause the same line twice.
    expect(new Set(runCollisionPass())).toEqual(new Set(['a leaves b', 'b leaves a']));
  }
});

it('a contact ends when a collider or its node is deactivated, and starts again when the collider is reactivated', () => {
  const hero = addCollider('hero', createBoxColliderFactory(), 0);
  const bullet = addCollider('bullet', createBoxColliderFactory(), 0, 0, 'Bullet');
  runCollisionPass();
  // Deactivating a collider is noticed by the next pass, which reports the end of the contact to
  // both sides.
  bullet.setActive(false);
  expect(runCollisionPass()).toEqual(['hero leaves bullet', 'bullet leaves hero']);
  bullet.setActive(true);
  expect(runCollisionPass()).toHaveLength(2);
  recordedContacts = [];
  // Deactivating the node reports the end at once. The list is therefore cleared by hand and read
  // without running a pass.
  hero.node.active = false;
  expect(recordedContacts).toEqual(['hero leaves bullet', 'bullet leaves hero']);
  hero.node.active = true;
  expect(runCollisionPass()).toEqual([]);
  // Reactivating the node alone doesn't bring the collider back, as the empty pass above shows. It
  // must be activated explicitly before contacts start again.
  hero.setActive();
  expect(runCollisionPass()).toEqual(['hero enters bullet', 'bullet enters hero']);
});

it("a collider that is deactivated in a callback has no further contacts, and an error in the callback doesn't affect others", () => {
  // The names give the order in which the contacts are handled, not the order of creation: the
  // collider that was added later has its turn first.
  addCollider('second', createBoxColliderFactory(), 0);
  addCollider('first', createBoxColliderFactory(), 0);
  const bullet = addCollider('bullet', createBoxColliderFactory(), 0, 0, 'Bullet');
  const recorder = bullet.node.getComponent(ContactRecorder)!;
  // This replaces the recorder's method on one instance, so the bullet's own entry isn't recorded.
  // Deactivating the node inside the callback immediately reports the end to both sides, and
  // "second" is never notified because the bullet is already inactive.
  recorder.onCollisionEnter = () => {
    bullet.node.active = false;
    throw new Error('on purpose');
  };
  game.expectError('on purpose');
  expect(runCollisionPass()).toEqual(['first enters bullet', 'bullet leaves first', 'first leaves bullet']);
});

it('a collider can report its contacts to an entity on another node', () => {
  const dragon = new Node('dragon');
  const entity = dragon.addComponent(ContactRecorder);
  const joint = dragon.addChild(new Node('joint'));
  const collider = joint.addComponent(FCircleCollider);
  // Contacts of the joint's collider go to the entity on the dragon's node. The recorder uses the
  // name of its own node, so the line says "dragon" and not "joint".
  collider.listenCom = dragon;
  joint.group = 'Monsetr';
  dragon.parent = director.scene;
  addCollider('bullet', createBoxColliderFactory(), 0, 0, 'Bullet');
  expect(runCollisionPass()).toContain('dragon enters bullet');
  expect([entity.collider, entity.colliders]).toEqual([collider, [collider]]);
});

it('if a node has no entity, its other components are notified of contacts', () => {
  addCollider('ball', createBoxColliderFactory(), 0);
  const nodeWithoutEntity = new Node('plain');
  nodeWithoutEntity.group = 'Neutrality';
  nodeWithoutEntity.addComponent(FBoxCollider);
  const onContact = vi.fn();
  // A plain component with a mock as its callback stands in for a component that isn't an entity.
  nodeWithoutEntity.addComponent(Component).setAttribute({ onCollisionEnter: onContact });
  nodeWithoutEntity.parent = director.scene;
  runCollisionPass();
  expect(onContact).toHaveBeenCalledOnce();
});

it('a quadtree leaf with too many colliders is split into quarters, and a collider belongs to each quarter that it touches', () => {
  const { width, height } = colliderWorld.treeRect;
  const tree = new QuadTree();
  tree.clear(colliderWorld.treeRect);
  const getLeafSizes = () => tree.getAllNeedTestColliders().map(({ length }) => length);
  const addToTree = (name: string, x: number, y: number) => {
    const collider = addCollider(name, createBoxColliderFactory(), x, y);
    // No pass runs here that would bring the shape up to date, so this must happen before the tree
    // sorts the collider in by its position.
    collider.updateShape();
    tree.insert(collider);
  };
  addToTree('middle', width / 2, height / 2);
  for (let i = 0; i < 6; i++) addToTree('lower left', 50, 50);
  for (let i = 0; i < 3; i++) addToTree('upper right', width - 50, height - 50);
  expect(getLeafSizes()).toEqual([10]);
  addToTree('upper right', width - 50, height - 50);
  // The eleventh collider exceeds the limit of 10 and causes the split. The one in the middle
  // touches all four quarters and is counted in each: 1, 6 + 1, 1 and 4 + 1.
  expect(getLeafSizes()).toEqual([1, 7, 1, 5]);
});

it('a cleared quadtree no longer refers to the colliders of a finished fight', () => {
  // Eleven colliders force a split, so the tree has child nodes as well as colliders to let go of.
  for (let i = 0; i < 11; i++) addCollider('monster', createBoxColliderFactory(), 50, 50);
  addCollider('bullet', createBoxColliderFactory(), 50, 50, 'Bullet');
  runCollisionPass();
  colliderWorld.clearMgr();
  // The comparison is by structure, so any child node or collider that is left in the tree makes
  // it fail.
  expect(colliderWorld).toHaveProperty('quadTree', new QuadTree());
});

it('debug outlines are drawn while the outlines of colliders or of quadtree leaves are enabled', () => {
  const findDebugDrawing = () => director.scene.getChildByName('FCOLLISION_MANAGER_DEBUG_DRAW');
  addCollider('hero', createBoxColliderFactory(), 0);
  colliderWorld.enableDebugDraw = colliderWorld.enableQuadTreeDraw = true;
  runCollisionPass();
  colliderWorld.enableDebugDraw = false;
  runCollisionPass();
  expect(findDebugDrawing()?.active).toBe(true);
  colliderWorld.enableQuadTreeDraw = false;
  runCollisionPass();
  // The drawing counts as gone whether its node has already left the scene or is only marked as
  // destroyed.
  expect(findDebugDrawing()?.isValid ?? false).toBe(false);
});
