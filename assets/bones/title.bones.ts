import { TITLE_DRAGON_SCALE, TITLE_HERO_SCALE } from '../art/style/titleScales';
import {
  type Bone,
  createEvenlySpacedKeyframes,
  createSwayKeyframes,
  type Key,
  type Rig,
  repeat,
  type Slot,
} from './rig';

/**
 * Length of the title animation in seconds. Every motion repeats a whole number of times in it, so that the loop is
 * seamless.
 */
const TITLE_LOOP_SECONDS = 12;
const image = (name: string): string => `img/start/title/${name}`;

/**
 * Converts a position that is measured from the upper left corner of the title picture to a position in the skeleton.
 */
const pictureToSkeletonPosition = (x: number, y: number): { x: number; y: number } => ({
  x: x - 375,
  y: 850 - y,
});
const scaleHeroOffset = (x: number, y: number): { x: number; y: number } => ({
  x: x * TITLE_HERO_SCALE,
  y: y * TITLE_HERO_SCALE,
});
const scaleDragonOffset = (x: number, y: number): { x: number; y: number } => ({
  x: x * TITLE_DRAGON_SCALE,
  y: y * TITLE_DRAGON_SCALE,
});

/** Clouds of the title picture. Distant clouds are paler and slower. */
const clouds = [
  { x: 60, y: 150, scale: 1.2, alpha: 0.7, drift: 34 },
  { x: 560, y: 90, scale: 0.9, alpha: 0.6, drift: -26 },
  { x: 610, y: 330, scale: 1.1, alpha: 1, drift: 60 },
  { x: 90, y: 420, scale: 0.9, alpha: 1, drift: -52 },
  { x: 690, y: 560, scale: 0.7, alpha: 0.95, drift: 40 },
];

const createBlinkKeyframes = (...moments: number[]): Key[] => [
  [0, 0, 'step'],
  ...moments.flatMap((moment): Key[] => [
    [moment, 1, 'step'],
    [moment + 0.13, 0, 'step'],
  ]),
];

const bones: Bone[] = [
  ...clouds.map(({ x, y }, i) => ({ name: `cloud${i}`, ...pictureToSkeletonPosition(x, y) })),
  { name: 'dragon', ...pictureToSkeletonPosition(556, 752), angle: 14, scaleX: -1 },
  { name: 'mane', parent: 'dragon', ...scaleDragonOffset(-20, 20) },
  { name: 'jaw', parent: 'dragon', ...scaleDragonOffset(-20, -24) },
  { name: 'hero', ...pictureToSkeletonPosition(232, 1282) },
  { name: 'hips', parent: 'hero', ...scaleHeroOffset(0, 30) },
  { name: 'cape', parent: 'hips', ...scaleHeroOffset(-2, 42) },
  { name: 'left', parent: 'hips', ...scaleHeroOffset(-21, 38), angle: -48 },
  { name: 'neck', parent: 'hips', ...scaleHeroOffset(0, 46), angle: -4 },
  { name: 'right', parent: 'hips', ...scaleHeroOffset(21, 38), angle: 104 },
  { name: 'sword', parent: 'right', ...scaleHeroOffset(0, -25), angle: -138 },
  { name: 'leftLeg', parent: 'hero', ...scaleHeroOffset(-11, 30), angle: -4 },
  { name: 'rightLeg', parent: 'hero', ...scaleHeroOffset(11, 30), angle: 4 },
];

const slots: Slot[] = [
  ...clouds.map(({ scale, alpha }, i) => ({
    name: `cloud${i}`,
    bone: `cloud${i}`,
    image: image('cloud'),
    scaleX: scale,
    scaleY: scale,
    alpha,
  })),
  { name: 'mane', bone: 'mane', image: image('mane'), ...scaleDragonOffset(20, -20) },
  { name: 'jaw', bone: 'jaw', image: image('jaw'), ...scaleDragonOffset(20, 24) },
  { name: 'face', bone: 'dragon', image: image('face') },
  { name: 'lid', bone: 'dragon', image: image('lid'), alpha: 0 },
  { name: 'cape', bone: 'cape', image: image('cape') },
  { name: 'leftArm', bone: 'left', image: image('arm') },
  { name: 'leftLeg', bone: 'leftLeg', image: image('leg') },
  { name: 'rightLeg', bone: 'rightLeg', image: image('leg') },
  { name: 'body', bone: 'hips', image: image('body'), ...scaleHeroOffset(0, 45) },
  { name: 'head', bone: 'neck', image: image('head'), ...scaleHeroOffset(0, 30) },
  { name: 'eyes', bone: 'neck', image: image('eyes'), ...scaleHeroOffset(0, 30), alpha: 0 },
  { name: 'sword', bone: 'sword', image: image('sword'), ...scaleHeroOffset(0, 32) },
  { name: 'rightArm', bone: 'right', image: image('arm') },
];

/** The animated title picture. Clouds drift, the hero's cape flutters in the wind, and the dragon growls at him. */
export default {
  'start/title': {
    size: [750, 1700],
    hasCenteredOrigin: true,
    bones,
    slots,
    animations: {
      idle: {
        length: TITLE_LOOP_SECONDS,
        bones: {
          ...Object.fromEntries(
            clouds.map(({ drift }, i) => [
              `cloud${i}`,
              { x: createSwayKeyframes(drift, TITLE_LOOP_SECONDS) },
            ]),
          ),
          dragon: {
            angle: repeat(createEvenlySpacedKeyframes(4, -2, 2, -2), 3),
            x: repeat(createEvenlySpacedKeyframes(4, 0, -7, 0), 3),
            y: repeat(createEvenlySpacedKeyframes(4, 0, 12, 0), 3),
          },
          jaw: {
            angle: repeat(
              [
                [0, 0, 'sine'],
                [1, -5, 'sine'],
                [2, 0, 'sine'],
                [3, -13, 'in'],
                [3.15, 6, 'sine'],
                [4, 0],
              ],
              3,
            ),
          },
          mane: { angle: repeat(createSwayKeyframes(4, 2), 6) },
          hips: {
            scaleY: repeat(createEvenlySpacedKeyframes(2, 1, 1.035, 1), 6),
            scaleX: repeat(createEvenlySpacedKeyframes(2, 1, 0.985, 1), 6),
          },
          neck: {
            angle: repeat(createEvenlySpacedKeyframes(6, 0, -4, 0, 3, 0), 2),
            y: repeat(createEvenlySpacedKeyframes(2, 0, 5, 0), 6),
          },
          cape: {
            angle: repeat(createSwayKeyframes(7, 1.5), 8),
            scaleX: repeat(createEvenlySpacedKeyframes(1.5, 1, 1.1, 0.95, 1), 8),
            scaleY: repeat(createEvenlySpacedKeyframes(1.5, 1, 0.94, 1.04, 1), 8),
          },
          left: { angle: repeat(createSwayKeyframes(5, 2), 6) },
          right: { angle: repeat(createEvenlySpacedKeyframes(4, 0, 9, 0, -4, 0), 3) },
          sword: { angle: repeat(createEvenlySpacedKeyframes(4, 0, 8, 0, -5, 0), 3) },
        },
        slots: {
          lid: { alpha: createBlinkKeyframes(2.2, 7.4) },
          eyes: { alpha: createBlinkKeyframes(1.4, 4.9, 5.15, 9.6) },
        },
      },
    },
  },
} satisfies Record<string, Rig>;
