import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Component, director, Node, Scheduler, system, Tween, touches, tween } from '#engine';
import { frameHooks } from '#engine/core/frameHooks';
import { Stage } from '#engine/headless/stage';

let stage: Stage;
let owner: Component;
let calls: unknown[];

beforeEach(() => {
  stage = Stage.create();
  calls = [];
  owner = director.scene.addChild(new Node('owner')).addComponent(Component);
});
afterEach(() => stage.end());

const note = (what: unknown) => () => void calls.push(what);

it('runs the parts of a frame in their order', async () => {
  class Late extends Component {
    override start(): void {
      calls.push('start');
    }
    override update(): void {
      calls.push('update');
    }
    override lateUpdate(): void {
      calls.push('late');
    }
    override onDestroy(): void {
      calls.push('destroy');
    }
  }
  const node = director.scene.addChild(new Node('a'));
  node.addComponent(Late);
  node.setContentSize(10, 10);
  node.on('touchmove', note('move'));
  frameHooks.arrange.push(note('arrange'));
  frameHooks.loads.push(note('loads'));
  frameHooks.animate.push(note('animate'));
  const perFrame = { update: note('per frame') };
  director.addPerFrame(perFrame);
  director.nextTurn(note('turn'));
  owner.schedule(note('timer'));
  tween(node).call(note('tween')).destroySelf().start();
  touches.start(0, 0, 0);
  touches.move(0, 1, 1);
  await stage.frame();
  for (const hooks of [frameHooks.arrange, frameHooks.loads, frameHooks.animate]) hooks.pop();
  director.removePerFrame(perFrame);
  expect(calls.join(' ')).toBe(
    'arrange loads turn move start update timer tween animate per frame destroy arrange',
  );
});

it('puts a next-turn call made in the turn itself off to the next frame, and can cancel it', async () => {
  director.nextTurn(() => {
    calls.push(1);
    director.nextTurn(note(2));
  });
  director.nextTurn(note('cancelled'))();
  await stage.frame();
  expect(calls).toEqual([1]);
  await stage.frame();
  expect(calls).toEqual([1, 2]);
});

it('centres Canvas before it tells of a new screen size', () => {
  const canvas = new Node('Canvas');
  director.runScene(canvas);
  system.once('resize', () => calls.push(canvas.x, canvas.y));
  director.resize(1080, 2340);
  expect(calls).toEqual([375, 812.5]);
  expect(director.windowSize).toEqual({ width: 750, height: 1625 });
});

describe('timers', () => {
  it.each([
    ['repeat counts extra runs, the first comes after one interval', [0.2, 2], 0.1, 10, 3],
    ['the delay replaces the first interval', [0.5, 1, 0.1], 0.1, 5, 1],
    ['interval 0 runs once a frame', [], 0.1, 5, 5],
    ['a negative repeat runs nothing', [0, -1], 0.1, 5, 0],
    ['missing numbers take the defaults', [Number.NaN, Number.NaN, Number.NaN], 0.1, 5, 5],
    ['a long frame brings one run, not a burst', [0.1, Scheduler.FOREVER], 1, 3, 3],
  ])('%s', async (_what, [interval, repeat, delay], dt, frames, runs) => {
    owner.schedule(note('run'), interval, repeat, delay);
    await stage.frames(frames, dt);
    expect(calls.length).toBe(runs);
  });

  it('keeps what is left of a frame below one interval', async () => {
    owner.schedule(note('run'), 0.5);
    await stage.frames(2, 0.75);
    expect(calls.length).toBe(2);
    await stage.frame(0.5);
    expect(calls.length).toBe(3);
  });

  it('holds running timers while the component is off, but runs those started then', async () => {
    owner.scheduleOnce(note('before'), 0.1);
    owner.enabled = false;
    owner.scheduleOnce(note('meanwhile'), 0.2);
    await stage.seconds(1);
    expect(calls).toEqual(['meanwhile']);
    owner.enabled = true;
    await stage.seconds(0.2);
    expect(calls).toEqual(['meanwhile', 'before']);
  });

  it('never runs a timer in the frame that made it, and ends all with the component', async () => {
    owner.scheduleOnce(() => owner.scheduleOnce(note('second')));
    await stage.frame();
    expect(calls).toEqual([]);
    await stage.frame();
    expect(calls).toEqual(['second']);
    owner.schedule(note('orphan'));
    owner.destroy();
    await stage.frame();
    expect(calls).toEqual(['second']);
  });
});

describe('tweens', () => {
  it('drops the time of the first frame and ends exactly on the value', async () => {
    const thing = { x: 0.1 };
    tween(thing).to(1, { x: 0.3 }, { easing: 'backIn' }).call(note('done')).start();
    await stage.frame(5);
    expect(thing.x).toBe(0.1);
    await stage.frame(1);
    expect([thing.x, ...calls]).toEqual([0.3, 'done']);
  });

  it('adds up relative steps on one field', async () => {
    const node = new Node();
    tween(node).by(1, { x: 10 }).start();
    tween(node)
      .by(0.5, { position: { x: 5, y: 2 } })
      .repeat(2)
      .start();
    await stage.frames(5, 0.3);
    expect([node.x, node.y]).toEqual([expect.closeTo(20), expect.closeTo(4)]);
  });

  it('keeps the exact period of an endless repeat, one restart a frame', async () => {
    const thing = { x: 0 };
    tween(thing).set({ x: 0 }).to(1, { x: 1 }).call(note('pass')).union().repeatForever().start();
    await stage.frame(0);
    await stage.frames(41, 0.3);
    expect(calls.length).toBe(12);
    expect(thing.x).toBeCloseTo(0.3);
    tween({}).call(note('no length')).union().repeatForever().start();
    await stage.frame();
    expect(calls.filter((call) => call === 'no length').length).toBe(2);
  });

  it('waits for the longest branch of a parallel step and starts from the value reached', async () => {
    const thing = { x: 0, y: 0 };
    tween(thing)
      .parallel(tween().to(1, { x: 1 }), tween().to(2, { y: 2 }))
      .to(1, { y: 4 })
      .start();
    await stage.frame();
    await stage.frames(5, 0.5);
    expect(thing).toEqual({ x: 1, y: 3 });
  });

  it('runs no later step once a call has stopped or destroyed the target', async () => {
    const node = director.scene.addChild(new Node());
    tween(node)
      .call(() => Tween.stopAllByTarget(node))
      .call(note('stopped'))
      .start();
    tween(node).delay(1).call(note('never')).start();
    await stage.frames(3, 1);
    tween(node).destroySelf().call(note('destroyed')).start();
    await stage.frames(3, 1);
    expect(calls).toEqual([]);
  });

  it('ends a tween whose target fails, and goes on with the others and the frame', async () => {
    const broken = {
      get x(): number {
        throw new Error('out of luck');
      },
    };
    const thing = { x: 0 };
    tween({}).start();
    tween(thing).by(1, { x: 1 }).start();
    tween(broken).to(1, { x: 1 }).start();
    stage.expectError(/out of luck/);
    director.scene.addChild(new Node('gone')).destroy();
    await stage.frames(3, 0.25);
    expect([thing.x, director.scene.getChildByName('gone')]).toEqual([0.5, null]);
  });

  it('pauses by tag as a whole, and one that starts meanwhile begins after the resume', async () => {
    const [old, late, free] = [{ x: 0 }, { x: 0 }, { x: 0 }];
    tween(old).by(1, { x: 1 }).union().repeatForever().tag(9).start();
    tween(free).to(1, { x: 1 }).start();
    await stage.frames(2, 0.25);
    Tween.pauseByTag(9);
    tween(late).to(1, { x: 1 }).tag(9).start();
    await stage.frames(4, 0.25);
    expect([old.x, late.x, free.x]).toEqual([0.25, 0, 1]);
    Tween.resumeByTag(9);
    await stage.frames(2, 0.25);
    expect([old.x, late.x]).toEqual([0.75, 0.25]);
  });

  it('pauses the tweens that run on a target, not the target', async () => {
    const thing = { x: 0, y: 0 };
    tween(thing).to(1, { x: 1 }).start();
    Tween.pauseAllByTarget(thing);
    tween(thing).to(1, { y: 1 }).start();
    await stage.frames(3, 1);
    expect(thing).toEqual({ x: 0, y: 1 });
    Tween.resumeAllByTarget(thing);
    await stage.frames(2, 1);
    expect(thing.x).toBe(1);
  });

  it('can be hurried, held and moved on by itself', async () => {
    const thing = { x: 0 };
    const moving = tween(thing).delay(1).to(4, { x: 4 }).tag(3).start();
    moving.goto(2);
    expect([moving.duration(), moving.elapsed()]).toEqual([5, 0]);
    await stage.frame(0.5);
    expect([thing.x, moving.elapsed()]).toEqual([1.5, 2.5]);
    Tween.setSpeedByTag(3, 2);
    await stage.frame(0.5);
    moving.pause();
    await stage.frame(0.5);
    expect(thing.x).toBe(2.5);
    moving.resume();
    moving.speed(1);
    await stage.frame(0.5);
    expect(thing.x).toBe(3);
  });

  it('copies the vectors it is given when it is built', async () => {
    const goal = { x: 5, y: 5 };
    const node = new Node();
    tween(node).to(1, { position: goal }).start();
    const other = new Node();
    tween(other).set({ position: goal }).start();
    goal.x = 100;
    await stage.frames(2, 1);
    expect([node.x, other.x]).toEqual([5, 5]);
  });

  it('shakes around the base, and ends on it only when it was given', async () => {
    const node = new Node();
    tween(node).shake({ lv: 2, scaleTime: 0.5 }).start();
    await stage.frames(2, 0.09);
    expect([node.x, node.y]).toEqual([-16, -4]);
    tween(node)
      .shake({ defaultPos: { x: 1, y: 1 } })
      .start();
    await stage.frames(2, 0.18);
    expect([node.x, node.y]).toEqual([1, 1]);
  });
});
