import type { DragonName } from '../art/style/dragon';
import type { StandName } from '../art/style/turret';
import type { ZombieName } from '../art/style/zombie';
import { breathe, fade, type Motion, type Rig, type Slot, sway, through } from './rig';

/** Head in profile whose jaw moves; facing right. */
function dragonHead(name: DragonName, size: readonly [number, number] = [200, 200]): Rig {
  const image = (part: string): string => `img/monster/${name}/${part}`;
  const scale = size[0] / 200;
  const shake = { x: through(0.3, 0, 3, -3, 3, -3, 0) };
  return {
    size,
    centred: true,
    bones: [
      { name: 'root', x: 0, y: 0, scaleX: scale, scaleY: scale },
      { name: 'mane', parent: 'root', x: -20, y: 20 },
      { name: 'jaw', parent: 'root', x: -20, y: -24 },
    ],
    slots: [
      { name: 'back', bone: 'mane', image: image('back'), x: 20, y: -20 },
      { name: 'jaw', bone: 'jaw', image: image('jaw'), x: 20, y: 24 },
      { name: 'face', bone: 'root', image: image('face') },
    ],
    animations: {
      idle: {
        length: 1.4,
        bones: {
          jaw: { angle: through(1.4, 7, -1, 7) },
          mane: { angle: sway(3, 1.4, -1), scaleX: breathe(1.04, 1.4) },
          root: { angle: sway(3, 1.4), y: sway(3, 1.4) },
        },
      },
      anger: {
        length: 0.6,
        bones: {
          jaw: { angle: through(0.6, -3, -10, -3) },
          mane: { scaleX: breathe(1.08, 0.6), scaleY: breathe(1.08, 0.6) },
          root: { ...shake, scaleY: breathe(1.06, 0.6) },
        },
        slots: { face: { image: [[0, image('angry')]] } },
      },
    },
  };
}

/** Head seen from above; `up` turns the drawing, which faces down, round. The boss stands, the others ride on a line. */
function dragonHeadTop(name: 'green' | 'divine', size: readonly [number, number], up = false): Rig {
  const image = (part: string): string => `img/monster/${name}_top/${part}`;
  const scale = Math.min(size[0], size[1]) / 200;
  const stands = name === 'divine';
  const rage: Motion = {
    length: 0.6,
    bones: {
      root: { x: through(0.3, 0, 3, -3, 3, -3, 0), scaleX: breathe(1.05, 0.6), scaleY: breathe(1.05, 0.6) },
    },
    slots: { head: { image: [[0, image('angry')]] } },
  };
  return {
    size,
    centred: !stands,
    bones: [
      { name: 'root', x: 0, y: stands ? size[1] / 2 : 0, angle: up ? 180 : 0, scaleX: scale, scaleY: scale },
    ],
    slots: [{ name: 'head', bone: 'root', image: image('face') }],
    animations: {
      idle: { length: 1.4, bones: { root: { angle: sway(2, 1.4), scaleY: breathe(1.03, 1.4) } } },
      move: { length: 1.4, bones: { root: { angle: sway(3, 1.4), y: sway(4, 1.4) } } },
      anger: rage,
      attack: rage,
    },
  };
}

/** A walker made of the usual parts, facing left. */
function zombie(name: ZombieName, size: readonly [number, number] = [120, 140]): Rig {
  const image = (part: string): string => `img/monster/zombie/${name}_${part}`;
  const slots: Slot[] = [
    { name: 'farArm', bone: 'farArm', image: image('arm') },
    { name: 'farLeg', bone: 'farLeg', image: image('leg') },
    { name: 'nearLeg', bone: 'nearLeg', image: image('leg') },
    { name: 'body', bone: 'hips', image: image('body'), y: 42 },
    { name: 'head', bone: 'neck', image: image('head'), y: 30 },
    { name: 'slot01', bone: 'hips', image: null },
    { name: 'nearArm', bone: 'nearArm', image: image('arm') },
  ];
  const lurch = (seconds: number, step: number): Motion => ({
    length: seconds,
    bones: {
      farLeg: { angle: sway(step, seconds) },
      nearLeg: { angle: sway(step, seconds, -1) },
      hips: { angle: sway(5, seconds), y: through(seconds, 0, 3, 0, 3, 0) },
      neck: { angle: sway(7, seconds, -1) },
      farArm: { angle: sway(8, seconds) },
      nearArm: { angle: sway(8, seconds, -1) },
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
        length: 0.5,
        bones: {
          hips: { angle: through(0.5, 0, -10, 14, 0), x: through(0.5, 0, 6, -10, 0) },
          farArm: { angle: through(0.5, 0, -50, 24, 0) },
          nearArm: { angle: through(0.5, 0, -60, 24, 0) },
          neck: { angle: through(0.5, 0, -8, 10, 0) },
        },
        events: [[0.3, 'hit']],
      },
      hit: {
        length: 0.24,
        bones: { hips: { angle: through(0.24, 0, -14, 0) }, neck: { angle: through(0.24, 0, -16, 0) } },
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

/** A thing that stands on the ground, wobbles when hit and bursts. */
function thing(image: string, size: readonly [number, number], height = size[1]): Rig {
  const slots: Slot[] = [{ name: 'body', bone: 'root', image, y: height / 2 }];
  return {
    size,
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots,
    animations: {
      idle: { length: 1.2, bones: { root: { scaleY: breathe(1.03, 1.2) } } },
      move: { length: 0.6, bones: { root: { angle: sway(5, 0.6) } } },
      hit: {
        length: 0.24,
        bones: { root: { angle: through(0.24, 0, -8, 6, 0), scaleY: through(0.24, 1, 0.9, 1) } },
      },
      attack: {
        length: 0.4,
        bones: { root: { scaleX: through(0.4, 1, 1.15, 1), scaleY: through(0.4, 1, 0.85, 1.1, 1) } },
      },
      die: {
        length: 0.3,
        bones: { root: { scaleX: through(0.3, 1, 1.4), scaleY: through(0.3, 1, 1.4) } },
        slots: fade(slots, 0.1, 0.3),
      },
      explosion: {
        length: 0.3,
        bones: { root: { scaleX: through(0.3, 1, 1.5), scaleY: through(0.3, 1, 1.5) } },
        slots: fade(slots, 0.1, 0.3),
      },
    },
  };
}

/** Paw of the boss: strikes downwards. */
const claw: Rig = {
  size: [200, 200],
  bones: [{ name: 'root', x: 0, y: 100 }],
  slots: [{ name: 'claw', bone: 'root', image: 'img/monster/divine_top/claw' }],
  animations: {
    idle: { length: 1.4, bones: { root: { angle: sway(4, 1.4), y: sway(4, 1.4) } } },
    move: { length: 1.4, bones: { root: { angle: sway(5, 1.4), y: sway(6, 1.4) } } },
    attack: {
      length: 0.5,
      bones: { root: { y: through(0.5, 0, 26, -34, 0), scaleY: through(0.5, 1, 0.94, 1.08, 1) } },
      events: [[0.3, 'hit']],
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
      bones: { gun: { y: through(0.25, 0, -10, 2, 0), scaleX: through(0.25, 1, 1.08, 1) } },
    },
  },
};

/** A weapon on a stand that rides on the hero; it fires under whatever name the hero's own attack has. */
function stand(kind: StandName): Rig {
  const fire: Motion = {
    length: 0.3,
    bones: { gun: { y: through(0.3, 0, -9, 2, 0), scaleX: through(0.3, 1, 1.12, 1) } },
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
        root: { y: through(0.4, 0, 18, 0) },
        neck: { angle: through(0.4, 0, 16, -8, 0) },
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
  'monster/m30281': dragonHeadTop('divine', [240, 240]),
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

  'monster/tong': thing('img/monster/keg', [90, 110]),
  'monster/m30283': thing('img/monster/meteor', [120, 120]),
  'monster/m31004': thing('img/monster/crate', [110, 100]),

  'role/build01b': turret,
  'role/buildjg': stand('laser'),
  'role/build03e': stand('crossbow'),
  'role/build05e': stand('cannon'),
  'role/kpbl': stand('coil'),
  'role/sdkpbl': stand('thunder'),
  'role/30901': puppy,
} satisfies Record<string, Rig>;
