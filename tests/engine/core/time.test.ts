/*
 * Checks the order of work within a frame, and how timers and tweens behave over simulated time.
 * Each test gets a new HeadlessGame, an `owner` component that holds the timers, and an empty
 * recordedCalls list that the callbacks from createCallRecorder append to. The tests choose the
 * number and length of the frames themselves, so the expected values can be worked out by hand.
 * For tweens, one frame usually has to be subtracted, because a newly started tween ignores the
 * duration of its first frame.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Component, director, Node, RepeatCount, system, Tween, touchInput, tween } from '#engine';
import { frameHooks } from '#engine/core/frameHooks';
import { HeadlessGame } from '#engine/headless/HeadlessGame';

let game: HeadlessGame;
let owner: Component;
let recordedCalls: unknown[];

beforeEach(() => {
  game = HeadlessGame.create();
  recordedCalls = [];
  owner = director.scene.addChild(new Node('owner')).addComponent(Component);
});
afterEach(() => game.end());

const createCallRecorder = (what: unknown) => () => void recordedCalls.push(what);

it('runs the phases of a frame in a fixed order', async () => {
  class Late extends Component {
    override start(): void {
      recordedCalls.push('start');
    }
    override update(): void {
      recordedCalls.push('update');
    }
    override lateUpdate(): void {
      recordedCalls.push('late');
    }
    override onDestroy(): void {
      recordedCalls.push('destroy');
    }
  }
  const node = director.scene.addChild(new Node('a'));
  node.addComponent(Late);
  node.setContentSize(10, 10);
  node.on('touchmove', createCallRecorder('move'));
  frameHooks.arrange.push(createCallRecorder('arrange'));
  frameHooks.loads.push(createCallRecorder('loads'));
  frameHooks.animate.push(createCallRecorder('animate'));
  const updatable = { update: createCallRecorder('per frame') };
  director.addUpdatable(updatable);
  director.callOnNextFrame(createCallRecorder('turn'));
  owner.schedule(createCallRecorder('timer'));
  // Has no duration, so the call and the destruction fall into the same frame. onDestroy still
  // comes after the remaining phases.
  tween(node).call(createCallRecorder('tween')).destroySelf().start();
  touchInput.start(0, 0, 0);
  // The move isn't delivered here but during the frame, after the "turn" callback and before
  // start.
  touchInput.move(0, 1, 1);
  await game.runFrame();
  // The hook lists belong to the module and not to this game. pop() takes the last entry, so no
  // other hook may be added to them in the meantime.
  for (const hooks of [frameHooks.arrange, frameHooks.loads, frameHooks.animate]) hooks.pop();
  director.removeUpdatable(updatable);
  // "arrange" appears twice: it opens the frame and runs again after destroyed nodes have been
  // cleaned up.
  expect(recordedCalls.join(' ')).toBe(
    'arrange loads turn move start update timer tween animate per frame destroy arrange',
  );
});

it('runs callOnNextFrame callbacks in the next frame, even if another callback scheduled them, unless they are cancelled', async () => {
  director.callOnNextFrame(() => {
    recordedCalls.push(1);
    director.callOnNextFrame(createCallRecorder(2));
  });
  // callOnNextFrame returns a function that cancels the callback, and the second pair of
  // parentheses calls it at once.
  director.callOnNextFrame(createCallRecorder('cancelled'))();
  await game.runFrame();
  // The callback with 2 was added while the callbacks of this frame were running, so it has to
  // wait for the next one.
  expect(recordedCalls).toEqual([1]);
  await game.runFrame();
  expect(recordedCalls).toEqual([1, 2]);
});

it('centres the canvas node before it reports a new screen size', () => {
  const canvas = new Node('Canvas');
  director.runScene(canvas);
  system.once('resize', () => recordedCalls.push(canvas.x, canvas.y));
  director.resize(1080, 2340);
  // The width stays 750, so the height becomes 2340 * 750 / 1080 = 1625. The canvas lies at half
  // of each, and the listener must already see that position.
  expect(recordedCalls).toEqual([375, 812.5]);
  expect(director.windowSize).toEqual({ width: 750, height: 1625 });
});

describe('a timer', () => {
  // A row holds [interval, repeat, delay], the frame length, the number of frames and the expected
  // runs. In the first row, repeat count 2 gives three runs, at 0.2, 0.4 and 0.6 of one second. In
  // the second, the run at 0.1 is followed by one at 0.6, which is after the end at 0.5. In the
  // last, a frame is ten intervals long but causes one run.
  it.each([
    ['runs once more than its repeat count, for the first time after one interval', [0.2, 2], 0.1, 10, 3],
    ['waits for its delay instead of the first interval', [0.5, 1, 0.1], 0.1, 5, 1],
    ['with interval 0 runs once per frame', [], 0.1, 5, 5],
    ['with a negative repeat count never runs', [0, -1], 0.1, 5, 0],
    ['uses the defaults for arguments that are NaN', [Number.NaN, Number.NaN, Number.NaN], 0.1, 5, 5],
    ['runs only once in a long frame', [0.1, RepeatCount.FOREVER], 1, 3, 3],
  ])('%s', async (_what, [interval, repeat, delay], dt, frames, runs) => {
    owner.schedule(createCallRecorder('run'), interval, repeat, delay);
    await game.runFrames(frames, dt);
    expect(recordedCalls.length).toBe(runs);
  });

  it('carries the remaining time over to the next frame if it is shorter than one interval', async () => {
    owner.schedule(createCallRecorder('run'), 0.5);
    // The first frame runs the timer and leaves 0.25 seconds. With the second frame that makes
    // 1.0, which is two intervals, but it causes just one more run.
    await game.runFrames(2, 0.75);
    expect(recordedCalls.length).toBe(2);
    await game.runFrame(0.5);
    expect(recordedCalls.length).toBe(3);
  });

  it('is paused while its component is disabled, unless it was started while the component was disabled', async () => {
    owner.scheduleOnce(createCallRecorder('before'), 0.1);
    // Pauses the timers that exist at this moment. "meanwhile" is created afterwards, so it runs
    // although the component is still disabled.
    owner.enabled = false;
    owner.scheduleOnce(createCallRecorder('meanwhile'), 0.2);
    await game.runSeconds(1);
    expect(recordedCalls).toEqual(['meanwhile']);
    owner.enabled = true;
    await game.runSeconds(0.2);
    // "before" kept its place while it was paused and runs once the component is enabled again.
    expect(recordedCalls).toEqual(['meanwhile', 'before']);
  });

  it('never runs in the frame in which it was created, and ends with its component', async () => {
    // Without an interval the outer timer runs in the first frame. The inner one is created during
    // that frame and so waits for the second.
    owner.scheduleOnce(() => owner.scheduleOnce(createCallRecorder('second')));
    await game.runFrame();
    expect(recordedCalls).toEqual([]);
    await game.runFrame();
    expect(recordedCalls).toEqual(['second']);
    owner.schedule(createCallRecorder('orphan'));
    // The timer would have been due in the next frame, but it goes with its component.
    owner.destroy();
    await game.runFrame();
    expect(recordedCalls).toEqual(['second']);
  });
});

describe('a tween', () => {
  it('ignores the duration of the first frame, and ends exactly on its target value', async () => {
    const target = { x: 0.1 };
    tween(target).to(1, { x: 0.3 }, { easing: 'backIn' }).call(createCallRecorder('done')).start();
    await game.runFrame(5);
    // Five seconds have passed, five times the duration, but the first frame doesn't count.
    expect(target.x).toBe(0.1);
    await game.runFrame(1);
    // toEqual allows no rounding error, so the tween has to end on the target value itself.
    expect([target.x, ...recordedCalls]).toEqual([0.3, 'done']);
  });

  it('adds its relative change to the changes that other tweens make to the same field', async () => {
    const node = new Node();
    tween(node).by(1, { x: 10 }).start();
    tween(node)
      .by(0.5, { position: { x: 5, y: 2 } })
      .repeat(2)
      .start();
    // Four of the five frames count, which gives 1.2 seconds and covers both tweens. x gets 10
    // from the first and 2 * 5 from the second; y gets 2 * 2.
    await game.runFrames(5, 0.3);
    expect([node.x, node.y]).toEqual([expect.closeTo(20), expect.closeTo(4)]);
  });

  it('repeats forever with an exact period, but restarts at most once per frame', async () => {
    const target = { x: 0 };
    tween(target)
      .set({ x: 0 })
      .to(1, { x: 1 })
      .call(createCallRecorder('pass'))
      .union()
      .repeatForever()
      .start();
    // Uses up the frame whose duration is ignored, so that all 41 frames below count.
    await game.runFrame(0);
    await game.runFrames(41, 0.3);
    // 41 * 0.3 = 12.3 seconds, so twelve passes are complete and the next one is at 0.3. Losing
    // the excess at each restart would give fewer passes.
    expect(recordedCalls.length).toBe(12);
    expect(target.x).toBeCloseTo(0.3);
    tween({}).call(createCallRecorder('no length')).union().repeatForever().start();
    await game.runFrame();
    // A pass without length could restart endlessly within one frame. The limit of one restart
    // leaves two calls: the first pass and its repetition.
    expect(recordedCalls.filter((call) => call === 'no length').length).toBe(2);
  });

  it('waits for the longest branch of a parallel step, and continues from the value that it reached', async () => {
    const target = { x: 0, y: 0 };
    tween(target)
      .parallel(tween().to(1, { x: 1 }), tween().to(2, { y: 2 }))
      .to(1, { y: 4 })
      .start();
    await game.runFrame();
    await game.runFrames(5, 0.5);
    // Of the 2.5 seconds, the parallel step takes 2, the length of its longer branch. The last
    // step is then halfway from 2 to 4, so y is 3.
    expect(target).toEqual({ x: 1, y: 3 });
  });

  it('runs no further steps after one of them has stopped it or destroyed the target', async () => {
    const node = director.scene.addChild(new Node());
    tween(node)
      .call(() => Tween.stopTweensOf(node))
      .call(createCallRecorder('stopped'))
      .start();
    // Belongs to the same node, so the first tween stops it too, long before its delay is over.
    tween(node).delay(1).call(createCallRecorder('never')).start();
    await game.runFrames(3, 1);
    tween(node).destroySelf().call(createCallRecorder('destroyed')).start();
    await game.runFrames(3, 1);
    expect(recordedCalls).toEqual([]);
  });

  it('ends when its target throws an error, without stopping other tweens or the frame', async () => {
    const broken = {
      get x(): number {
        throw new Error('out of luck');
      },
    };
    const target = { x: 0 };
    // A tween without any steps has to be harmless as well.
    tween({}).start();
    tween(target).by(1, { x: 1 }).start();
    tween(broken).to(1, { x: 1 }).start();
    game.expectError(/out of luck/);
    // The removal is due at the end of the frame, so it shows that the frame went on after the
    // error.
    director.scene.addChild(new Node('gone')).destroy();
    await game.runFrames(3, 0.25);
    // Two of the three frames count, so x is 2 * 0.25.
    expect([target.x, director.scene.getChildByName('gone')]).toEqual([0.5, null]);
  });

  it('is paused with all tweens that have its tag, and a new tween with that tag waits until they resume', async () => {
    const [old, late, free] = [{ x: 0 }, { x: 0 }, { x: 0 }];
    tween(old).by(1, { x: 1 }).union().repeatForever().tag(9).start();
    tween(free).to(1, { x: 1 }).start();
    await game.runFrames(2, 0.25);
    Tween.pauseByTag(9);
    tween(late).to(1, { x: 1 }).tag(9).start();
    await game.runFrames(4, 0.25);
    // `old` had one counted frame before the pause and stands still since. `free` has no tag and
    // reaches its end.
    expect([old.x, late.x, free.x]).toEqual([0.25, 0, 1]);
    Tween.resumeByTag(9);
    await game.runFrames(2, 0.25);
    // `old` goes on at once and gains 0.5. `late` has its first frame just now, which doesn't
    // count, so it gains 0.25.
    expect([old.x, late.x]).toEqual([0.75, 0.25]);
  });

  it('is paused with all current tweens of its target, but new tweens of the target still run', async () => {
    const target = { x: 0, y: 0 };
    tween(target).to(1, { x: 1 }).start();
    // Affects the tweens that the target has now. The one for y is started afterwards and so isn't
    // paused.
    Tween.pauseTweensOf(target);
    tween(target).to(1, { y: 1 }).start();
    await game.runFrames(3, 1);
    expect(target).toEqual({ x: 0, y: 1 });
    Tween.resumeTweensOf(target);
    // The tween for x was paused before its first frame, so it needs one frame that doesn't count
    // and one that does.
    await game.runFrames(2, 1);
    expect(target.x).toBe(1);
  });

  it('can be moved to a given time, accelerated, paused and resumed', async () => {
    const target = { x: 0 };
    const movement = tween(target).delay(1).to(4, { x: 4 }).tag(3).start();
    movement.goto(2);
    // goto doesn't show in elapsed() until a frame has run.
    expect([movement.duration(), movement.elapsed()]).toEqual([5, 0]);
    await game.runFrame(0.5);
    // After goto the first frame does count: 2 + 0.5 = 2.5 seconds, of which the delay takes 1, so
    // x is 1.5.
    expect([target.x, movement.elapsed()]).toEqual([1.5, 2.5]);
    Tween.setSpeedByTag(3, 2);
    await game.runFrame(0.5);
    movement.pause();
    await game.runFrame(0.5);
    // At double speed the frame of 0.5 seconds moved x by 1, and the frame after the pause added
    // nothing.
    expect(target.x).toBe(2.5);
    movement.resume();
    movement.speed(1);
    await game.runFrame(0.5);
    expect(target.x).toBe(3);
  });

  it('copies the vectors that it receives, so that later changes to them have no effect', async () => {
    const targetPosition = { x: 5, y: 5 };
    const node = new Node();
    tween(node).to(1, { position: targetPosition }).start();
    const other = new Node();
    tween(other).set({ position: targetPosition }).start();
    // Comes before the first frame, so a tween that kept a reference to the object would end at
    // 100.
    targetPosition.x = 100;
    await game.runFrames(2, 1);
    expect([node.x, other.x]).toEqual([5, 5]);
  });

  it('shakes a node around its position, and ends exactly at the default position if one is given', async () => {
    const node = new Node();
    tween(node).shake({ lv: 2, scaleTime: 0.5 }).start();
    await game.runFrames(2, 0.09);
    // The first frame doesn't count, so this is the position 0.09 seconds into the shake.
    expect([node.x, node.y]).toEqual([-16, -4]);
    // The node is still displaced by the first shake, so the exact end at (1, 1) has to come from
    // defaultPos.
    tween(node)
      .shake({ defaultPos: { x: 1, y: 1 } })
      .start();
    await game.runFrames(2, 0.18);
    expect([node.x, node.y]).toEqual([1, 1]);
  });
});
