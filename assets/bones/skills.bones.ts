import { createExplosionEffect, createFlashLayer, effect, getEffectImagePath } from './effect';
import {
  createBreathingKeyframes,
  createEvenlySpacedKeyframes,
  createSwayKeyframes,
  type Motion,
  type Rig,
} from './rig';

/** Creates the semicircular slash of a huge sword. */
const createSlashRig = (from: number, to: number): Rig => ({
  size: [600, 400],
  bones: [
    { name: 'root', x: 0, y: 0 },
    { name: 'moon', parent: 'root', x: 0, y: 60 },
  ],
  slots: [{ name: 'moon', bone: 'moon', image: getEffectImagePath('sweep'), y: 140 }],
  animations: {
    animation: {
      length: 0.5,
      bones: {
        moon: {
          angle: [
            [0, from, 'sine'],
            [0.32, to],
            [0.5, to],
          ],
          scaleX: [
            [0, 0.7],
            [0.3, 1],
          ],
          scaleY: [
            [0, 0.7],
            [0.3, 1],
          ],
        },
      },
      slots: {
        moon: {
          alpha: [
            [0, 0],
            [0.08, 1],
            [0.3, 1],
            [0.5, 0],
          ],
        },
      },
    },
  },
});

/** Energy that gathers before a long beam is fired, in three strengths. */
const beamChargeRig: Rig = (() => {
  const createChargeAnimation = (strength: number): Motion => ({
    length: 0.6,
    bones: {
      glow: { scaleX: createBreathingKeyframes(1.2, 0.6), scaleY: createBreathingKeyframes(1.2, 0.6) },
      rays: {
        angle: [
          [0, 0],
          [0.6, 60],
        ],
        scaleX: [[0, strength]],
        scaleY: [[0, strength]],
      },
    },
  });
  return {
    size: [160, 160],
    hasCenteredOrigin: true,
    bones: [
      { name: 'glow', x: 0, y: 0 },
      { name: 'rays', x: 0, y: 0 },
    ],
    slots: [
      { name: 'glow', bone: 'glow', image: getEffectImagePath('glow_yellow'), scaleX: 0.7, scaleY: 0.7 },
      { name: 'rays', bone: 'rays', image: getEffectImagePath('rays_white') },
    ],
    animations: {
      ready1: createChargeAnimation(0.35),
      ready2: createChargeAnimation(0.55),
      ready3: createChargeAnimation(0.8),
    },
  };
})();

/**
 * Creates the effect at the end of a bullet's flight, with a flash in the bullet's colour and a few pieces that fly
 * apart. There are only a few pieces, because many bullets end at the same time.
 */
const createHitEffect = (
  image: string,
  light: 'yellow' | 'blue' | 'purple' | 'red',
  { count = 5, reach = 78, pointsOutward = false, size = 1.5 } = {},
): Rig =>
  effect([160, 160], 0.28, [
    {
      image,
      count,
      distance: [16, reach],
      size: [size, 0.5],
      rotation: pointsOutward ? 0 : 140,
      startAngle: 70,
      pointsOutward,
    },
    {
      image: getEffectImagePath(`clash_${light}`),
      size: [0.5, 0.8],
      rotation: 24,
      alpha: [1, 1, 0],
      duration: 0.16,
    },
  ]);

/** Creates an attack from above, in which the picture drops onto the origin and bursts there. */
const createSkyStrikeEffect = (
  image: string,
  { from, tail, light }: { from: number; tail: number; light: 'yellow' | 'blue' },
): Rig => {
  const burst = effect([160, 160], 0.5, [
    { image: getEffectImagePath(`ring_${light}`), size: [0.3, 1.6], at: 0.12, alpha: [1, 0.8, 0] },
    {
      image: getEffectImagePath('spark'),
      count: 7,
      distance: [20, 130],
      size: [2, 0.7],
      pointsOutward: true,
      at: 0.12,
      duration: 0.3,
    },
    {
      image: getEffectImagePath(`clash_${light}`),
      size: [1, 1.7],
      rotation: 30,
      at: 0.12,
      duration: 0.24,
      alpha: [1, 1, 0],
    },
  ]);
  const { bones, slots } = burst.animations.animation;
  return {
    ...burst,
    bones: [...burst.bones, { name: 'fall', parent: 'root', x: 0, y: from }],
    slots: [...burst.slots, { name: 'fall', bone: 'fall', image, y: tail }],
    animations: {
      animation: {
        length: 0.5,
        bones: {
          ...bones,
          fall: {
            y: [
              [0, from],
              [0.12, 0],
            ],
          },
        },
        slots: {
          ...slots,
          fall: {
            alpha: [
              [0, 1],
              [0.2, 1],
              [0.32, 0],
            ],
          },
        },
      },
    },
  };
};

/** A long beam of light that opens, flickers and closes. */
const sustainedBeamRig: Rig = {
  size: [120, 1600],
  bones: [{ name: 'ray', x: 0, y: 0 }],
  slots: [{ name: 'ray', bone: 'ray', image: getEffectImagePath('beam'), y: 800, scaleX: 0.95, scaleY: 5.4 }],
  animations: {
    in: { length: 0.2, bones: { ray: { scaleX: createEvenlySpacedKeyframes(0.2, 0, 1.3, 1) } } },
    loop: { length: 0.2, bones: { ray: { scaleX: createBreathingKeyframes(0.82, 0.2) } } },
    out: { length: 0.3, bones: { ray: { scaleX: createEvenlySpacedKeyframes(0.3, 1, 1.2, 0) } } },
  },
};

/** Fire on the ground. Neighbouring flames flicker differently. */
const groundFireRig: Rig = {
  size: [220, 160],
  hasCenteredOrigin: true,
  bones: [-72, 72, 0, -36, 36].map((x, i) => ({ name: `flame${i}`, x, y: i < 3 ? -30 : -52 })),
  slots: [0, 1, 2, 3, 4].map((i) => ({
    name: `flame${i}`,
    bone: `flame${i}`,
    image: getEffectImagePath('flame'),
    y: 45,
  })),
  animations: {
    animation: {
      length: 0.6,
      bones: Object.fromEntries(
        [0, 1, 2, 3, 4].map((i) => {
          const [low, high] = i % 2 ? [0.5, 0.75] : [0.7, 0.45];
          return [
            `flame${i}`,
            {
              scaleY: createEvenlySpacedKeyframes(0.6, low, high, low),
              scaleX: createEvenlySpacedKeyframes(0.6, 0.85, 0.95, 0.85),
            },
          ];
        }),
      ),
    },
  },
};

/** A wall of fire as wide as the battlefield. Flames shoot up one after another, and some of them explode. */
const fireWallRig: Rig = (() => {
  const waves = [0, 0.42, 0.84, 1.26, 1.68, 2.1];
  const columns = [-300, -200, -100, 0, 100, 200, 300];
  const ends = [1, 1, 0] as const;
  return effect(
    [700, 200],
    3,
    [
      ...[-220, 0, 220].map((x) => ({
        image: getEffectImagePath('glow_red'),
        x,
        size: [2, 2] as const,
        alpha: [0.6, 0.9, 0.6] as const,
      })),
      ...waves.flatMap((at, wave) =>
        columns.map((x, i) => ({
          image: getEffectImagePath((i + wave) % 3 ? 'flame' : 'fire'),
          x: x + (wave % 2 ? 50 : 0) - 25,
          y: -40 - ((i * 5 + wave) % 4) * 10,
          at: at + ((i * 3) % 7) * 0.05,
          duration: 0.62,
          riseHeight: (i + wave) % 3 ? 50 : 130,
          size: ((i + wave) % 3 ? [1.2, 2.1] : [3.2, 1.2]) as [number, number],
          alpha: ends,
        })),
      ),
      ...[-230, 190, -60, 280, 60, -300].map((x, i) => ({
        image: getEffectImagePath('bang'),
        x,
        y: (i % 2) * 50,
        at: i * 0.42,
        duration: 0.24,
        size: [0.5, 1.5] as const,
        rotation: 30,
        alpha: ends,
      })),
    ],
    'animation',
    true,
  );
})();

/** Effects of skills and hits. */
export default {
  // This effect is used most often, and is removed after 0.2 seconds. It therefore has only a few pieces, which appear
  // immediately. Its middle stays empty, so that the dragon's head behind it remains visible.
  'skill/fx_draw': effect([160, 160], 0.24, [
    {
      image: getEffectImagePath('puff'),
      count: 5,
      distance: [58, 104],
      size: [0.72, 0.25],
      rotation: 50,
      startAngle: 70,
    },
    {
      image: getEffectImagePath('star_yellow'),
      count: 4,
      distance: [40, 116],
      size: [1.2, 0.5],
      rotation: 160,
      startAngle: 20,
    },
    createFlashLayer(0.6),
  ]),
  // A shock wave on the ground around an enemy that bursts.
  'skill/fx_kill': effect([160, 160], 0.36, [
    { image: getEffectImagePath('ring_white'), size: [0.9, 2.7], alpha: [0.9, 0.5, 0], duration: 0.3 },
    { image: getEffectImagePath('bang'), size: [1.3, 1.8], rotation: 16, alpha: [1, 0.8, 0], duration: 0.14 },
    {
      image: getEffectImagePath('star_yellow'),
      count: 7,
      distance: [90, 220],
      size: [1.9, 0.7],
      rotation: 180,
    },
  ]),
  // A wave that rolls over the whole field when the hero is defeated.
  'skill/fx_fall': effect([160, 160], 0.6, [
    { image: getEffectImagePath('ring_red'), size: [0.6, 12], alpha: [1, 0.9, 0] },
    { image: getEffectImagePath('bang'), size: [1, 3], rotation: 20, alpha: [1, 1, 0], duration: 0.3 },
    { image: getEffectImagePath('star_red'), count: 9, distance: [80, 560], size: [3, 1.2], rotation: 240 },
  ]),
  // A wave that drives the dragons away when the hero is revived.
  'skill/fx_rise': effect([160, 160], 0.8, [
    { image: getEffectImagePath('ring_blue'), size: [0.4, 12], alpha: [1, 0.8, 0], duration: 0.6 },
    { image: getEffectImagePath('rays_blue'), size: [0.8, 2.4], rotation: 60, alpha: [1, 1, 0] },
    {
      image: getEffectImagePath('star_blue'),
      count: 10,
      distance: [30, 120],
      riseHeight: 420,
      size: [2.2, 0.8],
      rotation: 200,
    },
    createFlashLayer(1.8),
  ]),
  // Stars that rise around a fighter who has become stronger.
  'skill/fx_gain': effect([160, 160], 0.6, [
    { image: getEffectImagePath('ring_yellow'), size: [0.3, 1.5], alpha: [1, 0.8, 0], duration: 0.35 },
    {
      image: getEffectImagePath('star_yellow'),
      count: 8,
      distance: [20, 80],
      riseHeight: 130,
      size: [1.5, 0.6],
      rotation: 160,
    },
    createFlashLayer(1.1),
  ]),
  // A treasure chest that springs open. Its contents are displayed on cards afterwards.
  'skill/fx_chest': effect([160, 160], 0.6, [
    {
      image: getEffectImagePath('rays_yellow'),
      size: [0.5, 1.2],
      rotation: 40,
      alpha: [1, 0.9, 0],
      duration: 0.45,
    },
    {
      image: 'img/monster/bits/wood',
      count: 5,
      distance: [16, 92],
      rotation: 420,
      arcHeight: 50,
      riseHeight: -50,
      startAngle: 60,
    },
    {
      image: 'img/monster/bits/hoop',
      count: 2,
      distance: [16, 84],
      rotation: -420,
      arcHeight: 60,
      riseHeight: -50,
      startAngle: 10,
    },
    {
      image: getEffectImagePath('star_yellow'),
      count: 9,
      distance: [20, 110],
      size: [1.3, 0.6],
      rotation: 200,
    },
    createFlashLayer(0.9),
  ]),
  'skill/fx_invincible': effect(
    [200, 220],
    1.2,
    [{ image: getEffectImagePath('bubble'), alpha: [1, 0.75, 1], rotation: 0 }],
    'animation',
    true,
  ),
  'skill/fx_buff_ad': effect(
    [200, 220],
    3,
    [
      { image: getEffectImagePath('glow_yellow'), alpha: [0.5, 0.9, 0.5] },
      { image: getEffectImagePath('rays_yellow'), rotation: 360, alpha: [0.6, 0.6, 0.6] },
    ],
    'animation',
    true,
  ),
  'skill/fx_call': effect([160, 160], 0.9, [
    { image: getEffectImagePath('rune'), size: [0.3, 1], rotation: 180, alpha: [1, 1, 0] },
    {
      image: getEffectImagePath('star_purple'),
      count: 6,
      distance: [60, 20],
      riseHeight: 50,
      at: 0.3,
      alpha: [0, 1, 0],
    },
  ]),
  'skill/fx_tombstone': {
    size: [160, 160],
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots: [{ name: 'stone', bone: 'root', image: getEffectImagePath('tombstone'), y: 70 }],
    animations: {
      in: {
        length: 0.4,
        bones: {
          root: {
            scaleY: createEvenlySpacedKeyframes(0.4, 0, 1.15, 1),
            scaleX: createEvenlySpacedKeyframes(0.4, 0.7, 0.95, 1),
          },
        },
      },
      idle: { length: 2, bones: { root: { angle: createSwayKeyframes(1, 2) } } },
      dead: {
        length: 0.4,
        bones: { root: { scaleY: createEvenlySpacedKeyframes(0.4, 1, 0) } },
        slots: {
          stone: {
            alpha: [
              [0.2, 1],
              [0.4, 0],
            ],
          },
        },
      },
    },
  },
  'skill/fx_arch_addpower': effect([160, 160], 0.5, [
    { image: getEffectImagePath('ring_yellow'), size: [1, 0.15], alpha: [0, 0.9, 1] },
    {
      image: getEffectImagePath('star_yellow'),
      count: 6,
      distance: [76, 8],
      size: [1, 0.4],
      alpha: [0, 1, 1],
    },
  ]),
  'skill/fx_bigsword': createSlashRig(70, -70),
  'skill/fx_sword5': createSlashRig(-70, 70),
  'skill/fx_knife': {
    size: [40, 100],
    hasCenteredOrigin: true,
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots: [
      { name: 'trail', bone: 'root', image: getEffectImagePath('trail'), y: -20, alpha: 0.7 },
      { name: 'knife', bone: 'root', image: 'img/bullet/10' },
    ],
    animations: {
      attack1: { length: 0.3, bones: { root: { scaleY: createEvenlySpacedKeyframes(0.3, 1, 1.06, 1) } } },
    },
  },
  'skill/fx_axe6': {
    size: [160, 160],
    bones: [{ name: 'root', x: 0, y: 80 }],
    slots: [
      { name: 'glow', bone: 'root', image: getEffectImagePath('glow_red'), scaleX: 0.8, scaleY: 0.8 },
      { name: 'axe', bone: 'root', image: 'img/hero/weapon/1007', scaleX: 1.4, scaleY: 1.4 },
    ],
    animations: {
      idle: {
        length: 0.5,
        bones: {
          root: {
            angle: [
              [0, 0],
              [0.5, -360],
            ],
          },
        },
      },
    },
  },
  'skill/fx_sdq_explosion1': createExplosionEffect(0.7),
  'skill/fx_sdq_explosion2': createExplosionEffect(1),
  'skill/fx_hit_spark': createHitEffect(getEffectImagePath('spark'), 'yellow', {
    count: 6,
    reach: 104,
    pointsOutward: true,
  }),
  'skill/fx_hit_ice': createHitEffect(getEffectImagePath('icicle'), 'blue', {
    count: 6,
    reach: 92,
    size: 1.2,
  }),
  'skill/fx_hit_fire': createHitEffect(getEffectImagePath('fire'), 'red', { reach: 60 }),
  'skill/fx_hit_magic': createHitEffect(getEffectImagePath('star_purple'), 'purple', { count: 6, reach: 92 }),
  'skill/fx_hit_punch': effect([160, 160], 0.3, [
    { image: getEffectImagePath('bang'), size: [0.4, 0.78], rotation: 20, alpha: [1, 1, 0], duration: 0.2 },
    {
      image: getEffectImagePath('star_yellow'),
      count: 7,
      distance: [24, 84],
      size: [1.2, 0.6],
      rotation: 180,
    },
    createFlashLayer(0.8),
  ]),
  // A shock wave that lies flat on the ground.
  'skill/fx_stomp': effect([300, 300], 0.45, [
    { image: getEffectImagePath('ring_red'), size: [0.5, 2.3], alpha: [1, 0.9, 0], duration: 0.34 },
    {
      image: getEffectImagePath('puff'),
      count: 9,
      distance: [50, 170],
      size: [2, 0.8],
      rotation: 60,
      alpha: [1, 0.9, 0],
    },
    {
      image: getEffectImagePath('spark'),
      count: 8,
      distance: [50, 190],
      size: [2.2, 0.8],
      pointsOutward: true,
      duration: 0.36,
    },
  ]),
  'skill/fx_burn': groundFireRig,
  'skill/fx_ray': sustainedBeamRig,
  'skill/fx_lightning': createSkyStrikeEffect(getEffectImagePath('lightning'), {
    from: 60,
    tail: 200,
    light: 'yellow',
  }),
  'skill/fx_hail': createSkyStrikeEffect('img/bullet/15', { from: 420, tail: 20, light: 'blue' }),
  'skill/long_boss_blast': fireWallRig,
  fx_spark: effect(
    [100, 100],
    0.2,
    [
      {
        image: getEffectImagePath('spark'),
        count: 7,
        distance: [6, 42],
        pointsOutward: true,
        size: [1, 0.5],
      },
      { image: getEffectImagePath('glow_white'), size: [0.35, 0.1] },
    ],
    'fx',
  ),
  'monster/flower': {
    ...createExplosionEffect(1.4),
    size: [300, 300],
    animations: { explosion: createExplosionEffect(1.4).animations.animation! },
  },
  'skill/fx_ready': beamChargeRig,
} satisfies Record<string, Rig>;
