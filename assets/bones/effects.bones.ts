import { type Bone, breathe, type Key, type Motion, type Rig, type Slot, sway, through } from './rig';

/** One or more copies of a picture that appear, move and fade. */
interface Layer {
  image: string;
  /** Copies, spread evenly around the middle. */
  count?: number;
  /** Distance from the middle at the beginning and at the end. */
  reach?: readonly [number, number];
  /** Size at the beginning and at the end. */
  size?: readonly [number, number];
  /** Degrees it turns in its time. */
  spin?: number;
  /** First direction of the copies; each picture points its own way with `outward`. */
  turn?: number;
  outward?: boolean;
  /** Seconds from which and for how long it shows; default: all the time. */
  at?: number;
  for?: number;
  /** Visibility at the beginning, in the middle and at the end. */
  alpha?: readonly [number, number, number];
  x?: number;
  y?: number;
  /** Height it rises by, or falls. */
  rise?: number;
}

function effect(
  size: readonly [number, number],
  length: number,
  layers: readonly Layer[],
  name = 'animation',
  loop = false,
): Rig {
  const bones: Bone[] = [{ name: 'root', x: 0, y: size[1] / 2 }];
  const slots: Slot[] = [];
  const motion: Motion & { bones: NonNullable<Motion['bones']>; slots: NonNullable<Motion['slots']> } = {
    length,
    bones: {},
    slots: {},
  };
  layers.forEach((layer, number) => {
    const {
      count = 1,
      reach = [0, 0],
      size: grow = [1, 1],
      spin = 0,
      turn = 90,
      outward = false,
      x = 0,
      y = 0,
      rise = 0,
    } = layer;
    const from = layer.at ?? 0;
    const to = from + (layer.for ?? length - from);
    const alpha = layer.alpha ?? (loop ? [1, 1, 1] : [1, 1, 0]);
    const run = (a: number, b: number): Key[] => [
      [from, a, 'sine'],
      [to, b],
    ];
    for (let i = 0; i < count; i++) {
      const id = `${number}.${i}`;
      const angle = turn + (i * 360) / count;
      const [dx, dy] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
      bones.push({ name: id, parent: 'root', x, y, angle: outward ? angle : 0 });
      slots.push({ name: id, bone: id, image: layer.image, alpha: from > 0 ? 0 : alpha[0] });
      motion.bones[id] = {
        x: run(dx * reach[0], dx * reach[1]),
        y: run(dy * reach[0], dy * reach[1] + rise),
        scaleX: run(grow[0], grow[1]),
        scaleY: run(grow[0], grow[1]),
        ...(spin && {
          angle: [
            [from, 0],
            [to, spin],
          ],
        }),
      };
      motion.slots[id] = {
        alpha: [
          ...(from > 0 ? ([[0, 0, 'step']] as const) : []),
          [from, alpha[0]],
          [(from + to) / 2, alpha[1]],
          [to, alpha[2]],
        ],
      };
    }
  });
  return { size, bones, slots, animations: { [name]: motion } };
}

const fx = (name: string): string => `img/fx/${name}`;
type Colour = 'white' | 'yellow' | 'blue' | 'purple' | 'green' | 'red';
const SQUARE = [220, 220] as const;

/** Light, ring and stars that burst out: something got better. */
function celebration(colour: Colour, size: readonly [number, number] = SQUARE): Rig {
  const k = size[0] / SQUARE[0];
  return effect(size, 0.7, [
    { image: fx(`rays_${colour}`), size: [0.3 * k, 1.1 * k], spin: 50, alpha: [0.9, 0.9, 0] },
    { image: fx(`ring_${colour}`), size: [0.2 * k, 1.35 * k], alpha: [1, 0.8, 0] },
    { image: fx(`star_${colour}`), count: 7, reach: [14 * k, 104 * k], size: [0.5 * k, k], spin: 160 },
  ]);
}

/** Turns behind something that is worth a look. */
const halo = (colour: Colour): Rig =>
  effect(
    SQUARE,
    4,
    [
      { image: fx(`glow_${colour}`), alpha: [0.7, 1, 0.7], size: [1, 1] },
      { image: fx(`rays_${colour}`), spin: 360, alpha: [0.8, 0.8, 0.8] },
    ],
    'animation',
    true,
  );

const blast = (size: number): Rig =>
  effect([200, 200], 0.45, [
    { image: fx('glow_yellow'), size: [0.6 * size, 1.2 * size], alpha: [1, 0.7, 0] },
    { image: fx('bang'), size: [0.35 * size, 1.05 * size], spin: 24, for: 0.3, alpha: [1, 1, 0] },
    { image: fx('puff'), count: 6, reach: [20 * size, 74 * size], size: [1.1 * size, 0.4 * size], at: 0.1 },
  ]);

/** A gem that works on its neighbours: animation2 = it worked, animation1 = it did not. */
function gemWork(colour: Colour): Rig {
  const good = celebration(colour);
  const bad = effect(SQUARE, 0.6, [
    { image: fx('puff'), count: 6, reach: [10, 70], size: [1.2, 0.4], turn: 20 },
  ]);
  const clear = Object.fromEntries(good.slots.map(({ name }) => [name, { alpha: [[0, 0]] as const }]));
  const renamed = <T>(record: Record<string, T> = {}): Record<string, T> =>
    Object.fromEntries(Object.entries(record).map(([id, value]) => [`b${id}`, value]));
  const failure = bad.animations.animation!;
  const success = good.animations.animation!;
  return {
    size: SQUARE,
    bones: [...good.bones, ...bad.bones.slice(1).map((bone) => ({ ...bone, name: `b${bone.name}` }))],
    slots: [
      ...good.slots,
      ...bad.slots.map((slot) => ({ ...slot, name: `b${slot.name}`, bone: `b${slot.bone}`, alpha: 0 })),
    ],
    animations: {
      animation2: success,
      animation: success,
      animation1: {
        length: failure.length,
        bones: renamed(failure.bones),
        slots: { ...clear, ...renamed(failure.slots) },
      },
    },
  };
}

const cracking = (egg: number): Rig => ({
  size: [160, 200],
  bones: [
    { name: 'root', x: 0, y: 0 },
    { name: 'bottom', parent: 'root', x: 0, y: 92 },
    { name: 'top', parent: 'root', x: 0, y: 92 },
    { name: 'light', parent: 'root', x: 0, y: 100 },
  ],
  slots: [
    { name: 'light', bone: 'light', image: fx('rays_yellow'), alpha: 0 },
    { name: 'bottom', bone: 'bottom', image: fx(`egg${egg}_bottom`) },
    { name: 'top', bone: 'top', image: fx(`egg${egg}_top`) },
  ],
  animations: {
    idle: { length: 1.6, bones: { root: { angle: sway(4, 1.6) } } },
    animation: {
      length: 1,
      bones: {
        root: {
          angle: [
            [0, 0],
            [0.1, 9],
            [0.2, -9],
            [0.3, 9],
            [0.4, 0],
          ],
        },
        top: {
          y: [
            [0, 0],
            [0.45, 0],
            [0.8, 86],
          ],
          angle: [
            [0, 0],
            [0.45, 0],
            [0.8, -50],
          ],
        },
        light: {
          scaleX: [
            [0.4, 0.2],
            [0.8, 1.1],
          ],
          scaleY: [
            [0.4, 0.2],
            [0.8, 1.1],
          ],
        },
      },
      slots: {
        light: {
          alpha: [
            [0, 0],
            [0.4, 0],
            [0.55, 1],
            [1, 0],
          ],
        },
        top: {
          alpha: [
            [0, 1],
            [0.7, 1],
            [0.95, 0],
          ],
        },
      },
    },
  },
});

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

/** Clouds close over the screen, and part again. */
const clouds: Rig = (() => {
  const banks = [
    { x: -560, y: 1180, to: 380, scale: 2.5 },
    { x: 560, y: 1000, to: -360, scale: 2.6 },
    { x: -580, y: 760, to: 400, scale: 2.7 },
    { x: 580, y: 540, to: -380, scale: 2.7 },
    { x: -560, y: 320, to: 390, scale: 2.6 },
    { x: 570, y: 100, to: -370, scale: 2.6 },
  ];
  return {
    size: [750, 1334],
    bones: banks.map(({ x, y }, i) => ({ name: `bank${i}`, x: x * 1.35, y })),
    slots: banks.map(({ scale }, i) => ({
      name: `bank${i}`,
      bone: `bank${i}`,
      image: `img/ModeChains/bg/yun0${(i % 2) + 1}`,
      scaleX: scale,
      scaleY: scale,
    })),
    animations: {
      animation: {
        length: 3,
        bones: Object.fromEntries(
          banks.map(({ to }, i) => [
            `bank${i}`,
            {
              x: [
                [0, 0, 'sine'],
                [1.1, to * 1.35],
                [1.9, to * 1.35, 'sine'],
                [3, 0],
              ] as const,
            },
          ]),
        ),
      },
    },
  };
})();

const ball = (colour: Colour): Rig => ({
  size: [60, 60],
  bones: [{ name: 'root', x: 0, y: 30 }],
  slots: [{ name: 'ball', bone: 'root', image: fx(`ball_${colour}`) }],
  animations: {
    animation: {
      length: 0.6,
      bones: { root: { scaleX: through(0.6, 1, 1.08, 1), scaleY: through(0.6, 1, 0.92, 1) } },
    },
  },
});

const spinner: Rig = {
  size: [100, 100],
  bones: [{ name: 'root', x: 0, y: 50 }],
  slots: [{ name: 'wheel', bone: 'root', image: 'img/kit/spinner' }],
  // A petal at a time, as clocks do.
  animations: {
    animation: {
      length: 1,
      bones: { root: { angle: Array.from({ length: 11 }, (_, i) => [i / 10, -36 * i, 'step'] as const) } },
    },
  },
};

/** The guide's finger taps. */
const hand: Rig = {
  size: [110, 130],
  bones: [
    { name: 'root', x: 0, y: 0 },
    { name: 'hand', parent: 'root', x: 0, y: 65 },
    { name: 'ring', parent: 'root', x: -4, y: 126 },
  ],
  slots: [
    { name: 'ring', bone: 'ring', image: fx('ring_yellow'), alpha: 0, scaleX: 0.6, scaleY: 0.6 },
    { name: 'hand', bone: 'hand', image: fx('hand') },
  ],
  animations: {
    idle: {
      length: 1,
      bones: {
        hand: {
          y: [
            [0, -16, 'sine'],
            [0.3, 0],
            [0.45, 0, 'sine'],
            [1, -16],
          ],
          scaleX: through(0.9, 1.08, 0.96, 1.08),
          scaleY: through(0.9, 1.08, 0.96, 1.08),
        },
        ring: {
          scaleX: [
            [0.3, 0.2],
            [0.8, 1.1],
          ],
          scaleY: [
            [0.3, 0.2],
            [0.8, 1.1],
          ],
        },
      },
      slots: {
        ring: {
          alpha: [
            [0, 0],
            [0.3, 0],
            [0.34, 1],
            [0.8, 0],
          ],
        },
      },
    },
  },
};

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
    bones: [{ name: 'root', x: 0, y: 165 }],
    slots: [{ name: 'shark', bone: 'root', image: 'img/prop/5000' }],
    animations: {
      animation: { length: 1.6, bones: { root: { angle: sway(3, 1.6) } } },
      '01': bite(0.5, 1.08),
      '02': bite(0.5, 1.14),
      '03': bite(0.6, 1.2),
    },
  };
})();

/** A box that waits and springs open; its skins are the boxes from poor to rich. */
const box: Rig = {
  size: [170, 170],
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [
    { name: 'closed', bone: 'root', image: 'img/mini/box1', y: 85 },
    { name: 'opened', bone: 'root', image: 'img/mini/box1_open', y: 95, alpha: 0 },
  ],
  skins: Object.fromEntries(
    [1, 2, 3, 4].map((i) => [`bx0${i}`, { closed: `img/mini/box${i}`, opened: `img/mini/box${i}_open` }]),
  ),
  animations: {
    idle: {
      length: 1.6,
      bones: {
        root: {
          angle: [
            [0, 0],
            [1, 0],
            [1.1, 5],
            [1.2, -5],
            [1.3, 5],
            [1.4, 0],
          ],
          scaleY: through(0.8, 1, 1.03, 1),
        },
      },
    },
    open: {
      length: 0.8,
      bones: {
        root: { scaleY: through(0.6, 1, 0.82, 1.18, 0.96, 1), scaleX: through(0.6, 1, 1.12, 0.94, 1.02, 1) },
      },
      slots: {
        closed: {
          alpha: [
            [0, 1, 'step'],
            [0.28, 0],
          ],
        },
        opened: {
          alpha: [
            [0, 0, 'step'],
            [0.28, 1],
          ],
        },
      },
    },
  },
};

const eggMachine: Rig = {
  size: [260, 340],
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'machine', bone: 'root', image: 'img/mini/egg_machine', y: 170 }],
  animations: {
    idle: { length: 2, bones: { root: { scaleY: breathe(1.02, 2) } } },
    loop: { length: 0.3, bones: { root: { angle: sway(3, 0.3), y: through(0.3, 0, 6, 0, 4, 0) } } },
  },
};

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
    bones: [
      { name: 'glow', x: 0, y: 80 },
      { name: 'rays', x: 0, y: 80 },
    ],
    slots: [
      { name: 'glow', bone: 'glow', image: fx('glow_yellow'), scaleX: 0.7, scaleY: 0.7 },
      { name: 'rays', bone: 'rays', image: fx('rays_white') },
    ],
    animations: { ready1: gather(0.35), ready2: gather(0.55), ready3: gather(0.8) },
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

/** Weather that falls over the whole field. */
function falling(image: string, seconds: number, slant: number, size: number): Rig {
  const drops = Array.from({ length: 36 }, (_, i) => ({
    name: `drop${i}`,
    x: ((i * 283) % 860) - 430,
    y: 1400,
    late: ((i * 0.61803) % 1) * seconds,
  }));
  return {
    size: [750, 1334],
    bones: drops.map(({ name, x, y }) => ({ name, x, y })),
    slots: drops.map(({ name }) => ({ name, bone: name, image, scaleX: size, scaleY: size })),
    animations: {
      more: {
        length: seconds,
        // Each drop falls all the way once, from where it is when the loop begins.
        bones: Object.fromEntries(
          drops.map(({ name, late }) => {
            const part = late / seconds;
            const at = (fallen: number, reach: number): number => -fallen * reach;
            return [
              name,
              {
                y: [
                  [0, at(part, 1460)],
                  [seconds - late, -1460, 'step'],
                  [seconds - late, 0],
                  [seconds, at(part, 1460)],
                ] as const,
                x: [
                  [0, at(part, slant)],
                  [seconds - late, -slant, 'step'],
                  [seconds - late, 0],
                  [seconds, at(part, slant)],
                ] as const,
              },
            ];
          }),
        ),
      },
    },
  };
}

/** Light, smoke and everything that shows for a moment. */
export default {
  // The most used of all: few pieces.
  'skill/fx_draw': effect([160, 160], 0.4, [
    { image: fx('ring_white'), size: [0.2, 0.85], alpha: [0.9, 0.5, 0], for: 0.25 },
    { image: fx('puff'), count: 5, reach: [12, 52], size: [1.15, 0.35], turn: 70 },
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
    bones: [{ name: 'root', x: 0, y: 50 }],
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
      { name: 'axe', bone: 'root', image: 'img/hero/w1007', scaleX: 1.4, scaleY: 1.4 },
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
  'skill/long_boss_blast': effect(
    [700, 200],
    3,
    [-270, -135, 0, 135, 270].flatMap((x, i) => [
      { image: fx('glow_red'), x, size: [1.2, 1.2] as const, alpha: [0.5, 0.9, 0.5] as const },
      ...[0, 1, 2, 3, 4].map((k) => ({
        image: fx('flame'),
        x,
        y: -30,
        at: k * 0.55 + i * 0.06,
        for: 0.55,
        rise: 44,
        size: [0.9, 1.25] as const,
        alpha: [0.4, 1, 0] as const,
      })),
    ]),
    'animation',
    true,
  ),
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
  'prop/5000': shark,

  'ui/cloud': clouds,
  'ui/spinner': spinner,
  'ui/hand': hand,
  'ui/box': box,
  'ui/egg_machine': eggMachine,
  'ui/launcher2': gunHand,
  'skill/fx_ready': charge,

  'weather/fx_weather03': falling(fx('drop'), 0.9, 160, 1),
  'weather/fx_weather4': falling(fx('drop'), 0.6, 260, 1.2),
  'weather/fx_weather5': falling(fx('leaf'), 2.6, 420, 1),
  'weather/fx_weather6': falling(fx('snow'), 4, 120, 0.6),
  'weather/fx_weather7': falling(fx('snow'), 2.4, 260, 0.9),

  'ui/fx_levelup': celebration('yellow'),
  'ui/fx_compound_blue': celebration('blue'),
  'ui/fx_compound_yellow': celebration('yellow'),
  'ui/fx_compound_purple': celebration('purple'),
  'ui/fx_promotel_blue': halo('blue'),
  'ui/fx_promotel_yellow': halo('yellow'),
  'ui/fx_promotel_purple': halo('purple'),
  'ui/fx_up': effect(SQUARE, 0.8, [
    { image: fx('glow_green'), alpha: [0.8, 0.8, 0] },
    { image: fx('up'), rise: 70, size: [0.6, 1.1] },
    { image: fx('star_green'), count: 6, reach: [20, 90] },
  ]),
  'ui/fx_down': effect(SQUARE, 0.8, [
    { image: fx('glow_red'), alpha: [0.8, 0.8, 0] },
    { image: fx('down'), rise: -60, size: [1.1, 0.7] },
  ]),
  'ui/fx_ui_egg1': cracking(1),
  'ui/fx_ui_egg2': cracking(2),
  'ui/fx_ui_egg3': cracking(3),
  'ui/fx_turntable_in': celebration('yellow', [500, 500]),
  'ui/fx_turntable_reset': celebration('white', [500, 500]),
  'ui/fx_turntable_select': celebration('red', [200, 200]),
  'ui/fx_turntable_card': celebration('yellow', [200, 200]),
  'ui/fx_turntable_star': halo('yellow'),

  'gem/fx_bsset': celebration('green'),
  'gem/buff_bs1_activation': gemWork('red'),
  'gem/buff_bs4_activation': gemWork('purple'),
  'gem/buff_bs2_activation': gemWork('blue'),
  'gem/buff_bs3_activation': gemWork('yellow'),
  'gem/buff_bs5_activation': gemWork('blue'),
  'gem/buff_bs11_activation': gemWork('purple'),
  'gem/buff_bs20_activation': gemWork('yellow'),

  'img/ModeJumpBall/ball1': ball('red'),
  'img/ModeJumpBall/ball2': ball('blue'),
  'img/ModeJumpBall/ball3': ball('yellow'),
  'img/ModeJumpBall/ball4': ball('green'),
} satisfies Record<string, Rig>;
