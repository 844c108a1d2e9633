import { chance, fx } from './effect';
import { type Key, type Motion, type Rig, sway, through } from './rig';

const ball = (colour: 'orange' | 'blue' | 'yellow' | 'purple'): Rig => ({
  size: [60, 60],
  centred: true,
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'ball', bone: 'root', image: `img/mini/ball_${colour}` }],
  animations: {
    animation: {
      length: 0.6,
      bones: { root: { scaleX: through(0.6, 1, 1.08, 1), scaleY: through(0.6, 1, 0.92, 1) } },
    },
  },
});

const shark: Rig = (() => {
  const bite = (seconds: number, size: number): Motion => ({
    length: seconds,
    bones: {
      root: {
        angle: through(seconds, 0, -8, 6, 0),
        scaleX: through(seconds, 1, size, 1),
        scaleY: through(seconds, 1, 2 - size, 1),
      },
    },
  });
  return {
    size: [330, 330],
    centred: true,
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots: [{ name: 'shark', bone: 'root', image: 'img/prop/5000' }],
    animations: {
      animation: { length: 1.6, bones: { root: { angle: sway(3, 1.6) } } },
      '01': bite(0.5, 1.08),
      '02': bite(0.5, 1.14),
      '03': bite(0.6, 1.2),
    },
  };
})();

const gunHand: Rig = {
  size: [130, 170],
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'hand', bone: 'root', image: 'img/mini/launcher2', y: 85 }],
  animations: {
    idle: { length: 1.4, bones: { root: { y: sway(3, 1.4) } } },
    fire: { length: 0.16, bones: { root: { y: through(0.16, 0, -14, 0), angle: through(0.16, 0, 3, 0) } } },
  },
};

/** Far, middle and near: how often a drop falls in one loop, its size and its share of the light. */
const depths = [
  { rounds: 1, size: 0.6, alpha: 0.55 },
  { rounds: 2, size: 0.95, alpha: 0.8 },
  { rounds: 3, size: 1.4, alpha: 1 },
];
const FALL = 1800;

interface Fall {
  /** Seconds that a drop of the middle takes from top to bottom. */
  seconds: number;
  /** How far the wind drives it meanwhile. */
  slant: number;
  size: number;
  /** Turns and swings on its way. */
  turns?: boolean;
}

/** Weather in three depths over the whole screen, also that of the tallest phone. */
function falling(image: string, { seconds, slant, size, turns = false }: Fall): Rig {
  const length = 2 * seconds;
  const lean = turns ? 0 : (-Math.atan(slant / FALL) * 180) / Math.PI;
  const drops = Array.from({ length: 48 }, (_, i) => ({
    name: `drop${i}`,
    x: chance(2 * i) * (860 + slant) - 430,
    phase: chance(2 * i + 1),
    // The near ones come last, before the others.
    ...depths[Math.floor(i / 16)],
  }));
  /** All the way once a round, from where it is when the loop begins. */
  const fall = (reach: number, phase: number, rounds: number): Key[] => [
    [0, phase * reach],
    ...Array.from({ length: rounds }, (_, round): Key[] => {
      const end = ((round + 1 - phase) / rounds) * length;
      return [
        [end, reach, 'step'],
        [end, 0],
      ];
    }).flat(),
    [length, phase * reach],
  ];
  return {
    size: [750, 1334],
    centred: true,
    bones: drops.map(({ name, x }) => ({ name, x, y: FALL / 2, angle: lean })),
    slots: drops.map((drop) => ({
      name: drop.name,
      bone: drop.name,
      image,
      scaleX: size * drop.size,
      scaleY: size * drop.size,
      alpha: drop.alpha,
    })),
    animations: {
      more: {
        length,
        bones: Object.fromEntries(
          drops.map(({ name, phase, rounds }, i) => [
            name,
            {
              y: fall(-FALL, phase, rounds),
              x: fall(-slant, phase, rounds),
              ...(turns && {
                angle: [[0, 0] as const, [length, i % 2 ? 360 * rounds : -360 * rounds] as const],
                scaleY: through(length, 1, 0.25, 1, 0.25, 1),
              }),
            },
          ]),
        ),
      },
    },
  };
}

/** Balls, weather and a shark. */
export default {
  'prop/5000': shark,
  'ui/launcher2': gunHand,
  'weather/fx_weather03': falling(fx('drop'), { seconds: 0.9, slant: 160, size: 1 }),
  'weather/fx_weather4': falling(fx('drop'), { seconds: 0.6, slant: 260, size: 1.2 }),
  'weather/fx_weather5': falling(fx('leaf'), { seconds: 3.4, slant: 420, size: 1, turns: true }),
  'weather/fx_weather6': falling(fx('flake'), { seconds: 5, slant: 120, size: 0.7 }),
  'weather/fx_weather7': falling(fx('flake'), { seconds: 3, slant: 300, size: 1 }),
  'img/ModeJumpBall/ball1': ball('orange'),
  'img/ModeJumpBall/ball2': ball('blue'),
  'img/ModeJumpBall/ball3': ball('yellow'),
  'img/ModeJumpBall/ball4': ball('purple'),
} satisfies Record<string, Rig>;
