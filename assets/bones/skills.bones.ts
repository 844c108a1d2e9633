import { blast, effect, flash, fx } from './effect';
import { breathe, type Motion, type Rig, sway, through } from './rig';

/** The half-circle that a great sword cuts. */
const slash = (from: number, to: number): Rig => ({
  size: [600, 400],
  bones: [
    { name: 'root', x: 0, y: 0 },
    { name: 'moon', parent: 'root', x: 0, y: 60 },
  ],
  slots: [{ name: 'moon', bone: 'moon', image: fx('sweep'), y: 140 }],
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

/** Energy that gathers before a long ray, in three strengths. */
const charge: Rig = (() => {
  const gather = (strength: number): Motion => ({
    length: 0.6,
    bones: {
      glow: { scaleX: breathe(1.2, 0.6), scaleY: breathe(1.2, 0.6) },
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
    centred: true,
    bones: [
      { name: 'glow', x: 0, y: 0 },
      { name: 'rays', x: 0, y: 0 },
    ],
    slots: [
      { name: 'glow', bone: 'glow', image: fx('glow_yellow'), scaleX: 0.7, scaleY: 0.7 },
      { name: 'rays', bone: 'rays', image: fx('rays_white') },
    ],
    animations: { ready1: gather(0.35), ready2: gather(0.55), ready3: gather(0.8) },
  };
})();

/** Where a shot ends it flashes in its own colour, and something flies off: few pieces, since many end at once. */
const hit = (
  image: string,
  light: 'yellow' | 'blue' | 'purple' | 'red',
  { count = 5, reach = 78, outward = false, size = 1.5 } = {},
): Rig =>
  effect([160, 160], 0.28, [
    { image, count, reach: [16, reach], size: [size, 0.5], spin: outward ? 0 : 140, turn: 70, outward },
    { image: fx(`clash_${light}`), size: [0.5, 0.8], spin: 24, alpha: [1, 1, 0], for: 0.16 },
  ]);

/** Strikes from above: the picture comes down on the origin, which then bursts. */
const strike = (
  image: string,
  { from, tail, light }: { from: number; tail: number; light: 'yellow' | 'blue' },
): Rig => {
  const burst = effect([160, 160], 0.5, [
    { image: fx(`ring_${light}`), size: [0.3, 1.6], at: 0.12, alpha: [1, 0.8, 0] },
    { image: fx('spark'), count: 7, reach: [20, 130], size: [2, 0.7], outward: true, at: 0.12, for: 0.3 },
    { image: fx(`clash_${light}`), size: [1, 1.7], spin: 30, at: 0.12, for: 0.24, alpha: [1, 1, 0] },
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

/** A long ray that opens, trembles and closes. */
const heldRay: Rig = {
  size: [120, 1600],
  bones: [{ name: 'ray', x: 0, y: 0 }],
  slots: [{ name: 'ray', bone: 'ray', image: fx('beam'), y: 800, scaleX: 0.95, scaleY: 5.4 }],
  animations: {
    in: { length: 0.2, bones: { ray: { scaleX: through(0.2, 0, 1.3, 1) } } },
    loop: { length: 0.2, bones: { ray: { scaleX: breathe(0.82, 0.2) } } },
    out: { length: 0.3, bones: { ray: { scaleX: through(0.3, 1, 1.2, 0) } } },
  },
};

/** Fire on the ground, each flame in its own rhythm. */
const burning: Rig = {
  size: [220, 160],
  centred: true,
  bones: [-72, 72, 0, -36, 36].map((x, i) => ({ name: `flame${i}`, x, y: i < 3 ? -30 : -52 })),
  slots: [0, 1, 2, 3, 4].map((i) => ({ name: `flame${i}`, bone: `flame${i}`, image: fx('flame'), y: 45 })),
  animations: {
    animation: {
      length: 0.6,
      bones: Object.fromEntries(
        [0, 1, 2, 3, 4].map((i) => {
          const [low, high] = i % 2 ? [0.5, 0.75] : [0.7, 0.45];
          return [
            `flame${i}`,
            { scaleY: through(0.6, low, high, low), scaleX: through(0.6, 0.85, 0.95, 0.85) },
          ];
        }),
      ),
    },
  },
};

/** A wall of fire as wide as the field: flames shoot up one through the other, and burst here and there. */
const inferno: Rig = (() => {
  const waves = [0, 0.42, 0.84, 1.26, 1.68, 2.1];
  const columns = [-300, -200, -100, 0, 100, 200, 300];
  const ends = [1, 1, 0] as const;
  return effect(
    [700, 200],
    3,
    [
      ...[-220, 0, 220].map((x) => ({
        image: fx('glow_red'),
        x,
        size: [2, 2] as const,
        alpha: [0.6, 0.9, 0.6] as const,
      })),
      ...waves.flatMap((at, wave) =>
        columns.map((x, i) => ({
          image: fx((i + wave) % 3 ? 'flame' : 'fire'),
          x: x + (wave % 2 ? 50 : 0) - 25,
          y: -40 - ((i * 5 + wave) % 4) * 10,
          at: at + ((i * 3) % 7) * 0.05,
          for: 0.62,
          rise: (i + wave) % 3 ? 50 : 130,
          size: ((i + wave) % 3 ? [1.2, 2.1] : [3.2, 1.2]) as [number, number],
          alpha: ends,
        })),
      ),
      ...[-230, 190, -60, 280, 60, -300].map((x, i) => ({
        image: fx('bang'),
        x,
        y: (i % 2) * 50,
        at: i * 0.42,
        for: 0.24,
        size: [0.5, 1.5] as const,
        spin: 30,
        alpha: ends,
      })),
    ],
    'animation',
    true,
  );
})();

/** What skills and hits leave in the air. */
export default {
  // The most used of all, and taken away after 0.2 s: few pieces, at once. Its middle stays open, as the next head is there.
  'skill/fx_draw': effect([160, 160], 0.24, [
    { image: fx('puff'), count: 5, reach: [58, 104], size: [0.72, 0.25], spin: 50, turn: 70 },
    { image: fx('star_yellow'), count: 4, reach: [40, 116], size: [1.2, 0.5], spin: 160, turn: 20 },
    flash(0.6),
  ]),
  // On the ground, around whoever is hit so hard that he bursts.
  'skill/fx_kill': effect([160, 160], 0.36, [
    { image: fx('ring_white'), size: [0.9, 2.7], alpha: [0.9, 0.5, 0], for: 0.3 },
    { image: fx('bang'), size: [1.3, 1.8], spin: 16, alpha: [1, 0.8, 0], for: 0.14 },
    { image: fx('star_yellow'), count: 7, reach: [90, 220], size: [1.9, 0.7], spin: 180 },
  ]),
  // A wave rolls over the whole field: the hero is beaten.
  'skill/fx_fall': effect([160, 160], 0.6, [
    { image: fx('ring_red'), size: [0.6, 12], alpha: [1, 0.9, 0] },
    { image: fx('bang'), size: [1, 3], spin: 20, alpha: [1, 1, 0], for: 0.3 },
    { image: fx('star_red'), count: 9, reach: [80, 560], size: [3, 1.2], spin: 240 },
  ]),
  // He is back, and drives the dragons away.
  'skill/fx_rise': effect([160, 160], 0.8, [
    { image: fx('ring_blue'), size: [0.4, 12], alpha: [1, 0.8, 0], for: 0.6 },
    { image: fx('rays_blue'), size: [0.8, 2.4], spin: 60, alpha: [1, 1, 0] },
    { image: fx('star_blue'), count: 10, reach: [30, 120], rise: 420, size: [2.2, 0.8], spin: 200 },
    flash(1.8),
  ]),
  // Somebody has grown stronger.
  'skill/fx_gain': effect([160, 160], 0.6, [
    { image: fx('ring_yellow'), size: [0.3, 1.5], alpha: [1, 0.8, 0], for: 0.35 },
    { image: fx('star_yellow'), count: 8, reach: [20, 80], rise: 130, size: [1.5, 0.6], spin: 160 },
    flash(1.1),
  ]),
  // A chest springs open: what is in it stands on cards.
  'skill/fx_chest': effect([160, 160], 0.6, [
    { image: fx('rays_yellow'), size: [0.5, 1.2], spin: 40, alpha: [1, 0.9, 0], for: 0.45 },
    { image: 'img/monster/bits/wood', count: 5, reach: [16, 92], spin: 420, arch: 50, rise: -50, turn: 60 },
    { image: 'img/monster/bits/hoop', count: 2, reach: [16, 84], spin: -420, arch: 60, rise: -50, turn: 10 },
    { image: fx('star_yellow'), count: 9, reach: [20, 110], size: [1.3, 0.6], spin: 200 },
    flash(0.9),
  ]),
  'skill/fx_invincible': effect(
    [200, 220],
    1.2,
    [{ image: fx('bubble'), alpha: [1, 0.75, 1], spin: 0 }],
    'animation',
    true,
  ),
  'skill/fx_buff_ad': effect(
    [200, 220],
    3,
    [
      { image: fx('glow_yellow'), alpha: [0.5, 0.9, 0.5] },
      { image: fx('rays_yellow'), spin: 360, alpha: [0.6, 0.6, 0.6] },
    ],
    'animation',
    true,
  ),
  'skill/fx_call': effect([160, 160], 0.9, [
    { image: fx('rune'), size: [0.3, 1], spin: 180, alpha: [1, 1, 0] },
    { image: fx('star_purple'), count: 6, reach: [60, 20], rise: 50, at: 0.3, alpha: [0, 1, 0] },
  ]),
  'skill/fx_tombstone': {
    size: [160, 160],
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots: [{ name: 'stone', bone: 'root', image: fx('tombstone'), y: 70 }],
    animations: {
      in: {
        length: 0.4,
        bones: { root: { scaleY: through(0.4, 0, 1.15, 1), scaleX: through(0.4, 0.7, 0.95, 1) } },
      },
      idle: { length: 2, bones: { root: { angle: sway(1, 2) } } },
      dead: {
        length: 0.4,
        bones: { root: { scaleY: through(0.4, 1, 0) } },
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
    { image: fx('ring_yellow'), size: [1, 0.15], alpha: [0, 0.9, 1] },
    { image: fx('star_yellow'), count: 6, reach: [76, 8], size: [1, 0.4], alpha: [0, 1, 1] },
  ]),
  'skill/fx_bigsword': slash(70, -70),
  'skill/fx_sword5': slash(-70, 70),
  'skill/fx_knife': {
    size: [40, 100],
    centred: true,
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots: [
      { name: 'trail', bone: 'root', image: fx('trail'), y: -20, alpha: 0.7 },
      { name: 'knife', bone: 'root', image: 'img/bullet/10' },
    ],
    animations: { attack1: { length: 0.3, bones: { root: { scaleY: through(0.3, 1, 1.06, 1) } } } },
  },
  'skill/fx_axe6': {
    size: [160, 160],
    bones: [{ name: 'root', x: 0, y: 80 }],
    slots: [
      { name: 'glow', bone: 'root', image: fx('glow_red'), scaleX: 0.8, scaleY: 0.8 },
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
  'skill/fx_sdq_explosion1': blast(0.7),
  'skill/fx_sdq_explosion2': blast(1),
  'skill/fx_hit_spark': hit(fx('spark'), 'yellow', { count: 6, reach: 104, outward: true }),
  'skill/fx_hit_ice': hit(fx('icicle'), 'blue', { count: 6, reach: 92, size: 1.2 }),
  'skill/fx_hit_fire': hit(fx('fire'), 'red', { reach: 60 }),
  'skill/fx_hit_magic': hit(fx('star_purple'), 'purple', { count: 6, reach: 92 }),
  'skill/fx_hit_punch': effect([160, 160], 0.3, [
    { image: fx('bang'), size: [0.4, 0.78], spin: 20, alpha: [1, 1, 0], for: 0.2 },
    { image: fx('star_yellow'), count: 7, reach: [24, 84], size: [1.2, 0.6], spin: 180 },
    flash(0.8),
  ]),
  // Lies on the ground.
  'skill/fx_stomp': effect([300, 300], 0.45, [
    { image: fx('ring_red'), size: [0.5, 2.3], alpha: [1, 0.9, 0], for: 0.34 },
    { image: fx('puff'), count: 9, reach: [50, 170], size: [2, 0.8], spin: 60, alpha: [1, 0.9, 0] },
    { image: fx('spark'), count: 8, reach: [50, 190], size: [2.2, 0.8], outward: true, for: 0.36 },
  ]),
  'skill/fx_burn': burning,
  'skill/fx_ray': heldRay,
  'skill/fx_lightning': strike(fx('lightning'), { from: 60, tail: 200, light: 'yellow' }),
  'skill/fx_hail': strike('img/bullet/15', { from: 420, tail: 20, light: 'blue' }),
  'skill/long_boss_blast': inferno,
  fx_spark: effect(
    [100, 100],
    0.2,
    [
      { image: fx('spark'), count: 7, reach: [6, 42], outward: true, size: [1, 0.5] },
      { image: fx('glow_white'), size: [0.35, 0.1] },
    ],
    'fx',
  ),
  'monster/flower': {
    ...blast(1.4),
    size: [300, 300],
    animations: { explosion: blast(1.4).animations.animation! },
  },
  'skill/fx_ready': charge,
} satisfies Record<string, Rig>;
