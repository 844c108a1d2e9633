/*
 * Checks the forces that steering behaviours give to a vehicle, first by direct calls and then
 * through the flags that calculate() combines. Each test gets a new fight with two vehicles 300
 * units apart, both with speed 250, and the second is the first one's target agent. The last two
 * tests cover how a target vector is stored and how directions are averaged.
 */
import { afterAll, afterEach, beforeEach, expect, it } from 'vitest';
import { Vec2 } from '#engine';
import { Deceleration, type SteeringBehaviors } from '#game/module/fight/entity/SteeringBehaviors';
import { Vehicle } from '#game/module/fight/entity/Vehicle';
import { Smoother } from '#game/module/fight/util/Smoother';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

let vehicle: Vehicle;
let otherVehicle: Vehicle;
let steering: SteeringBehaviors;

beforeEach(() => {
  const world = startFight();
  vehicle = addFighter(world, { type: Vehicle, attributes: { speed: 250 } });
  otherVehicle = addFighter(world, { type: Vehicle, position: { x: 300, y: 0 }, attributes: { speed: 250 } });
  steering = vehicle.steering;
  steering.setTargetAgent1(otherVehicle);
});

const getRoundedCoordinates = ({ x, y }: Vec2) => [Math.round(x), Math.round(y)];

// The forces are given as functions because steering is assigned only before each test, after this
// table has been built. Arriving at distance 30 gives 100; the same ratio at distance 300 would
// give 1000, so the limit of 250 applies there.
it.each<[string, () => Vec2, [number, number]]>([
  ['moves towards its target at full speed', () => steering.seek({ x: 0, y: 9 }), [0, 250]],
  ['flees from any distance', () => steering.flee({ x: 9999, y: 0 }), [-250, 0]],
  ['slows down when it arrives', () => steering.arrive({ x: 30, y: 0 }, Deceleration.FAST), [100, 0]],
  [
    "doesn't exceed its maximum speed when it arrives",
    () => steering.arrive({ x: 300, y: 0 }, Deceleration.FAST),
    [250, 0],
  ],
  [
    'evades another vehicle nearby',
    () => {
      // At distance 199 the other vehicle is evaded, while at its usual distance of 300 it is
      // ignored.
      otherVehicle.setPosition({ x: 199, y: 0 });
      return steering.evade(otherVehicle);
    },
    [-250, 0],
  ],
  ['ignores another vehicle far away', () => steering.evade(otherVehicle), [0, 0]],
  [
    'intercepts a vehicle that crosses its path',
    () => {
      // The distance of 300 divided by both speeds together, 500, gives 0.6 seconds. By then the
      // other vehicle is at (300, 150), and a speed of 250 in that direction is (224, 112).
      otherVehicle.velocity = { x: 0, y: 250 };
      return steering.pursuit(otherVehicle);
    },
    [224, 112],
  ],
  [
    'hides behind the nearest obstacle',
    () => {
      const rocks = [-900, 100, 900].map((x) =>
        addFighter(vehicle.game!, { type: Vehicle, position: { x, y: 0 } }),
      );
      return steering.hide(otherVehicle, rocks);
    },
    [133, 0],
  ],
])('a vehicle %s', (_name, getForce, expected) => {
  expect(getRoundedCoordinates(getForce())).toEqual(expected);
});

it('a steering behaviour that uses the maximum force leaves none for the behaviours after it', () => {
  steering.seekOn();
  steering.arriveOn({ x: 0, y: 500 });
  // Seeking already uses the full 400 along x, so the arrival target at y 500 adds nothing.
  expect(getRoundedCoordinates(steering.calculate())).toEqual([400, 0]);
  steering.resetFlag();
  steering.fleeOn();
  // Fleeing gives no force here, so anything left over from the two earlier behaviours would show
  // up.
  expect([steering.isSeekOn(), steering.isFleeOn(), getRoundedCoordinates(steering.calculate())]).toEqual([
    false,
    true,
    [0, 0],
  ]);
});

it('setTarget follows later changes of its vector, but assigning curTarget copies the vector', () => {
  const point = new Vec2(1, 1);
  steering.setTarget(point);
  point.x = 5;
  expect(steering.curTarget.x).toBe(5);
  // curTarget still refers to point here, so the setter has to store a separate vector for the
  // last check to hold.
  steering.curTarget = point;
  point.x = 7;
  expect(steering.curTarget.x).toBe(5);
});

it('a smoothed direction is the average of the latest samples, however few there are', () => {
  const smoother = new Smoother(3);
  const samples = [new Vec2(1, 0), new Vec2(0, 1), new Vec2(-1, 0), new Vec2(0, -1)];
  // The factor 6 turns halves and thirds into whole numbers. The fourth sample pushes out the
  // first: (0, 1), (-1, 0) and (0, -1) average to (-1/3, 0), which becomes (-2, 0).
  const averages = samples.map((sample) => smoother.onUpdate(sample).mul(6));
  expect(averages.map(getRoundedCoordinates)).toEqual([
    [6, 0],
    [3, 3],
    [0, 2],
    [-2, 0],
  ]);
});
