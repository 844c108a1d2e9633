/**
 * Number of dragon segments in the benchmark's scene. Each segment has three digits and `JOINTS_PER_SEGMENT` joints, so
 * the scene has 3,410 images, as many as a full chapter.
 */
export const DRAGON_SEGMENT_COUNT = 310;
export const JOINTS_PER_SEGMENT = 8;
export const BENCHMARK_SCENE_WIDTH = 750;
export const BENCHMARK_SCENE_HEIGHT = 1334;
export const BENCHMARK_FONT_SIZE = 24;
/**
 * Scale at which the scene is drawn. It is small to save drawing time, because only the scripts are measured, and the
 * machine may have no GPU.
 */
export const BENCHMARK_SCENE_SCALE = 0.2;

/** Precalculated sines, so that the functions that use them hardly affect the measured times. */
const SINE_TABLE = Float64Array.from({ length: 1024 }, (_, step) => Math.sin((step / 512) * Math.PI));
const wave = (step: number) => SINE_TABLE[step & 1023];

export const getSegmentX = (segment: number, frame: number) =>
  BENCHMARK_SCENE_WIDTH * (0.5 + 0.45 * wave(segment * 18 + frame));
export const getSegmentY = (segment: number, frame: number) =>
  BENCHMARK_SCENE_HEIGHT *
  (0.05 + (0.9 * ((segment * 8 + frame) % (DRAGON_SEGMENT_COUNT * 8))) / (DRAGON_SEGMENT_COUNT * 8));
export const getJointX = (joint: number, frame: number) => wave(joint * 128 + frame * 4 + 256) * 30;
export const getJointY = (joint: number, frame: number) => wave(joint * 128 + frame * 4) * 30;
export const getFlashStrength = (joint: number, frame: number) => 0.5 + 0.5 * wave(joint * 50 + frame * 20);
export const getSegmentHealth = (segment: number, frame: number) => 100 + ((segment * 37 + frame) % 900);

export const JOINT_SIZE = 64;
export const DIGIT_WIDTH = 22;
export const DIGIT_HEIGHT = 36;

/**
 * Draws the atlas that both our engine and PixiJS use in the benchmark. The first row contains eight round joints, and
 * the second row contains the ten digits.
 */
export function drawBenchmarkAtlas(): Promise<ImageBitmap> {
  const canvas = new OffscreenCanvas(JOINT_SIZE * JOINTS_PER_SEGMENT, JOINT_SIZE + DIGIT_HEIGHT);
  const context = canvas.getContext('2d')!;
  for (let joint = 0; joint < JOINTS_PER_SEGMENT; joint++) {
    context.fillStyle = `hsl(${joint * 40} 80% 55%)`;
    context.beginPath();
    context.arc(JOINT_SIZE * (joint + 0.5), JOINT_SIZE / 2, JOINT_SIZE / 2 - 2, 0, 2 * Math.PI);
    context.fill();
  }
  context.fillStyle = 'white';
  context.font = 'bold 34px sans-serif';
  for (let digit = 0; digit < 10; digit++) {
    context.fillText(String(digit), digit * DIGIT_WIDTH + 1, JOINT_SIZE + DIGIT_HEIGHT - 6);
  }
  return createImageBitmap(canvas, { premultiplyAlpha: 'premultiply' });
}
