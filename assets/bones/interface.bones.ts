import {
  createCelebrationEffect,
  createHaloEffect,
  DEFAULT_EFFECT_SIZE,
  type EffectColor,
  effect,
  getEffectImagePath,
} from './effect';
import { createBreathingKeyframes, createEvenlySpacedKeyframes, createSwayKeyframes, type Rig } from './rig';

/**
 * Creates the effect of a gem that may fail when the player uses it on another item. `animation2` is played if the gem
 * worked, and `animation1` if it failed.
 */
function createGemEffect(color: EffectColor): Rig {
  const successEffect = createCelebrationEffect(color);
  const failureEffect = effect(DEFAULT_EFFECT_SIZE, 0.6, [
    {
      image: getEffectImagePath('puff'),
      count: 6,
      distance: [10, 62],
      size: [1.2, 0.7],
      rotation: 50,
      startAngle: 20,
    },
  ]);
  const hiddenSlots = Object.fromEntries(
    successEffect.slots.map(({ name }) => [name, { alpha: [[0, 0]] as const }]),
  );
  const addPrefix = <T>(record: Record<string, T> = {}): Record<string, T> =>
    Object.fromEntries(Object.entries(record).map(([id, value]) => [`b${id}`, value]));
  const failure = failureEffect.animations.animation!;
  const success = successEffect.animations.animation!;
  return {
    size: DEFAULT_EFFECT_SIZE,
    hasCenteredOrigin: true,
    bones: [
      ...successEffect.bones,
      ...failureEffect.bones.slice(1).map((bone) => ({ ...bone, name: `b${bone.name}` })),
    ],
    slots: [
      ...successEffect.slots,
      ...failureEffect.slots.map((slot) => ({
        ...slot,
        name: `b${slot.name}`,
        bone: `b${slot.bone}`,
        alpha: 0,
      })),
    ],
    animations: {
      animation2: success,
      animation: success,
      animation1: {
        length: failure.length,
        bones: addPrefix(failure.bones),
        slots: { ...hiddenSlots, ...addPrefix(failure.slots) },
      },
    },
  };
}

const createCrackingEggRig = (egg: number): Rig => ({
  size: [160, 200],
  bones: [
    { name: 'root', x: 0, y: 0 },
    { name: 'bottom', parent: 'root', x: 0, y: 92 },
    { name: 'top', parent: 'root', x: 0, y: 92 },
    { name: 'light', parent: 'root', x: 0, y: 100 },
  ],
  slots: [
    { name: 'light', bone: 'light', image: getEffectImagePath('rays_yellow'), alpha: 0 },
    { name: 'bottom', bone: 'bottom', image: getEffectImagePath(`egg${egg}_bottom`) },
    { name: 'top', bone: 'top', image: getEffectImagePath(`egg${egg}_top`) },
  ],
  animations: {
    idle: { length: 1.6, bones: { root: { angle: createSwayKeyframes(4, 1.6) } } },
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

/** Clouds that cover even the tallest screen, and then part again. */
const cloudCurtainRig: Rig = (() => {
  const cloudBanks = [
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
    hasCenteredOrigin: true,
    bones: cloudBanks.map(({ x, y }, i) => ({ name: `bank${i}`, x: x * 1.35, y })),
    slots: cloudBanks.map(({ x, scale }, i) => ({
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
          cloudBanks.map(({ to }, i) => [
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

const loadingSpinnerRig: Rig = {
  size: [100, 100],
  hasCenteredOrigin: true,
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'wheel', bone: 'root', image: 'img/kit/spinner' }],
  // The spinner consists of ten petals, and rotates by one petal at a time.
  animations: {
    animation: {
      length: 1,
      bones: { root: { angle: Array.from({ length: 11 }, (_, i) => [i / 10, -36 * i, 'step'] as const) } },
    },
  },
};

/** The tapping hand of the tutorial. */
const tappingHandRig: Rig = {
  size: [110, 130],
  bones: [
    { name: 'root', x: 0, y: 0 },
    { name: 'hand', parent: 'root', x: 0, y: 65 },
    { name: 'ring', parent: 'root', x: -4, y: 126 },
  ],
  slots: [
    {
      name: 'ring',
      bone: 'ring',
      image: getEffectImagePath('ring_white'),
      alpha: 0,
      scaleX: 0.6,
      scaleY: 0.6,
    },
    { name: 'hand', bone: 'hand', image: getEffectImagePath('hand') },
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
          scaleX: createEvenlySpacedKeyframes(0.9, 1.08, 0.96, 1.08),
          scaleY: createEvenlySpacedKeyframes(0.9, 1.08, 0.96, 1.08),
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

/** A treasure chest that wobbles and then springs open. It has a skin for each chest from plain to golden. */
const boxRig: Rig = {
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
          scaleY: createEvenlySpacedKeyframes(0.8, 1, 1.03, 1),
        },
      },
    },
    open: {
      length: 0.8,
      bones: {
        root: {
          scaleY: createEvenlySpacedKeyframes(0.6, 1, 0.82, 1.18, 0.96, 1),
          scaleX: createEvenlySpacedKeyframes(0.6, 1, 1.12, 0.94, 1.02, 1),
        },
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

const eggMachineRig: Rig = {
  size: [260, 340],
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'machine', bone: 'root', image: 'img/mini/egg_machine', y: 170 }],
  animations: {
    idle: { length: 2, bones: { root: { scaleY: createBreathingKeyframes(1.02, 2) } } },
    loop: {
      length: 0.3,
      bones: {
        root: { angle: createSwayKeyframes(3, 0.3), y: createEvenlySpacedKeyframes(0.3, 0, 6, 0, 4, 0) },
      },
    },
  },
};

const withRootY = (y: number, rig: Rig): Rig => ({
  ...rig,
  bones: rig.bones.map((bone) => (bone.name === 'root' ? { ...bone, y } : bone)),
});

/** Skeletons for the user interface, such as celebrations and treasure chests. */
export default {
  'ui/cloud': cloudCurtainRig,
  'ui/spinner': loadingSpinnerRig,
  'ui/hand': tappingHandRig,
  'ui/box': boxRig,
  'ui/egg_machine': eggMachineRig,
  'ui/fx_levelup': createCelebrationEffect('yellow'),
  'ui/fx_compound_blue': createCelebrationEffect('blue'),
  'ui/fx_compound_yellow': createCelebrationEffect('yellow'),
  'ui/fx_compound_purple': createCelebrationEffect('purple'),
  'ui/fx_promotel_blue': createHaloEffect('blue'),
  'ui/fx_promotel_yellow': createHaloEffect('yellow'),
  'ui/fx_promotel_purple': createHaloEffect('purple'),
  'ui/fx_up': effect(DEFAULT_EFFECT_SIZE, 0.8, [
    { image: getEffectImagePath('glow_green'), alpha: [0.8, 0.8, 0] },
    { image: getEffectImagePath('star_green'), count: 6, distance: [20, 90] },
    { image: getEffectImagePath('up'), riseHeight: 70, size: [0.6, 1.1] },
  ]),
  'ui/fx_down': effect(DEFAULT_EFFECT_SIZE, 0.8, [
    { image: getEffectImagePath('glow_red'), alpha: [0.8, 0.8, 0] },
    { image: getEffectImagePath('down'), riseHeight: -60, size: [1.1, 0.7] },
  ]),
  'ui/fx_ui_egg1': createCrackingEggRig(1),
  'ui/fx_ui_egg2': createCrackingEggRig(2),
  'ui/fx_ui_egg3': createCrackingEggRig(3),
  // Stars that are thrown up behind a winner.
  'ui/fx_confetti': effect(
    [750, 900],
    1.8,
    (['yellow', 'blue', 'purple', 'green', 'red'] as const).map((color, i) => ({
      image: getEffectImagePath(`star_${color}`),
      count: 7,
      distance: [90, 400] as const,
      size: [1.9, 1.3] as const,
      rotation: 500,
      startAngle: 14 * i,
      arcHeight: 330,
      riseHeight: -330,
      alpha: [1, 1, 0] as const,
    })),
  ),
  'ui/fx_turntable_in': createCelebrationEffect('yellow', [500, 500]),
  // These two effects are played on a node below the prize wheel. The first effect appears in the middle of the wheel,
  // and the second one on the winning sector.
  'ui/fx_turntable_reset': withRootY(176, createCelebrationEffect('white', [500, 500])),
  'ui/fx_turntable_select': withRootY(326, createCelebrationEffect('red', [200, 200])),
  'ui/fx_turntable_card': createCelebrationEffect('yellow', [200, 200]),
  'ui/fx_turntable_star': createHaloEffect('yellow'),
  // The effects of the fruit puzzle are white, so that they can be tinted in the colour of each fruit.
  'fruit/juice': effect(DEFAULT_EFFECT_SIZE, 0.5, [
    { image: getEffectImagePath('glow_white'), size: [0.5, 1], alpha: [0.8, 0.5, 0] },
    {
      image: getEffectImagePath('juice'),
      count: 10,
      distance: [24, 96],
      size: [1.1, 0.5],
      arcHeight: 24,
      riseHeight: -20,
    },
    { image: getEffectImagePath('ring_white'), size: [0.4, 0.95], alpha: [1, 0.7, 0], duration: 0.3 },
  ]),
  'fruit/ripe': effect(DEFAULT_EFFECT_SIZE, 0.6, [
    { image: getEffectImagePath('rays_white'), size: [0.5, 1.1], rotation: 40, alpha: [0.9, 0.7, 0] },
    { image: getEffectImagePath('star_white'), count: 7, distance: [40, 110], size: [1, 0.4], rotation: 160 },
  ]),
  'fruit/bump': effect(DEFAULT_EFFECT_SIZE, 0.25, [
    {
      image: getEffectImagePath('spark'),
      count: 5,
      distance: [6, 34],
      size: [0.8, 0.3],
      pointsOutward: true,
    },
  ]),
  'gem/fx_bsset': createCelebrationEffect('green'),
  'gem/buff_bs1_activation': createGemEffect('red'),
  'gem/buff_bs4_activation': createGemEffect('purple'),
  'gem/buff_bs2_activation': createGemEffect('blue'),
  'gem/buff_bs3_activation': createGemEffect('yellow'),
  'gem/buff_bs5_activation': createGemEffect('blue'),
  'gem/buff_bs11_activation': createGemEffect('purple'),
  'gem/buff_bs20_activation': createGemEffect('yellow'),
} satisfies Record<string, Rig>;
