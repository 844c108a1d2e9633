/*
 * Drives a timer queue by hand: each test adds timers, passes frame lengths in seconds to the
 * update and counts how often the callbacks ran. No real time passes, so the results depend only
 * on these numbers. Queue and counter are new for each test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { TimeDelay } from '#game/framework/time/TimeDelay';

describe('a timer queue', () => {
  let queue: TimeDelay;
  let runCount: number;
  const countRun = () => {
    runCount++;
  };

  beforeEach(() => {
    queue = new TimeDelay();
    runCount = 0;
  });

  // In the first case ten periods fit into the frame, but the repetitions end at 5. In the second
  // the elapsed time is 0.9, 1.1, 1.9 and 2.1, so the timer runs after the second and the fourth
  // frame. An endless timer without a delay would never let the update return, so it stops after
  // 2001 runs.
  it.each([
    { title: 'catches up with a long frame', delay: 0.01, times: 5, frames: [0.1], expected: 5 },
    { title: 'keeps the period', delay: 1, times: -1, frames: [0.9, 0.2, 0.8, 0.2], expected: 2 },
    { title: 'limits an endless timer without a delay', delay: 0, times: -1, frames: [0.1], expected: 2001 },
    { title: 'runs nothing for zero repetitions', delay: 0, times: 0, frames: [1], expected: 0 },
  ])('$title', ({ delay, times, frames, expected }) => {
    queue.delay(delay, countRun, null, null, times);
    for (const frame of frames) queue.onUpdate(frame);
    expect(runCount).toBe(expected);
  });

  it('rejects a timer without a delay or a callback', () => {
    expect(queue.delay(-1, countRun)).toBeUndefined();
    expect(queue.delay(Number.NaN, countRun)).toBeUndefined();
    expect(queue.delay(1, null as never)).toBeUndefined();
  });

  it('runs a timer without a delay in the same update if a callback adds it', () => {
    // Only the inner timer counts, so 1 means that it ran before this update returned.
    queue.delay(0.1, () => queue.delay(0, countRun));
    queue.onUpdate(0.2);
    expect(runCount).toBe(1);
  });

  it("cancels timers by id and by record, and doesn't reuse a record that is still referenced", () => {
    const first = queue.delay(0.1, countRun)!;
    queue.onUpdate(0.2);
    expect(runCount).toBe(1);
    queue.delay(0.1, countRun);
    // The first timer has already ended, so cancelling it through the old record or id must not
    // hit the timer that was added after it.
    first.cancel();
    queue.cancelBy(first.id);
    queue.onUpdate(0.2);
    expect(runCount).toBe(2);
    queue.cancelBy(queue.delay(0.1, countRun)!.id);
    queue.onUpdate(0.2);
    expect(runCount).toBe(2);
  });

  it.each([
    { title: 'its id is cancelled', end: (id: number) => queue.cancelBy(id) },
    { title: 'the queue is reset', end: () => queue.reset() },
  ])('ends an endless timer if $title in its own callback', ({ end }) => {
    const stop = () => {
      countRun();
      end(timer.id);
    };
    // `stop` may refer to `timer` before this line because it first runs in the update below. One
    // second has room for ten periods, yet the count stays 1.
    const timer = queue.delay(0.1, stop, null, null, -1)!;
    queue.onUpdate(1);
    expect(runCount).toBe(1);
  });

  it('ends timers with their owner, and can run a cancelled timer a last time', () => {
    const fighter = { areTimersStopped: false };
    queue.delay(0.1, countRun, null, fighter, -1);
    queue.delay(9, countRun)!.cancel(true);
    queue.onUpdate(0.1);
    // One run comes from the endless timer, the other from `cancel(true)`, long before its 9
    // seconds are over.
    expect(runCount).toBe(2);
    fighter.areTimersStopped = true;
    queue.onUpdate(1);
    expect(runCount).toBe(2);
    expect(queue.watchers.count).toBe(1);
  });

  it('assigns id 1 again after a reset', () => {
    expect(queue.delay(1, countRun)!.id).toBe(2);
    queue.reset();
    expect(queue.delay(1, countRun)!.id).toBe(1);
    queue.onUpdate(2);
    // The timer from before the reset would also be due by now, so 1 shows that it is gone.
    expect(runCount).toBe(1);
  });
});
