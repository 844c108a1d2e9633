import { assets, Component, component, director, Node, tween } from '#engine';
import { openPage } from '#engine/browser/boot';
import { barePicture } from './bare';
import { HEIGHT, SCALE, WIDTH } from './chapter';
import { crowd } from './crowd';
import { damageNumbers } from './numbers';
import { cutJoints, ourPicture } from './ours';

const DT = 1 / 60;
const WARM_UP = 30;
const FRAMES = 120;
const TWEENS = 1000;
const TIMERS = 2000;

export interface Result {
  name: string;
  ours: number;
  bare?: number;
  /** Largest ratio to the bare picture, or most milliseconds. */
  limit: number;
}

const canvas = (id: string) => document.querySelector<HTMLCanvasElement>(`#${id}`)!;
const displayFrame = () => new Promise((done) => requestAnimationFrame(done));

/** Frames to be weighed, not timed. */
async function play(run: () => void, frames: number): Promise<void> {
  for (let frame = 0; frame < frames; frame++) {
    if (frame % 10 === 0) await displayFrame();
    run();
  }
}

/** Median milliseconds of script in a frame; the contestants take turns, so that both meet the same machine. */
async function time(...contestants: ((frame: number) => void)[]): Promise<number[]> {
  const times: number[][] = contestants.map(() => []);
  for (let frame = 0; frame < WARM_UP + FRAMES; frame++) {
    for (const [index, run] of contestants.entries()) {
      await displayFrame();
      const start = performance.now();
      run(frame);
      if (frame >= WARM_UP) times[index].push(performance.now() - start);
    }
  }
  return times.map(median);
}

const median = (times: number[]): number => times.sort((a, b) => a - b)[times.length >> 1];

/** The digits' pictures come from here. A load ends within a frame. */
async function openBundle(): Promise<void> {
  const frames = setInterval(() => director.step(DT), 16);
  await assets.openResources();
  clearInterval(frames);
}

@component('BenchTimers')
class BenchTimers extends Component {
  runs = 0;

  override onLoad(): void {
    for (let i = 0; i < TIMERS; i++) this.schedule(() => this.runs++, 0.1 + (i % 50) / 100);
  }
}

async function bench(): Promise<Result[]> {
  const { screen } = await openPage(canvas('ours'));
  screen.resize(WIDTH * SCALE, HEIGHT * SCALE);
  await openBundle();
  const joints = await cutJoints();
  const ours = ourPicture(screen, joints);
  const bare = await barePicture(canvas('bare'));
  const both = (run: (picture: typeof ours, frame: number) => void) =>
    time(
      (frame) => run(ours, frame),
      (frame) => run(bare, frame),
    );
  const results: Result[] = [];

  const moved = await both((picture, frame) => {
    picture.move(frame);
    picture.draw();
  });
  results.push({ name: 'chapter', ours: moved[0], bare: moved[1], limit: 1.5 });
  const still = await both((picture) => picture.draw());
  results.push({ name: 'idle', ours: still[0], bare: still[1], limit: 1.2 });

  const step = () => director.step(DT);
  director.runScene(new Node('Scene'));
  const movers = Array.from({ length: TWEENS }, () => director.scene.addChild(new Node('mover')));
  for (const node of movers) tween(node).to(100, { x: 500, angle: 90 }).start();
  results.push({ name: 'tweens', ours: (await time(step))[0], limit: 1 });

  director.runScene(new Node('Scene'));
  director.scene.addComponent(BenchTimers);
  results.push({ name: 'timers', ours: (await time(step))[0], limit: 1 });
  results.push({ name: 'numbers', ours: (await time(damageNumbers(screen)))[0], limit: 2 });

  const { run, collisions } = crowd(screen, joints);
  const runBare = (frame: number) => {
    bare.move(frame);
    bare.draw();
  };
  Object.assign(window, {
    playCrowd: (frames: number) => play(run, frames),
    timeBare: async () => (await time(runBare))[0],
  });
  const [frame, bareFrame] = await time(run, runBare);
  const pass = median(collisions.slice(WARM_UP));
  results.push({ name: 'collide', ours: pass, bare: bareFrame, limit: 2 });
  results.push({ name: 'crowd', ours: frame, bare: bareFrame, limit: 5 });
  return results;
}

Object.assign(window, { results: bench() });
