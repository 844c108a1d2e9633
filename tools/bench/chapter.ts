/** The load of a full chapter: dragons of many sections, each a number and several joints. */
export const GROUPS = 350;
export const JOINTS = 8;
export const WIDTH = 750;
export const HEIGHT = 1334;
export const FONT_SIZE = 24;
/** Drawn small: the script's time counts, not that of a GPU which the machine may not have. */
export const SCALE = 0.2;

const WAVE = Float64Array.from({ length: 1024 }, (_, step) => Math.sin((step / 512) * Math.PI));
const wave = (step: number) => WAVE[step & 1023];

/** Everything moves in every frame, by numbers that cost next to nothing: the same for both pictures. */
export const groupX = (group: number, frame: number) => WIDTH * (0.5 + 0.45 * wave(group * 18 + frame));
export const groupY = (group: number, frame: number) =>
  HEIGHT * (0.05 + (0.9 * ((group * 8 + frame) % (GROUPS * 8))) / (GROUPS * 8));
export const jointX = (joint: number, frame: number) => wave(joint * 128 + frame * 4 + 256) * 30;
export const jointY = (joint: number, frame: number) => wave(joint * 128 + frame * 4) * 30;
export const flash = (joint: number, frame: number) => 0.5 + 0.5 * wave(joint * 50 + frame * 20);
export const health = (group: number, frame: number) => 100 + ((group * 37 + frame) % 900);

export const PICTURE = 64;
export const DIGIT_WIDTH = 22;
export const DIGIT_HEIGHT = 36;

/** One atlas for both: eight round joints in the first row, the ten digits in the second. */
export function drawAtlas(): Promise<ImageBitmap> {
  const canvas = new OffscreenCanvas(PICTURE * JOINTS, PICTURE + DIGIT_HEIGHT);
  const context = canvas.getContext('2d')!;
  for (let joint = 0; joint < JOINTS; joint++) {
    context.fillStyle = `hsl(${joint * 40} 80% 55%)`;
    context.beginPath();
    context.arc(PICTURE * (joint + 0.5), PICTURE / 2, PICTURE / 2 - 2, 0, 2 * Math.PI);
    context.fill();
  }
  context.fillStyle = 'white';
  context.font = 'bold 34px sans-serif';
  for (let digit = 0; digit < 10; digit++) {
    context.fillText(String(digit), digit * DIGIT_WIDTH + 1, PICTURE + DIGIT_HEIGHT - 6);
  }
  return createImageBitmap(canvas, { premultiplyAlpha: 'premultiply' });
}
