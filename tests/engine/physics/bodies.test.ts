/*
 * Runs the engine without a display and checks how bodies, colliders, contacts and rays behave as
 * simulated time passes. The helpers put balls and walls into the current scene, runSeconds
 * advances the game, and the tests then compare node positions with values worked out by hand. One
 * game serves all tests, so the scene, the physics switch and the collision matrix are reset
 * before each of them.
 */
import { afterAll, beforeEach, describe, expect, it } from 'vitest';
import { Component, component, director, Node, nodeGroups, Size, Vec2 } from '#engine';
import { createDefaultCollisionMatrix } from '#engine/core/groups';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import {
  type BodyContact,
  PhysicsBoxCollider,
  PhysicsCircleCollider,
  type PhysicsCollider,
  PhysicsPolygonCollider,
  physicsSimulation,
  RigidBody,
} from '#physics';

const game = HeadlessGame.create();
afterAll(() => game.end());

beforeEach(() => {
  director.scene.destroyAllChildren();
  // Follows the destruction directly, so that nodes of the last test are gone before new ones are
  // added.
  Node.removeDestroyedNodes();
  director.isPhysicsEnabled = true;
  // One test below writes into the matrix, so each test gets a fresh one.
  nodeGroups.collisionMatrix = createDefaultCollisionMatrix();
});

/**
 * The default parent is looked up on each call, so it is the scene that is current at that time.
 * The position is relative to the parent.
 */
function addNode(name: string, x: number, y: number, group = 'Goods', parent = director.scene): Node {
  const node = new Node(name);
  node.group = group;
  node.setPosition(x, y);
  node.parent = parent;
  return node;
}

function createBall(x: number, y: number, fields: Partial<RigidBody> = {}, radius = 10): RigidBody {
  const node = addNode('ball', x, y);
  node.addComponent(PhysicsCircleCollider).radius = radius;
  // No body is added here, because adding the collider has to bring one along. The given fields
  // come last and may override the type.
  return node.getComponent(RigidBody)!.setAttribute({ type: 'dynamic', ...fields });
}

/**
 * The position is the centre of the wall. With the default height of 20, its top is 10 above y.
 */
function addWall(x: number, y: number, width = 200, height = 20, group = 'Wall'): Node {
  const node = addNode('wall', x, y, group);
  node.addComponent(PhysicsBoxCollider).size = new Size(width, height);
  return node;
}

describe('a rigid body', () => {
  it('falls until it rests on a wall', async () => {
    const { node } = createBall(0, 500);
    addWall(0, 300);
    await game.runSeconds(0.5);
    // Gravity of 320 pulls the ball down by 320 * 0.25 / 2 = 40 in half a second, to about 460.
    // The precision of -0.5 allows a difference of about 1.6.
    expect(node.y).toBeCloseTo(500 - (320 * 0.5 ** 2) / 2, -0.5);
    await game.runSeconds(2);
    // The wall's top is at 310 and the ball's radius is 10, so its centre rests at 320.
    expect(node.y).toBeCloseTo(320, 0);
  });

  it('stands still while physics is disabled, and then continues with its old velocity', async () => {
    const body = createBall(0, 500, { gravityScale: 0 });
    body.linearVelocity = new Vec2(60, 0);
    director.isPhysicsEnabled = false;
    await game.runSeconds(1);
    expect(body.node.x).toBe(0);
    director.isPhysicsEnabled = true;
    await game.runSeconds(1);
    expect(body.node.x).toBeCloseTo(60, 3);
  });

  it('moves along when its node or an ancestor is moved, and keeps its velocity', async () => {
    const layer = addNode('layer', 100, 0);
    const body = createBall(0, 0, { gravityScale: 0 });
    body.node.parent = layer;
    // Changes the velocity in place, which has to work as well as assigning a new vector.
    body.linearVelocity.setVal(0, 60);
    await game.runSeconds(0.5);
    layer.x = 300;
    body.node.y = 200;
    await game.runSeconds(0.5);
    expect(body.node.x).toBeCloseTo(0, 6);
    // Half a second at 60 adds 30 to the new height of 200. The way covered before the move no
    // longer counts.
    expect(body.node.y).toBeCloseTo(230, 3);
  });

  it('continues at its new position and without its old velocity after its node was inactive', async () => {
    const body = createBall(0, 500);
    await game.runSeconds(0.5);
    body.node.active = false;
    await game.runSeconds(0.5);
    body.node.setPosition(50, 400);
    // Without gravity, only a velocity left over from the first fall could move the ball, so its
    // position must stay exactly the same.
    body.gravityScale = 0;
    body.node.active = true;
    await game.runSeconds(0.5);
    expect([body.node.x, body.node.y]).toEqual([50, 400]);
    body.linearVelocity.y = 60;
    await game.runSeconds(0.5);
    expect(body.node.y).toBeCloseTo(430, 3);
  });

  it('rises with a negative gravity scale, stops when it becomes static, and falls when it is dynamic again', async () => {
    const body = createBall(0, 0, { gravityScale: -1 });
    await game.runSeconds(0.5);
    // Half a second of reversed gravity lifts the ball by about 40.
    expect(body.node.y).toBeGreaterThan(30);
    body.type = 'static';
    const { y } = body.node;
    await game.runSeconds(0.5);
    expect(body.node.y).toBe(y);
    body.type = 'dynamic';
    body.gravityScale = 1;
    await game.runSeconds(1);
    // From rest, the ball falls about 160 in a second. Had it kept its upward speed of about 160,
    // it would be back near y, so this also shows that becoming static stopped it.
    expect(body.node.y).toBeLessThan(y - 100);
  });

  it('keeps its speed and stays inside when it bounces between walls very fast', async () => {
    const room = addNode('room', 0, 0, 'Wall');
    room.addComponent(PhysicsPolygonCollider).points = [
      new Vec2(-300, -300),
      new Vec2(300, -300),
      new Vec2(300, 300),
      new Vec2(-300, 300),
    ];
    // The ball starts within the outline, so the edges have to hold it from the inside.
    const body = createBall(0, 0, { gravityScale: 0, fixedRotation: true });
    body.node
      .getComponent(PhysicsCircleCollider)!
      .setAttribute({ restitution: 1, friction: 0 })
      .markFieldsChanged();
    // The speed is about 4771, or 80 in a sixtieth of a second. That is four times the ball's
    // diameter, so a ball that is only tested at its end positions could pass an edge unnoticed.
    body.linearVelocity.setVal(4000, 2600);
    await game.runSeconds(3);
    // The precision of -1 allows a difference of 5.
    expect(body.linearVelocity.length()).toBeCloseTo(Math.hypot(4000, 2600), -1);
    expect(Math.abs(body.node.x)).toBeLessThanOrEqual(300);
    expect(Math.abs(body.node.y)).toBeLessThanOrEqual(300);
  });
});

describe('colliders', () => {
  it.each<[string, (node: Node, floor: Node) => void, boolean]>([
    ['stop a falling body', () => {}, true],
    [
      "don't stop a falling body if they have no size",
      (node) => node.getComponent(PhysicsCircleCollider)!.setAttribute({ radius: 0 }),
      false,
    ],
    [
      "don't stop a falling body if they are disabled",
      (node) => node.getComponent(PhysicsCircleCollider)!.setAttribute({ enabled: false }),
      false,
    ],
    [
      "don't stop a falling body if they are sensors",
      (node) => node.getComponent(PhysicsCircleCollider)!.setAttribute({ sensor: true }),
      false,
    ],
    [
      "don't stop a falling body if their groups may not collide",
      (_, floor) => floor.setAttribute({ group: 'Monsetr' }),
      false,
    ],
    [
      "don't stop a falling body if their node is scaled to zero",
      (node) => node.setAttribute({ scale: 0 }),
      false,
    ],
  ])('%s', async (_, change, isHeld) => {
    const { node } = createBall(0, 100);
    const floor = addWall(0, 50);
    change(node, floor);
    await game.runSeconds(2);
    // A ball that is held rests at 50 + 10 + 10 = 70. One that falls freely for 2 seconds drops
    // 640, far below the floor.
    expect(node.y > 50).toBe(isHeld);
  });

  it('react to changes of the collision matrix and of their own fields while bodies move', async () => {
    const { node } = createBall(0, 100);
    const floor = addWall(0, 50, 200, 20, 'Monsetr');
    // Only the entry from Goods to Monsetr is set, not its mirror image, and that has to be enough
    // for the ball to land.
    nodeGroups.collisionMatrix[nodeGroups.indexOf('Goods')][nodeGroups.indexOf('Monsetr')] = true;
    await game.runSeconds(2);
    expect(node.y).toBeCloseTo(70, 0);
    // The ball is already at rest on the floor, so losing its support has to set it moving again.
    floor.getComponent(PhysicsBoxCollider)!.enabled = false;
    await game.runSeconds(1);
    expect(node.y).toBeLessThan(0);
  });

  it('with a concave outline come to rest on their flat side', async () => {
    const angledBody = addNode('angle', 0, 100);
    const corners = [
      [0, 0],
      [60, 0],
      [60, 20],
      [20, 20],
      [20, 60],
      [0, 60],
    ];
    // The outline is an L with its origin at the outer corner. Its centre of mass is at x = 22,
    // above the flat side from 0 to 60, so it can stand without tipping.
    angledBody.addComponent(PhysicsPolygonCollider).points = corners.map(([x, y]) => new Vec2(x, y));
    angledBody.getComponent(RigidBody)!.type = 'dynamic';
    addWall(0, 40);
    await game.runSeconds(2);
    // The wall's top is at 50, and the flat side lies at the node's own height.
    expect(angledBody.y).toBeCloseTo(50, 0);
    expect(angledBody.angle).toBeCloseTo(0, 0);
  });
});

/**
 * Shared by all recorders. Tests empty it in place by setting its length to 0.
 */
const recordedContacts: string[] = [];

@component('ContactRecorder')
class ContactRecorder extends Component {
  ignoredNodeName = '';

  onBeginContact(contact: BodyContact, own: PhysicsCollider, other: PhysicsCollider): void {
    recordedContacts.push(`${own.node.name} meets ${other.node.name}`);
    // Disabling the contact lets the ball pass through the node instead of landing on it.
    if (other.node.name === this.ignoredNodeName) contact.disabled = true;
    // Switches the ball off from within the contact callback when it meets 'end'. Any other node
    // leaves it active.
    own.node.active = other.node.name !== 'end';
  }

  onEndContact(_: BodyContact, own: PhysicsCollider, other: PhysicsCollider): void {
    recordedContacts.push(`${own.node.name} leaves ${other.node.name}`);
  }
}

it('a body that listens to contacts is notified, and a contact that it disables stays disabled until it ends', async () => {
  recordedContacts.length = 0;
  const { node } = createBall(0, 200, { listensToContacts: true });
  node.addComponent(ContactRecorder).ignoredNodeName = 'veil';
  // The veil reaches from 120 to 180, so the ball overlaps it for some time. A contact that was
  // enabled again on the way would stop the ball before it reached 'end'.
  addWall(0, 150, 200, 60).name = 'veil';
  addWall(0, 50).name = 'end';
  await game.runSeconds(3);
  // The last entry comes from switching the ball off, which has to end its open contact too.
  expect(recordedContacts).toEqual([
    'ball meets veil',
    'ball leaves veil',
    'ball meets end',
    'ball leaves end',
  ]);
  expect(node.active).toBe(false);
});

it('a body that rests on a wall without thickness stays in contact with it', async () => {
  recordedContacts.length = 0;
  const { node } = createBall(0, 60, { listensToContacts: true });
  node.addComponent(ContactRecorder);
  // The collider keeps its default points.
  addNode('floor', 0, 0, 'Wall').addComponent(PhysicsPolygonCollider);
  await game.runSeconds(3);
  // A resting ball must not flicker between touching and leaving, so a single entry is expected in
  // 3 seconds.
  expect(recordedContacts).toEqual(['ball meets floor']);
});

it('a ray finds all colliders in its path at their current positions, the nearest first', () => {
  // Added before the nearer wall, so the order of creation can't pass for the order by distance.
  const far = addWall(300, 0, 20, 100);
  const near = addWall(100, 0, 20, 100);
  const castRay = () => physicsSimulation.rayCast({ x: 0, y: 0 }, { x: 400, y: 0 });
  // The walls are 20 wide, so the ray enters them 10 before their centres, at 90 and 290.
  expect(castRay().map(({ collider, point }) => [collider.node, Math.round(point.x)])).toEqual([
    [near, 90],
    [far, 290],
  ]);
  // The wall now reaches from 150 to 250 and is out of the ray's way. No time passes before the
  // next ray, so the ray has to take up the move itself.
  near.y = 200;
  expect(castRay().map(({ collider }) => collider.node)).toEqual([far]);
});
