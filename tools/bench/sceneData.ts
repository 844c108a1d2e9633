/**
 * The benchmark's scene contains as much as a full chapter: this many dragon sections, each of which has a number and
 * `JOINTS_PER_SECTION` joints.
 */
export const SECTION_COUNT = 350;
export const JOINTS_PER_SECTION = 8;
export const SCENE_WIDTH = 750;
export const SCENE_HEIGHT = 1334;
export const FONT_SIZE = 24;
/**
 * Scale at which the scene is drawn. It is small, because the benchmark measures scripts and not the GPU, which the
 * machine may not have.
 */
export const SCENE_SCALE = 0.2;

const SINE_TABLE = Float64Array.from({ length: 1024 }, (_, step) => Math.sin((step / 512) * Math.PI));
const wave = (step: number) => SINE_TABLE[step & 1023];

/**
 * The following functions return the positions and values of all objects in a frame. They take almost no time, and both
 * versions of the scene use them.
 */
export const getSectionX = (group: number, frame: number) =>
  SCENE_WIDTH * (0.5 + 0.45 * wave(group * 18 + frame));
export const getSectionY = (group: number, frame: number) =>
  SCENE_HEIGHT * (0.05 + (0.9 * ((group * 8 + frame) % (SECTION_COUNT * 8))) / (SECTION_COUNT * 8));
export const getJointX = (joint: number, frame: number) => wave(joint * 128 + frame * 4 + 256) * 30;
export const getJointY = (joint: number, frame: number) => wave(joint * 128 + frame * 4) * 30;
export const getFlash = (joint: number, frame: number) => 0.5 + 0.5 * wave(joint * 50 + frame * 20);
export const getHealth = (group: number, frame: number) => 100 + ((group * 37 + frame) % 900);

export const JOINT_SIZE = 64;
export const DIGIT_WIDTH = 22;
export const DIGIT_HEIGHT = 36;

/**
 * Draws the atlas for both versions of the scene, with eight round joints in the first row and the ten digits in the
 * second.
 */
export function drawAtlas(): Promise<ImageBitmap> {
  const canvas = new OffscreenCanvas(JOINT_SIZE * JOINTS_PER_SECTION, JOINT_SIZE + DIGIT_HEIGHT);
  const context = canvas.getContext('2d')!;
  for (let joint = 0; joint < JOINTS_PER_SECTION; joint++) {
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
