import type { DragonName } from '../art/style/dragon';
import type { StandName } from '../art/style/turret';
import type { ZombieName } from '../art/style/zombie';
import { effect, flash, fx } from './effect';
import {
  blow,
  breathe,
  fade,
  type Key,
  landing,
  type Motion,
  type Moves,
  type Rig,
  recoil,
  type Slot,
  sized,
  step,
  sway,
  through,
} from './rig';

/** Head in profile, facing right: it pants, snaps, blinks and steams with rage. */
function dragonHead(name: DragonName, size: readonly [number, number] = [200, 200]): Rig {
  const image = (part: string): string => `img/monster/${name}/${part}`;
  const scale = size[0] / 200;
  const steam = (at: number): Moves[string] => ({
    x: [
      [at, 0, 'out'],
      [at + 0.28, -70],
    ],
    y: [
      [at, 0, 'out'],
      [at + 0.28, 46],
    ],
    scaleX: [
      [at, 0.4],
      [at + 0.28, 1],
    ],
    scaleY: [
      [at, 0.4],
      [at + 0.28, 1],
    ],
  });
  const puff = (at: number): NonNullable<Motion['slots']>[string] => ({
    alpha: [
      [0, 0, 'step'],
      [at, 0.95],
      [at + 0.28, 0],
    ],
  });
  return {
    size,
    centred: true,
    bones: [
      { name: 'root', x: 0, y: 0, scaleX: scale, scaleY: scale },
      { name: 'mane', parent: 'root', x: -20, y: 20 },
      { name: 'jaw', parent: 'root', x: -20, y: -24 },
      { name: 'steam1', parent: 'root', x: 70, y: 26 },
      { name: 'steam2', parent: 'root', x: 70, y: 26 },
    ],
    slots: [
      { name: 'back', bone: 'mane', image: image('back'), x: 20, y: -20 },
      { name: 'jaw', bone: 'jaw', image: image('jaw'), x: 20, y: 24 },
      { name: 'face', bone: 'root', image: image('face') },
      { name: 'lid', bone: 'root', image: image('lid'), alpha: 0 },
      { name: 'steam1', bone: 'steam1', image: 'img/fx/puff', alpha: 0 },
      { name: 'steam2', bone: 'steam2', image: 'img/fx/puff', alpha: 0 },
    ],
    animations: {
      idle: {
        length: 2.4,
        bones: {
          // Pants twice, opens wide, and snaps.
          jaw: {
            angle: [
              [0, 7, 'sine'],
              [0.3, -1, 'sine'],
              [0.6, 7, 'sine'],
              [0.9, -1, 'sine'],
              [1.2, 6, 'sine'],
              [1.7, -15, 'in'],
              [1.82, 10, 'sine'],
              [2, 6, 'sine'],
              [2.4, 7],
            ],
          },
          mane: { angle: through(2.4, -4, 4, -4, 4, -4), scaleX: through(2.4, 1, 1.07, 1, 1.07, 1) },
          root: {
            angle: [
              [0, -4, 'sine'],
              [0.6, 4, 'sine'],
              [1.2, -3, 'sine'],
              [1.7, 9, 'in'],
              [1.82, -7, 'sine'],
              [2.4, -4],
            ],
            x: [
              [1.2, 0, 'sine'],
              [1.7, -7, 'in'],
              [1.82, 12, 'sine'],
              [2.2, 0],
            ],
            y: through(2.4, 0, 5, 0, 5, 0),
          },
        },
        slots: {
          lid: {
            alpha: [
              [0, 0, 'step'],
              [0.7, 1, 'step'],
              [0.82, 0, 'step'],
              [0.92, 1, 'step'],
              [1, 0],
            ],
          },
        },
      },
      anger: {
        length: 0.6,
        bones: {
          jaw: {
            angle: [
              [0, -17, 'in'],
              [0.08, 8, 'sine'],
              [0.3, -17, 'in'],
              [0.38, 8, 'sine'],
              [0.6, -17],
            ],
          },
          mane: { angle: through(0.6, -7, 7, -7), scaleX: breathe(1.12, 0.6), scaleY: breathe(1.1, 0.6) },
          root: { x: through(0.3, 0, 4, -4, 4, -4, 0), angle: through(0.6, 5, -4, 5, -4, 5) },
          steam1: steam(0),
          steam2: steam(0.3),
        },
        slots: { face: { image: [[0, image('angry')]] }, steam1: puff(0), steam2: puff(0.3) },
      },
    },
  };
}

/** Head seen from above, riding on a line; `up` turns the drawing, which faces down, round. */
function dragonHeadTop(name: 'green', size: readonly [number, number], up = false): Rig {
  const image = (part: string): string => `img/monster/${name}_top/${part}`;
  const scale = Math.min(size[0], size[1]) / 200;
  return {
    size,
    centred: true,
    bones: [{ name: 'root', x: 0, y: 0, angle: up ? 180 : 0, scaleX: scale, scaleY: scale }],
    slots: [{ name: 'head', bone: 'root', image: image('face') }],
    animations: {
      idle: {
        length: 1.4,
        bones: {
          root: { angle: sway(6, 1.4), x: sway(3, 1.4, -1), scaleY: breathe(1.05, 0.7).concat([[1.4, 1]]) },
        },
      },
      anger: {
        length: 0.6,
        bones: {
          root: {
            x: through(0.3, 0, 4, -4, 4, -4, 0),
            angle: through(0.6, -7, 7, -7),
            scaleX: breathe(1.08, 0.6),
            scaleY: breathe(1.1, 0.6),
          },
        },
        slots: { head: { image: [[0, image('angry')]] } },
      },
    },
  };
}

/** Drawn back, out in a tenth of a second, and home. */
const lunge = (back: number, out: number): Key[] => [
  [0, 0, 'sine'],
  [0.15, back, 'in'],
  [0.25, out, 'out'],
  [0.33, out * 1.12, 'sine'],
  [0.6, out * 0.9, 'sine'],
  [0.9, 0],
];

/** The boss's head, which looks at the player, and lunges at him with its jaw open. */
const divineHead: Rig = (() => {
  const image = (part: string): string => `img/monster/divine_top/${part}`;
  const wait: Motion = {
    length: 2.4,
    bones: {
      root: { angle: sway(3, 2.4), y: through(2.4, 0, 7, 0, 7, 0), scaleX: breathe(1.03, 2.4) },
      maw: { y: through(2.4, 6, 2, 6, -8, 6) },
    },
  };
  const strike: Motion = {
    length: 0.9,
    bones: {
      root: { y: lunge(26, -64), scaleX: sized(lunge(-0.06, 0.16)), scaleY: sized(lunge(-0.08, 0.2)) },
      maw: { y: lunge(8, -34), scaleY: sized(lunge(0, 0.16)) },
    },
    slots: { head: { image: [[0, image('angry')]] } },
    events: [[0.25, 'hit']],
  };
  return {
    size: [240, 240],
    bones: [
      { name: 'root', x: 0, y: 120, scaleX: 1.2, scaleY: 1.2 },
      { name: 'maw', parent: 'root', x: 0, y: 6 },
    ],
    slots: [
      { name: 'maw', bone: 'maw', image: image('maw') },
      { name: 'head', bone: 'root', image: image('face') },
    ],
    animations: {
      idle: wait,
      move: wait,
      attack: strike,
      anger: { ...strike, bones: { ...strike.bones, root: { x: through(0.9, 0, 4, -4, 4, -4, 4, -4, 0) } } },
    },
  };
})();

/** The same figure, facing the other way. */
const turned = (rig: Rig): Rig => ({
  ...rig,
  bones: [
    { name: 'turned', x: 0, y: 0, scaleX: -1 },
    ...rig.bones.map((bone) => (bone.parent ? bone : { ...bone, parent: 'turned' })),
  ],
});

/** A walker made of the usual parts, facing left. */
function zombie(name: ZombieName, size: readonly [number, number] = [120, 140]): Rig {
  const image = (part: string): string => `img/monster/zombie/${name}_${part}`;
  const slots: Slot[] = [
    { name: 'farArm', bone: 'farArm', image: image('arm') },
    { name: 'farLeg', bone: 'farLeg', image: image('leg') },
    { name: 'nearLeg', bone: 'nearLeg', image: image('leg') },
    { name: 'body', bone: 'hips', image: image('body'), y: 42 },
    { name: 'head', bone: 'neck', image: image('head'), y: 30 },
    { name: 'slot01', bone: 'hips', image: 'img/monster/zombie/armour', y: 42 },
    { name: 'nearArm', bone: 'nearArm', image: image('arm') },
  ];
  const lurch = (seconds: number, stride: number): Motion => ({
    length: seconds,
    bones: {
      farLeg: step(seconds, true, -stride, stride * 0.6),
      nearLeg: step(seconds, false, -stride, stride * 0.6),
      hips: {
        angle: through(seconds, 4, -7, 4, -3, 4),
        y: through(seconds, 0, 5, 0, 5, 0),
      },
      neck: { angle: through(seconds, -8, 6, -8, 4, -8) },
      farArm: { angle: sway(10, seconds) },
      nearArm: { angle: sway(10, seconds, -1) },
    },
  });
  return {
    size,
    bones: [
      { name: 'root', x: 0, y: 0 },
      { name: 'hips', parent: 'root', x: 0, y: 26 },
      { name: 'neck', parent: 'hips', x: 0, y: 42 },
      { name: 'farArm', parent: 'hips', x: -14, y: 34, angle: -88 },
      { name: 'nearArm', parent: 'hips', x: 10, y: 32, angle: -72 },
      { name: 'farLeg', parent: 'root', x: -9, y: 27 },
      { name: 'nearLeg', parent: 'root', x: 10, y: 27 },
    ],
    slots,
    animations: {
      idle: lurch(1.6, 0),
      move: lurch(0.9, 24),
      attack: {
        length: 0.6,
        bones: {
          hips: { angle: blow(0.6, -16, 20), x: blow(0.6, 8, -16) },
          farArm: { angle: blow(0.6, -70, 34) },
          nearArm: { angle: blow(0.6, -84, 34) },
          neck: { angle: blow(0.6, -12, 14) },
        },
        events: [[landing(0.6), 'hit']],
      },
      hit: {
        length: 0.3,
        bones: {
          hips: { angle: recoil(0.3, -18), x: recoil(0.3, 6) },
          neck: { angle: recoil(0.3, -20) },
          farArm: { angle: recoil(0.3, -30) },
          nearArm: { angle: recoil(0.3, -40) },
        },
      },
      die: {
        length: 0.8,
        bones: {
          root: { angle: through(0.4, 0, -50, -88), y: through(0.4, 0, 16, 6) },
          neck: { angle: through(0.4, 0, 20, -10) },
        },
        slots: fade(slots, 0.5, 0.8),
      },
      fiy: {
        length: 0.6,
        bones: {
          root: { angle: sway(14, 0.6), y: sway(8, 0.6) },
          farLeg: { angle: sway(40, 0.3) },
          nearLeg: { angle: sway(40, 0.3, -1) },
        },
      },
      appear: {
        length: 0.5,
        bones: { root: { scaleX: through(0.5, 0, 1.2, 0.92, 1), scaleY: through(0.5, 0, 0.8, 1.12, 1) } },
      },
    },
  };
}

/** A thing that stands on the ground, wobbles when hit and bursts into bits. */
function thing(image: string, size: readonly [number, number], bits: readonly string[]): Rig {
  const middle = size[1] / 2;
  const burst = effect(size, 0.7, [
    { image: fx('puff'), y: middle, count: 5, reach: [20, 64], size: [1.5, 0.6], for: 0.35 },
    ...bits.map((bit, i) => ({
      image: `img/monster/bits/${bit}`,
      y: middle,
      count: 4,
      turn: 30 + 50 * i,
      reach: [16, 74] as const,
      size: [1, 0.8] as const,
      spin: i % 2 ? 420 : -380,
      arch: 56,
      rise: -middle,
      alpha: [1, 1, 0] as const,
    })),
    { ...flash(0.9), y: middle },
  ]);
  const { bones, slots } = burst.animations.animation;
  const bursts: Motion = { length: 0.7, bones, slots: { ...slots, body: { alpha: [[0, 0]] } } };
  return {
    size,
    bones: [...burst.bones, { name: 'body', parent: 'root', x: 0, y: 0 }],
    slots: [
      { name: 'body', bone: 'body', image, y: middle },
      ...burst.slots.map((slot) => ({ ...slot, alpha: 0 })),
    ],
    animations: {
      idle: { length: 1.2, bones: { body: { scaleY: breathe(1.03, 1.2) } } },
      move: {
        length: 0.6,
        bones: {
          body: {
            angle: sway(7, 0.6),
            y: through(0.6, 0, 8, 0, 8, 0),
            scaleY: through(0.6, 0.95, 1.04, 0.95, 1.04, 0.95),
          },
        },
      },
      hit: { length: 0.3, bones: { body: { angle: recoil(0.3, -10), scaleY: sized(recoil(0.3, -0.12)) } } },
      attack: {
        length: 0.4,
        bones: { body: { scaleX: sized(blow(0.4, -0.1, 0.2)), scaleY: sized(blow(0.4, 0.14, -0.16)) } },
      },
      die: bursts,
      explosion: bursts,
    },
  };
}

/** Paw of the boss: strikes downwards. */
const claw: Rig = {
  size: [200, 200],
  bones: [{ name: 'root', x: 0, y: 100 }],
  slots: [{ name: 'claw', bone: 'root', image: 'img/monster/divine_top/claw' }],
  animations: {
    idle: { length: 2, bones: { root: { angle: sway(5, 2), y: sway(6, 2) } } },
    move: { length: 2, bones: { root: { angle: sway(5, 2), y: sway(6, 2) } } },
    attack: {
      length: 0.9,
      bones: { root: { y: lunge(40, -70), angle: lunge(12, -10), scaleY: sized(lunge(-0.1, 0.16)) } },
      events: [[0.25, 'hit']],
    },
  },
};

const turret: Rig = {
  size: [200, 240],
  bones: [
    { name: 'root', x: 0, y: 0, scaleX: 1.6, scaleY: 1.6 },
    { name: 'gun', parent: 'root', x: 0, y: 56 },
  ],
  slots: [
    { name: 'base', bone: 'root', image: 'img/hero/turret/base' },
    { name: 'gun', bone: 'gun', image: 'img/hero/turret/gun' },
  ],
  animations: {
    idle: { length: 1.6, bones: { gun: { angle: sway(3, 1.6) } } },
    attack: {
      length: 0.25,
      bones: { gun: { y: recoil(0.25, -16), scaleX: sized(recoil(0.25, 0.12)) } },
    },
  },
};

/** A weapon on a stand that rides on the hero; it fires under whatever name the hero's own attack has. */
function stand(kind: StandName): Rig {
  const fire: Motion = {
    length: 0.3,
    bones: {
      gun: { y: recoil(0.3, -14), scaleX: sized(recoil(0.3, 0.18)), scaleY: sized(recoil(0.3, -0.1)) },
    },
  };
  return {
    size: [120, 120],
    bones: [
      { name: 'root', x: 0, y: 0 },
      { name: 'gun', parent: 'root', x: 0, y: 40 },
    ],
    slots: [
      { name: 'gun', bone: 'gun', image: `img/hero/stand/${kind}` },
      { name: 'base', bone: 'root', image: 'img/hero/stand/base', y: 24 },
    ],
    animations: {
      idle: { length: 1.4, bones: { gun: { angle: sway(4, 1.4) } } },
      attack: fire,
      attack2: fire,
      attack3: fire,
    },
  };
}

const puppy: Rig = {
  size: [120, 130],
  bones: [
    { name: 'root', x: 0, y: 0 },
    { name: 'body', parent: 'root', x: 0, y: 8 },
    { name: 'neck', parent: 'body', x: 0, y: 40 },
    { name: 'tail', parent: 'body', x: 18, y: 8 },
    { name: 'leftPaw', parent: 'root', x: -11, y: 18 },
    { name: 'rightPaw', parent: 'root', x: 11, y: 18 },
  ],
  slots: [
    { name: 'tail', bone: 'tail', image: 'img/hero/puppy/tail' },
    { name: 'body', bone: 'body', image: 'img/hero/puppy/body', y: 42 },
    { name: 'leftPaw', bone: 'leftPaw', image: 'img/hero/puppy/paw' },
    { name: 'rightPaw', bone: 'rightPaw', image: 'img/hero/puppy/paw' },
    { name: 'head', bone: 'neck', image: 'img/hero/puppy/head', y: 30 },
  ],
  animations: {
    idle: {
      length: 0.8,
      bones: {
        tail: { angle: sway(24, 0.4) },
        neck: { angle: sway(4, 0.8) },
        body: { scaleY: breathe(1.04, 0.8) },
      },
    },
    attack: {
      length: 0.4,
      bones: {
        root: { y: recoil(0.4, 22), scaleY: sized(recoil(0.4, 0.14)) },
        neck: { angle: recoil(0.4, 18) },
        tail: { angle: sway(30, 0.2) },
      },
    },
    die: { length: 0.6, bones: { root: { angle: through(0.4, 0, 88) } } },
  },
};

/** Everything that attacks, and the helpers that are no humans. */
export default {
  'monster/m30200': dragonHead('teal'),
  'monster/m30201': dragonHead('red'),
  'monster/m30202': dragonHead('blue'),
  'monster/m30203': dragonHead('purple'),
  'monster/m30204': dragonHead('sand'),
  'monster/m30205': dragonHead('gold'),
  'monster/m30210_f': dragonHeadTop('green', [200, 200]),
  'monster/m30281': divineHead,
  'monster/long_boss_hand': claw,
  // The dragon war: own and enemy head in profile; the runner is seen from above and looks up.
  'monster/long_sl': dragonHead('green', [233, 248]),
  'monster/long_red_f': dragonHead('red', [233, 248]),
  'monster/runner': dragonHeadTop('green', [233, 248], true),

  'monster/m101': zombie('small'),
  'monster/m102': zombie('courier'),
  'monster/m103': zombie('bucket'),
  'monster/m104': zombie('fat'),
  'monster/m105': zombie('football'),
  'monster/m106': zombie('chef'),
  'monster/m110': zombie('elite'),
  'monster/m120': zombie('king'),

  // For a field that they cross from right to left, drawn like everybody there: facing right.
  'monster/m131': turned(zombie('small')),
  'monster/m132': turned(zombie('courier')),
  'monster/m133': turned(zombie('bucket')),
  'monster/m134': turned(zombie('fat')),
  'monster/m135': turned(zombie('football')),
  'monster/m136': turned(zombie('chef')),
  'monster/m139': turned(zombie('king')),

  'monster/tong': thing('img/monster/keg', [90, 110], ['red', 'hoop']),
  'monster/m30283': thing('img/monster/meteor', [120, 120], ['stone', 'stone']),
  'monster/m31004': thing('img/monster/crate', [110, 100], ['wood', 'hoop']),

  'role/build01b': turret,
  'role/buildjg': stand('laser'),
  'role/build03e': stand('crossbow'),
  'role/build05e': stand('cannon'),
  'role/kpbl': stand('coil'),
  'role/sdkpbl': stand('thunder'),
  'role/30901': puppy,
} satisfies Record<string, Rig>;
