import { DRAGON, HERO } from '../art/style/title';
import { again, type Bone, type Key, type Rig, type Slot, sway, through } from './rig';

/** One round; everything in it repeats a whole number of times. */
const ROUND = 12;
const image = (name: string): string => `img/start/title/${name}`;

/** Places in the title picture count from its upper left corner. */
const at = (x: number, y: number): { x: number; y: number } => ({ x: x - 375, y: 850 - y });
const onHero = (x: number, y: number): { x: number; y: number } => ({ x: x * HERO, y: y * HERO });
const onDragon = (x: number, y: number): { x: number; y: number } => ({ x: x * DRAGON, y: y * DRAGON });

/** The far ones are paler, and slower. */
const clouds = [
  { x: 60, y: 150, scale: 1.2, alpha: 0.7, drift: 34 },
  { x: 560, y: 90, scale: 0.9, alpha: 0.6, drift: -26 },
  { x: 610, y: 330, scale: 1.1, alpha: 1, drift: 60 },
  { x: 90, y: 420, scale: 0.9, alpha: 1, drift: -52 },
  { x: 690, y: 560, scale: 0.7, alpha: 0.95, drift: 40 },
];

const blink = (...moments: number[]): Key[] => [
  [0, 0, 'step'],
  ...moments.flatMap((moment): Key[] => [
    [moment, 1, 'step'],
    [moment + 0.13, 0, 'step'],
  ]),
];

const bones: Bone[] = [
  ...clouds.map(({ x, y }, i) => ({ name: `cloud${i}`, ...at(x, y) })),
  { name: 'dragon', ...at(556, 752), angle: 14, scaleX: -1 },
  { name: 'mane', parent: 'dragon', ...onDragon(-20, 20) },
  { name: 'jaw', parent: 'dragon', ...onDragon(-20, -24) },
  { name: 'hero', ...at(232, 1282) },
  { name: 'hips', parent: 'hero', ...onHero(0, 30) },
  { name: 'cape', parent: 'hips', ...onHero(-2, 42) },
  { name: 'left', parent: 'hips', ...onHero(-21, 38), angle: -48 },
  { name: 'neck', parent: 'hips', ...onHero(0, 46), angle: -4 },
  { name: 'right', parent: 'hips', ...onHero(21, 38), angle: 104 },
  { name: 'sword', parent: 'right', ...onHero(0, -25), angle: -138 },
  { name: 'leftLeg', parent: 'hero', ...onHero(-11, 30), angle: -4 },
  { name: 'rightLeg', parent: 'hero', ...onHero(11, 30), angle: 4 },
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
  { name: 'mane', bone: 'mane', image: image('mane'), ...onDragon(20, -20) },
  { name: 'jaw', bone: 'jaw', image: image('jaw'), ...onDragon(20, 24) },
  { name: 'face', bone: 'dragon', image: image('face') },
  { name: 'lid', bone: 'dragon', image: image('lid'), alpha: 0 },
  { name: 'cape', bone: 'cape', image: image('cape') },
  { name: 'leftArm', bone: 'left', image: image('arm') },
  { name: 'leftLeg', bone: 'leftLeg', image: image('leg') },
  { name: 'rightLeg', bone: 'rightLeg', image: image('leg') },
  { name: 'body', bone: 'hips', image: image('body'), ...onHero(0, 45) },
  { name: 'head', bone: 'neck', image: image('head'), ...onHero(0, 30) },
  { name: 'eyes', bone: 'neck', image: image('eyes'), ...onHero(0, 30), alpha: 0 },
  { name: 'sword', bone: 'sword', image: image('sword'), ...onHero(0, 32) },
  { name: 'rightArm', bone: 'right', image: image('arm') },
];

/** The title picture breathes: clouds drift, the hero waits with his cape in the wind, and the dragon growls at him. */
export default {
  'start/title': {
    size: [750, 1700],
    centred: true,
    bones,
    slots,
    animations: {
      idle: {
        length: ROUND,
        bones: {
          ...Object.fromEntries(clouds.map(({ drift }, i) => [`cloud${i}`, { x: sway(drift, ROUND) }])),
          dragon: {
            angle: again(through(4, -2, 2, -2), 3),
            x: again(through(4, 0, -7, 0), 3),
            y: again(through(4, 0, 12, 0), 3),
          },
          jaw: {
            angle: again(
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
          mane: { angle: again(sway(4, 2), 6) },
          hips: { scaleY: again(through(2, 1, 1.035, 1), 6), scaleX: again(through(2, 1, 0.985, 1), 6) },
          neck: { angle: again(through(6, 0, -4, 0, 3, 0), 2), y: again(through(2, 0, 5, 0), 6) },
          cape: {
            angle: again(sway(7, 1.5), 8),
            scaleX: again(through(1.5, 1, 1.1, 0.95, 1), 8),
            scaleY: again(through(1.5, 1, 0.94, 1.04, 1), 8),
          },
          left: { angle: again(sway(5, 2), 6) },
          right: { angle: again(through(4, 0, 9, 0, -4, 0), 3) },
          sword: { angle: again(through(4, 0, 8, 0, -5, 0), 3) },
        },
        slots: { lid: { alpha: blink(2.2, 7.4) }, eyes: { alpha: blink(1.4, 4.9, 5.15, 9.6) } },
      },
    },
  },
} satisfies Record<string, Rig>;
