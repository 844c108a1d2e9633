import { type Colour, celebration, effect, fx, halo, SQUARE } from './effect';
import { breathe, type Rig, sway, through } from './rig';

/** A gem that works on its neighbours: animation2 = it worked, animation1 = it did not. */
function gemWork(colour: Colour): Rig {
  const good = celebration(colour);
  const bad = effect(SQUARE, 0.6, [
    { image: fx('puff'), count: 6, reach: [10, 62], size: [1.2, 0.7], spin: 50, turn: 20 },
  ]);
  const clear = Object.fromEntries(good.slots.map(({ name }) => [name, { alpha: [[0, 0]] as const }]));
  const renamed = <T>(record: Record<string, T> = {}): Record<string, T> =>
    Object.fromEntries(Object.entries(record).map(([id, value]) => [`b${id}`, value]));
  const failure = bad.animations.animation!;
  const success = good.animations.animation!;
  return {
    size: SQUARE,
    centred: true,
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

/** Clouds close over the screen, also that of the tallest phone, and part again. */
const clouds: Rig = (() => {
  const banks = [
    { x: -560, y: 940, to: 380, scale: 2.6 },
    { x: 570, y: 740, to: -370, scale: 2.7 },
    { x: -560, y: 513, to: 380, scale: 2.5 },
    { x: 560, y: 333, to: -360, scale: 2.6 },
    { x: -580, y: 93, to: 400, scale: 2.7 },
    { x: 580, y: -127, to: -380, scale: 2.7 },
    { x: -560, y: -347, to: 390, scale: 2.6 },
    { x: 570, y: -567, to: -370, scale: 2.6 },
    { x: -570, y: -790, to: 390, scale: 2.7 },
  ];
  return {
    size: [750, 1334],
    centred: true,
    bones: banks.map(({ x, y }, i) => ({ name: `bank${i}`, x: x * 1.35, y })),
    slots: banks.map(({ x, scale }, i) => ({
      name: `bank${i}`,
      bone: `bank${i}`,
      image: `img/ModeChains/bg/yun0${x < 0 ? 1 : 2}`,
      scaleX: 1.67 * scale,
      scaleY: 1.67 * scale,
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

const spinner: Rig = {
  size: [100, 100],
  centred: true,
  bones: [{ name: 'root', x: 0, y: 0 }],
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
    { name: 'ring', bone: 'ring', image: fx('ring_white'), alpha: 0, scaleX: 0.6, scaleY: 0.6 },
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

const raised = (y: number, rig: Rig): Rig => ({
  ...rig,
  bones: rig.bones.map((bone) => (bone.name === 'root' ? { ...bone, y } : bone)),
});

/** Celebrations, boxes and everything that moves in views. */
export default {
  'ui/cloud': clouds,
  'ui/spinner': spinner,
  'ui/hand': hand,
  'ui/box': box,
  'ui/egg_machine': eggMachine,
  'ui/fx_levelup': celebration('yellow'),
  'ui/fx_compound_blue': celebration('blue'),
  'ui/fx_compound_yellow': celebration('yellow'),
  'ui/fx_compound_purple': celebration('purple'),
  'ui/fx_promotel_blue': halo('blue'),
  'ui/fx_promotel_yellow': halo('yellow'),
  'ui/fx_promotel_purple': halo('purple'),
  'ui/fx_up': effect(SQUARE, 0.8, [
    { image: fx('glow_green'), alpha: [0.8, 0.8, 0] },
    { image: fx('star_green'), count: 6, reach: [20, 90] },
    { image: fx('up'), rise: 70, size: [0.6, 1.1] },
  ]),
  'ui/fx_down': effect(SQUARE, 0.8, [
    { image: fx('glow_red'), alpha: [0.8, 0.8, 0] },
    { image: fx('down'), rise: -60, size: [1.1, 0.7] },
  ]),
  'ui/fx_ui_egg1': cracking(1),
  'ui/fx_ui_egg2': cracking(2),
  'ui/fx_ui_egg3': cracking(3),
  // Thrown up behind a winner.
  'ui/fx_confetti': effect(
    [750, 900],
    1.8,
    (['yellow', 'blue', 'purple', 'green', 'red'] as const).map((colour, i) => ({
      image: fx(`star_${colour}`),
      count: 7,
      reach: [90, 400] as const,
      size: [1.9, 1.3] as const,
      spin: 500,
      turn: 14 * i,
      arch: 330,
      rise: -330,
      alpha: [1, 1, 0] as const,
    })),
  ),
  'ui/fx_turntable_in': celebration('yellow', [500, 500]),
  // Played below the wheel: one shows in its middle, the other on the sector that won.
  'ui/fx_turntable_reset': raised(176, celebration('white', [500, 500])),
  'ui/fx_turntable_select': raised(326, celebration('red', [200, 200])),
  'ui/fx_turntable_card': celebration('yellow', [200, 200]),
  'ui/fx_turntable_star': halo('yellow'),
  // In white: they take the colour of the fruit.
  'fruit/juice': effect(SQUARE, 0.5, [
    { image: fx('glow_white'), size: [0.5, 1], alpha: [0.8, 0.5, 0] },
    { image: fx('juice'), count: 10, reach: [24, 96], size: [1.1, 0.5], arch: 24, rise: -20 },
    { image: fx('ring_white'), size: [0.4, 0.95], alpha: [1, 0.7, 0], for: 0.3 },
  ]),
  'fruit/ripe': effect(SQUARE, 0.6, [
    { image: fx('rays_white'), size: [0.5, 1.1], spin: 40, alpha: [0.9, 0.7, 0] },
    { image: fx('star_white'), count: 7, reach: [40, 110], size: [1, 0.4], spin: 160 },
  ]),
  'fruit/bump': effect(SQUARE, 0.25, [
    { image: fx('spark'), count: 5, reach: [6, 34], size: [0.8, 0.3], outward: true },
  ]),
  'gem/fx_bsset': celebration('green'),
  'gem/buff_bs1_activation': gemWork('red'),
  'gem/buff_bs4_activation': gemWork('purple'),
  'gem/buff_bs2_activation': gemWork('blue'),
  'gem/buff_bs3_activation': gemWork('yellow'),
  'gem/buff_bs5_activation': gemWork('blue'),
  'gem/buff_bs11_activation': gemWork('purple'),
  'gem/buff_bs20_activation': gemWork('yellow'),
} satisfies Record<string, Rig>;
