import { getEffectImagePath, getSeededRandom } from './effect';
import { createEvenlySpacedKeyframes, createSwayKeyframes, type Key, type Motion, type Rig } from './rig';

const ball = (color: 'orange' | 'blue' | 'yellow' | 'purple'): Rig => ({
  size: [60, 60],
  hasCenteredOrigin: true,
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'ball', bone: 'root', image: `img/mini/ball_${color}` }],
  animations: {
    animation: {
      length: 0.6,
      bones: {
        root: {
          scaleX: createEvenlySpacedKeyframes(0.6, 1, 1.08, 1),
          scaleY: createEvenlySpacedKeyframes(0.6, 1, 0.92, 1),
        },
      },
    },
  },
});

const sharkRig: Rig = (() => {
  const createBite = (seconds: number, size: number): Motion => ({
    length: seconds,
    bones: {
      root: {
        angle: createEvenlySpacedKeyframes(seconds, 0, -8, 6, 0),
        scaleX: createEvenlySpacedKeyframes(seconds, 1, size, 1),
        scaleY: createEvenlySpacedKeyframes(seconds, 1, 2 - size, 1),
      },
    },
  });
  return {
    size: [330, 330],
    hasCenteredOrigin: true,
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots: [{ name: 'shark', bone: 'root', image: 'img/prop/5000' }],
    animations: {
      animation: { length: 1.6, bones: { root: { angle: createSwayKeyframes(3, 1.6) } } },
      '01': createBite(0.5, 1.08),
      '02': createBite(0.5, 1.14),
      '03': createBite(0.6, 1.2),
    },
  };
})();

const handWithGunRig: Rig = {
  size: [130, 170],
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'hand', bone: 'root', image: 'img/mini/launcher2', y: 85 }],
  animations: {
    idle: { length: 1.4, bones: { root: { y: createSwayKeyframes(3, 1.4) } } },
    fire: {
      length: 0.16,
      bones: {
        root: {
          y: createEvenlySpacedKeyframes(0.16, 0, -14, 0),
          angle: createEvenlySpacedKeyframes(0.16, 0, 3, 0),
        },
      },
    },
  },
};

/**
 * Layers of falling drops, leaves or snowflakes, from far to near. `rounds` is how often each of them falls in one loop
 * of the animation.
 */
const weatherParticleLayers = [
  { rounds: 1, size: 0.6, alpha: 0.55 },
  { rounds: 2, size: 0.95, alpha: 0.8 },
  { rounds: 3, size: 1.4, alpha: 1 },
];
const PARTICLE_FALL_DISTANCE = 1800;

interface Weather {
  /** Seconds that a drop in the middle layer takes to fall from top to bottom. */
  seconds: number;
  /** Distance that the wind blows a drop sideways while it falls. */
  windDrift: number;
  size: number;
  /** Whether the drops rotate and swing while they fall, like leaves. */
  hasTumblingParticles?: boolean;
}

/** Creates rain, leaves or snow in three layers, which cover even the tallest screen. */
function createWeatherRig(
  image: string,
  { seconds, windDrift, size, hasTumblingParticles = false }: Weather,
): Rig {
  const length = 2 * seconds;
  const dropAngle = hasTumblingParticles
    ? 0
    : (-Math.atan(windDrift / PARTICLE_FALL_DISTANCE) * 180) / Math.PI;
  const drops = Array.from({ length: 48 }, (_, i) => ({
    name: `drop${i}`,
    x: getSeededRandom(2 * i) * (860 + windDrift) - 430,
    phase: getSeededRandom(2 * i + 1),
    // The drops of the nearest layer come last, so that they are drawn in front of all other drops.
    ...weatherParticleLayers[Math.floor(i / 16)],
  }));
  /**
   * Returns the keyframes of one drop, which falls the whole distance `rounds` times. `phase` is the share of the
   * distance that the drop has already covered when the loop begins.
   */
  const createFallKeys = (distance: number, phase: number, rounds: number): Key[] => [
    [0, phase * distance],
    ...Array.from({ length: rounds }, (_, round): Key[] => {
      const end = ((round + 1 - phase) / rounds) * length;
      return [
        [end, distance, 'step'],
        [end, 0],
      ];
    }).flat(),
    [length, phase * distance],
  ];
  return {
    size: [750, 1334],
    hasCenteredOrigin: true,
    bones: drops.map(({ name, x }) => ({ name, x, y: PARTICLE_FALL_DISTANCE / 2, angle: dropAngle })),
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
              y: createFallKeys(-PARTICLE_FALL_DISTANCE, phase, rounds),
              x: createFallKeys(-windDrift, phase, rounds),
              ...(hasTumblingParticles && {
                angle: [[0, 0] as const, [length, i % 2 ? 360 * rounds : -360 * rounds] as const],
                scaleY: createEvenlySpacedKeyframes(length, 1, 0.25, 1, 0.25, 1),
              }),
            },
          ]),
        ),
      },
    },
  };
}

/** Skeletons of balls, weather, a shark, and a hand with a gun. */
export default {
  'prop/5000': sharkRig,
  'ui/launcher2': handWithGunRig,
  'weather/fx_weather03': createWeatherRig(getEffectImagePath('drop'), {
    seconds: 0.9,
    windDrift: 160,
    size: 1,
  }),
  'weather/fx_weather4': createWeatherRig(getEffectImagePath('drop'), {
    seconds: 0.6,
    windDrift: 260,
    size: 1.2,
  }),
  'weather/fx_weather5': createWeatherRig(getEffectImagePath('leaf'), {
    seconds: 3.4,
    windDrift: 420,
    size: 1,
    hasTumblingParticles: true,
  }),
  'weather/fx_weather6': createWeatherRig(getEffectImagePath('flake'), {
    seconds: 5,
    windDrift: 120,
    size: 0.7,
  }),
  'weather/fx_weather7': createWeatherRig(getEffectImagePath('flake'), {
    seconds: 3,
    windDrift: 300,
    size: 1,
  }),
  'img/ModeJumpBall/ball1': ball('orange'),
  'img/ModeJumpBall/ball2': ball('blue'),
  'img/ModeJumpBall/ball3': ball('yellow'),
  'img/ModeJumpBall/ball4': ball('purple'),
} satisfies Record<string, Rig>;
