import { assets, Component, component, director, Node, tween } from '#engine';
import { initEngine } from '#engine/browser/boot';
import { createCrowdedFight } from './crowdedFight';
import { createDamageNumberBenchmark } from './damageNumbers';
import { createEngineBenchmarkScene, createJointSpriteFrames } from './engineScene';
import { createBenchmarkSceneWithPixi } from './pixiScene';
import { BENCHMARK_SCENE_HEIGHT, BENCHMARK_SCENE_SCALE, BENCHMARK_SCENE_WIDTH } from './sceneData';

const SECONDS_PER_FRAME = 1 / 60;
const WARM_UP_FRAME_COUNT = 30;
const MEASURED_FRAME_COUNT = 120;
const TWEEN_COUNT = 1000;
const TIMER_COUNT = 2000;

export interface BenchmarkResult {
  name: string;
  engineFrameMs: number;
  pixiFrameMs?: number;
  /** Maximum of `engineFrameMs / pixiFrameMs`, or of `engineFrameMs` if PixiJS isn't measured. */
  limit: number;
}

const getCanvas = (id: string) => document.querySelector<HTMLCanvasElement>(`#${id}`)!;
const waitForNextFrame = () => new Promise((done) => requestAnimationFrame(done));

/** Runs this many frames without timing them, so that their memory use can be measured. */
async function runFrames(run: () => void, frames: number): Promise<void> {
  for (let frame = 0; frame < frames; frame++) {
    if (frame % 10 === 0) await waitForNextFrame();
    run();
  }
}

/**
 * Runs `MEASURED_FRAME_COUNT` frames, and returns this number. The browser calls `run` directly, because it doesn't
 * measure the CPU time of code that continues after an `await`.
 */
function playInAnimationFrames(run: (frame: number) => void): Promise<number> {
  return new Promise((done) => {
    let frame = 0;
    const runNextFrame = () => {
      run(frame);
      if (++frame < MEASURED_FRAME_COUNT) requestAnimationFrame(runNextFrame);
      else done(frame);
    };
    requestAnimationFrame(runNextFrame);
  });
}

/**
 * Returns the median duration of each function in milliseconds. The functions run alternately, so that changes in the
 * machine's speed affect all of them.
 */
async function time(...functions: ((frame: number) => void)[]): Promise<number[]> {
  const times: number[][] = functions.map(() => []);
  for (let frame = 0; frame < WARM_UP_FRAME_COUNT + MEASURED_FRAME_COUNT; frame++) {
    for (const [index, run] of functions.entries()) {
      await waitForNextFrame();
      const start = performance.now();
      run(frame);
      if (frame >= WARM_UP_FRAME_COUNT) times[index].push(performance.now() - start);
    }
  }
  return times.map(median);
}

const median = (times: number[]): number => times.sort((a, b) => a - b)[times.length >> 1];

/**
 * Loads the list of the game's assets, which is needed to find the pictures of the digits. Meanwhile, this function
 * runs frames, because loading only finishes within a frame.
 */
async function loadResourcesBundle(): Promise<void> {
  const frames = setInterval(() => director.step(SECONDS_PER_FRAME), 16);
  await assets.loadResourcesBundle();
  clearInterval(frames);
}

@component('TimerBenchmark')
class TimerBenchmark extends Component {
  timerCallCount = 0;

  override onLoad(): void {
    for (let i = 0; i < TIMER_COUNT; i++) this.schedule(() => this.timerCallCount++, 0.1 + (i % 50) / 100);
  }
}

async function runBenchmark(): Promise<BenchmarkResult[]> {
  const { screenRenderer } = await initEngine(getCanvas('engine'));
  screenRenderer.resize(
    BENCHMARK_SCENE_WIDTH * BENCHMARK_SCENE_SCALE,
    BENCHMARK_SCENE_HEIGHT * BENCHMARK_SCENE_SCALE,
  );
  await loadResourcesBundle();
  const joints = await createJointSpriteFrames();
  const engineScene = createEngineBenchmarkScene(screenRenderer, joints);
  const pixiScene = await createBenchmarkSceneWithPixi(getCanvas('pixi'));
  const measureBoth = (run: (picture: typeof engineScene, frame: number) => void) =>
    time(
      (frame) => run(engineScene, frame),
      (frame) => run(pixiScene, frame),
    );
  const results: BenchmarkResult[] = [];

  const movingTimes = await measureBoth((picture, frame) => {
    picture.move(frame);
    picture.draw();
  });
  results.push({
    name: 'chapter',
    engineFrameMs: movingTimes[0],
    pixiFrameMs: movingTimes[1],
    limit: 0.9,
  });
  const idleTimes = await measureBoth((picture) => picture.draw());
  results.push({ name: 'idle', engineFrameMs: idleTimes[0], pixiFrameMs: idleTimes[1], limit: 0.5 });

  const step = () => director.step(SECONDS_PER_FRAME);
  director.runScene(new Node('Scene'));
  const tweenNodes = Array.from({ length: TWEEN_COUNT }, () => director.scene.addChild(new Node('mover')));
  for (const node of tweenNodes) tween(node).to(100, { x: 500, angle: 90 }).start();
  results.push({ name: 'tweens', engineFrameMs: (await time(step))[0], limit: 1 });

  director.runScene(new Node('Scene'));
  director.scene.addComponent(TimerBenchmark);
  results.push({ name: 'timers', engineFrameMs: (await time(step))[0], limit: 1 });
  results.push({
    name: 'numbers',
    engineFrameMs: (await time(createDamageNumberBenchmark(screenRenderer)))[0],
    limit: 2,
  });

  const { run, collisions } = createCrowdedFight(screenRenderer, joints);
  const runPixiScene = (frame: number) => {
    pixiScene.move(frame);
    pixiScene.draw();
  };
  Object.assign(window, {
    playCrowd: (frames: number) => runFrames(run, frames),
    playPixi: () => playInAnimationFrames(runPixiScene),
  });
  const [frame, pixiFrame] = await time(run, runPixiScene);
  const collisionMs = median(collisions.slice(WARM_UP_FRAME_COUNT));
  results.push({ name: 'collide', engineFrameMs: collisionMs, pixiFrameMs: pixiFrame, limit: 1.2 });
  results.push({ name: 'crowd', engineFrameMs: frame, pixiFrameMs: pixiFrame, limit: 4 });
  return results;
}

Object.assign(window, { results: runBenchmark() });
