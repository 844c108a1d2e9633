import type { HeroName } from '../art/style/heroLook';
import {
  again,
  type Bone,
  breathe,
  fade,
  type Key,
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

interface Fighter {
  look: HeroName;
  size: readonly [number, number];
  /** Of the parts, which are drawn for a figure 150 tall. */
  scale?: number;
  front?: boolean;
  caped?: boolean;
  weapon?: {
    image: string;
    /** Turn against the arm, and place of the grip. */
    angle: number;
    x?: number;
    y: number;
    scale?: number;
    /** Kicks back instead of striking. */
    fires?: boolean;
    /** How far before the grip its flash stands. */
    muzzle?: number;
  };
  /** Rest of the arm that holds the weapon. */
  arm?: number;
}

const sword = { image: 'img/hero/sword', angle: -46, y: 30, scale: 0.8 };
/** Arms of those who shoot: straight ahead, or up the field to where the dragons are. */
const AHEAD = 78;
const UP = 112;
const gun = (id: number, arm = AHEAD): Fighter['weapon'] => ({
  image: `img/hero/weapon/${id}`,
  angle: (arm === UP ? 84 : -2) - arm,
  x: 16,
  y: arm === UP ? -7 : 0,
  scale: 0.75,
  fires: true,
  muzzle: 62,
});
const bow = (arm: number): Fighter['weapon'] => ({
  image: 'img/hero/weapon/1004',
  angle: -8 - arm,
  x: 14,
  y: 6,
  scale: 0.8,
  fires: true,
});

const bones = ({ scale = 1, weapon, arm = 34 }: Fighter): Bone[] => [
  { name: 'root', x: 0, y: 0, scaleX: scale, scaleY: scale },
  { name: 'hips', parent: 'root', x: 0, y: 30 },
  { name: 'cape', parent: 'hips', x: 0, y: 42 },
  { name: 'neck', parent: 'hips', x: 0, y: 45 },
  { name: 'left', parent: 'hips', x: -21, y: 38, angle: -20 },
  { name: 'right', parent: 'hips', x: 21, y: 38, angle: arm },
  { name: 'weapon', parent: 'right', x: 0, y: -25, angle: weapon?.angle ?? 0 },
  { name: 'arc', parent: 'hips', x: 0, y: 40 },
  { name: 'leftLeg', parent: 'root', x: -11, y: 30 },
  { name: 'rightLeg', parent: 'root', x: 11, y: 30 },
  { name: 'above', x: 0, y: 0 },
];

function slots({ look, front, caped, weapon }: Fighter): Slot[] {
  const image = (part: string): string => `img/hero/${look}/${part}`;
  const side = front ? '' : '_back';
  const cape: Slot = { name: 'cape', bone: 'cape', image: image('cape') };
  const blade: Slot[] = weapon
    ? [
        {
          name: 'weapon',
          bone: 'weapon',
          image: weapon.image,
          x: weapon.x,
          y: weapon.y,
          scaleX: weapon.scale,
          scaleY: weapon.scale,
        },
      ]
    : [];
  const flash: Slot = {
    name: 'flash',
    bone: 'weapon',
    image: weapon?.muzzle ? 'img/hero/flash' : null,
    x: weapon?.muzzle,
    y: weapon?.y,
    alpha: 0,
  };
  return [
    ...(caped && front ? [cape] : []),
    { name: 'leftArm', bone: 'left', image: image('arm') },
    { name: 'leftLeg', bone: 'leftLeg', image: image('leg') },
    { name: 'rightLeg', bone: 'rightLeg', image: image('leg') },
    { name: 'body', bone: 'hips', image: image(`body${side}`), y: 45 },
    { name: 'head', bone: 'neck', image: image(`head${side}`), y: 31 },
    ...blade,
    { name: 'rightArm', bone: 'right', image: image('arm') },
    flash,
    { name: 'arc', bone: 'arc', image: weapon && !weapon.fires ? 'img/hero/arc' : null, alpha: 0 },
    { name: 'above', bone: 'above', image: null, scaleX: 1.4, scaleY: 1.4 },
  ];
}

/** Where a cut begins the very moment its shot leaves; the rest of it is the way home. */
interface Cut {
  /** Turns of the arm and of the blade in its hand. */
  arm: number;
  blade: number;
  lean: number;
  leap?: number;
  /** The arc that the blade has left in the air: its turn, and how much farther it turns. */
  arc: number;
  sweep: number;
}

const cuts: Cut[] = [
  { arm: 118, blade: 22, lean: 9, arc: 12, sweep: 70 },
  { arm: 62, blade: -66, lean: -10, arc: -28, sweep: -70 },
  { arm: 130, blade: -24, lean: 5, leap: 20, arc: 0, sweep: 120 },
];

function cut({ arm, blade, lean, leap = 0, arc, sweep }: Cut, seconds = 0.36): Motion {
  return {
    length: seconds,
    bones: {
      right: { angle: recoil(seconds, arm) },
      weapon: { angle: recoil(seconds, blade), scaleY: sized(recoil(seconds, 0.25)) },
      left: { angle: recoil(seconds, -40 - leap) },
      hips: { angle: recoil(seconds, lean), scaleY: sized(recoil(seconds, 0.08)) },
      neck: { angle: recoil(seconds, -lean * 0.8) },
      root: { y: recoil(seconds, 5 + leap) },
      arc: {
        angle: [
          [0, arc, 'out'],
          [seconds * 0.5, arc + sweep],
        ],
        scaleX: [[0, Math.sign(sweep)]],
      },
      ...kick(seconds),
    },
    slots: {
      arc: {
        alpha: [
          [0, 1],
          [seconds * 0.2, 1],
          [seconds * 0.5, 0],
        ],
      },
    },
    events: [[0, 'hit']],
  };
}

/** Shots throw the arm up and the body back, each a little differently. */
const shot = (seconds: number, strength: number): Motion => ({
  length: seconds,
  bones: {
    right: { angle: recoil(seconds, 13 * strength) },
    weapon: { y: recoil(seconds, 6 * strength) },
    left: { angle: recoil(seconds, -18 * strength) },
    hips: { angle: recoil(seconds, 6 * strength), scaleY: sized(recoil(seconds, -0.07 * strength)) },
    neck: { angle: recoil(seconds, -7 * strength) },
    root: { y: recoil(seconds, -4 * strength) },
    ...kick(seconds),
  },
  slots: {
    flash: {
      alpha: [
        [0, 1],
        [0.05, 1],
        [0.09, 0],
      ],
    },
  },
  events: [[0, 'hit']],
});

/** From above every attack is a shot: it throws him back. */
const kick = (seconds: number): Moves => ({
  above: { y: recoil(seconds, 12), scaleY: sized(recoil(seconds, -0.1)) },
});

/** A cape in the wind, twice in the time given. */
const flutter = (seconds: number): Moves => ({
  cape: {
    angle: again(sway(4, seconds / 2), 2),
    scaleX: through(seconds, 1, 1.09, 0.96, 1.07, 1),
  },
});

/** Towards the player or away from him: the feet leave the ground in turn. */
const walk = (seconds: number): Moves => ({
  leftLeg: step(seconds, true, 4, 12),
  rightLeg: step(seconds, false, -4, 12),
  left: { angle: sway(24, seconds, -1) },
  right: { angle: sway(12, seconds, -1) },
  hips: {
    x: sway(3, seconds),
    y: through(seconds, 0, 6, 0, 6, 0),
    angle: sway(5, seconds, -1),
    scaleY: through(seconds, 0.95, 1.03, 0.95, 1.03, 0.95),
  },
  neck: { angle: sway(5, seconds) },
  above: { angle: sway(6, seconds), y: through(seconds, 0, 4, 0, 4, 0) },
  ...flutter(seconds),
});

const raised = (seconds: number, angle: number): Key[] => [
  [0, 0, 'out'],
  [seconds, angle],
];

function animations(parts: readonly Slot[], fires = false): Record<string, Motion> {
  const [attack, attack2, attack3] = fires
    ? [shot(0.28, 1), shot(0.26, 0.8), shot(0.34, 1.3)]
    : cuts.map((each) => cut(each));
  return {
    idle: {
      length: 1.2,
      bones: {
        hips: { scaleY: breathe(1.06, 1.2), scaleX: breathe(0.98, 1.2) },
        neck: { angle: sway(3, 1.2), y: through(1.2, 0, 1.5, 0) },
        left: { angle: sway(9, 1.2, -1) },
        right: { angle: sway(6, 1.2) },
        weapon: { angle: sway(4, 1.2, -1) },
        above: { scaleX: breathe(1.04, 1.2), scaleY: breathe(0.97, 1.2) },
        ...flutter(1.2),
      },
    },
    move: { length: 0.5, bones: walk(0.5) },
    aim: {
      length: 0.3,
      bones: {
        right: { angle: raised(0.3, 108) },
        weapon: { angle: raised(0.3, -140) },
        left: { angle: raised(0.3, 60) },
        hips: { angle: raised(0.3, 8) },
        neck: { angle: raised(0.3, -5) },
      },
    },
    attack,
    attack2,
    attack3,
    attack01: attack,
    attack02: attack3,
    hit: {
      length: 0.3,
      bones: {
        hips: { angle: recoil(0.3, -16), scaleY: sized(recoil(0.3, -0.1)) },
        neck: { angle: recoil(0.3, -14) },
        left: { angle: recoil(0.3, -40) },
        above: { y: recoil(0.3, -8) },
      },
    },
    die: {
      length: 0.8,
      bones: {
        root: {
          angle: [
            [0, 0, 'sine'],
            [0.4, 86],
            [0.8, 86],
          ],
          y: through(0.4, 0, 18, 6),
        },
        left: { angle: through(0.4, 0, -70) },
        right: { angle: through(0.4, 0, 80) },
        above: { angle: through(0.4, 0, 60, 90), scaleX: through(0.8, 1, 0.8), scaleY: through(0.8, 1, 0.8) },
      },
      slots: fade(parts, 0.5, 0.8),
    },
  };
}

function fighter(who: Fighter): Rig {
  const parts = slots(who);
  const image = (part: string): string => `img/hero/${who.look}/${part}`;
  return {
    size: who.size,
    bones: bones(who),
    slots: parts,
    // From above, facing down.
    skins: {
      f: Object.fromEntries(parts.map(({ name }) => [name, name === 'above' ? image('above') : null])),
    },
    animations: animations(parts, who.weapon?.fires),
  };
}

/** Tied to a post, facing the player: struggles, and shakes with fear. */
function captive(look: 'hei' | 'mei'): Rig {
  const image = (part: string): string => `img/hero/${look}/${part}`;
  const struggle = (seconds: number, strength: number): Moves => ({
    hips: { angle: through(seconds, 0, 5 * strength, -5 * strength, 4 * strength, -4 * strength, 0, 0, 0) },
    neck: { angle: through(seconds, 0, -9 * strength, 9 * strength, -8 * strength, 8 * strength, 0, 2, 0) },
    leftLeg: { angle: through(seconds, 0, -22 * strength, 4, -18 * strength, 4, 0, 0, 0) },
    rightLeg: { angle: through(seconds, 0, -4, 22 * strength, -4, 18 * strength, 0, 0, 0) },
    post: { angle: through(seconds, 0, -1.5, 1.5, -1.5, 1.5, 0, 0, 0) },
  });
  const drop = (seconds: number, side: number): Moves[string] => ({
    x: [
      [0, 0, 'out'],
      [seconds * 0.5, 26 * side],
    ],
    y: [
      [0, 0, 'out'],
      [seconds * 0.2, 14, 'in'],
      [seconds * 0.5, -18],
    ],
  });
  const parts: Slot[] = [
    { name: 'post', bone: 'post', image: 'img/hero/captive/post', y: 92 },
    { name: 'leftArm', bone: 'left', image: image('arm') },
    { name: 'rightArm', bone: 'right', image: image('arm') },
    { name: 'leftLeg', bone: 'leftLeg', image: image('leg') },
    { name: 'rightLeg', bone: 'rightLeg', image: image('leg') },
    { name: 'body', bone: 'hips', image: image('body'), y: 45 },
    { name: 'rope', bone: 'hips', image: 'img/hero/captive/rope', y: 26 },
    { name: 'head', bone: 'neck', image: `img/hero/captive/${look}`, y: 31 },
    { name: 'leftSweat', bone: 'leftSweat', image: 'img/hero/captive/sweat', angle: 40 },
    { name: 'rightSweat', bone: 'rightSweat', image: 'img/hero/captive/sweat', angle: -40 },
  ];
  const sweats: Motion['slots'] = Object.fromEntries(
    ['leftSweat', 'rightSweat'].map((name) => [
      name,
      {
        alpha: [
          [0, 1],
          [0.4, 1],
          [0.7, 0],
        ],
      },
    ]),
  );
  const idle: Motion = {
    length: 1.4,
    bones: { ...struggle(1.4, 1), leftSweat: drop(1.4, -1), rightSweat: drop(1.4, 1) },
    slots: sweats,
  };
  return {
    size: SMALL,
    bones: [
      { name: 'root', x: 0, y: 0 },
      { name: 'post', parent: 'root', x: 0, y: 0 },
      { name: 'hips', parent: 'root', x: 0, y: 34 },
      { name: 'neck', parent: 'hips', x: 0, y: 45 },
      { name: 'left', parent: 'hips', x: -20, y: 38, angle: 6 },
      { name: 'right', parent: 'hips', x: 20, y: 38, angle: -6 },
      { name: 'leftLeg', parent: 'root', x: -11, y: 34 },
      { name: 'rightLeg', parent: 'root', x: 11, y: 34 },
      { name: 'leftSweat', parent: 'neck', x: -44, y: 52 },
      { name: 'rightSweat', parent: 'neck', x: 44, y: 52 },
    ],
    slots: parts,
    animations: {
      idle,
      move: idle,
      hit: { length: 0.4, bones: struggle(0.4, 2) },
      die: {
        length: 0.8,
        bones: {
          neck: { angle: through(0.4, 0, 24), y: through(0.4, 0, -6) },
          root: { scaleY: through(0.4, 1, 0.94) },
        },
        slots: fade(parts, 0.5, 0.8),
      },
    },
  };
}

const SMALL = [120, 150] as const;
const LARGE = [200, 260] as const;

/** Seen from behind, as they face the dragons. */
const fights = (look: HeroName, weapon: Fighter['weapon'] = sword, arm?: number): Rig =>
  fighter({ look, size: SMALL, weapon, arm });
const shoots = (look: HeroName, id: number): Rig => fights(look, gun(id, UP), UP);
const shines = (look: HeroName, weapon: Fighter['weapon'], arm?: number): Rig =>
  fighter({ look, size: LARGE, scale: 1.6, front: true, caped: true, weapon, arm });

const duels = (look: HeroName): Rig => {
  const rig = fighter({ look, size: [130, 180], scale: 1.15, front: true, arm: AHEAD, weapon: gun(1005) });
  // As much of it shows as the aim is steep.
  const lift: Motion = { length: 0, bones: { right: { angle: [[0, 90]] } } };
  return { ...rig, animations: { ...rig.animations, lift } };
};

const throws = (look: HeroName, id: number): Rig =>
  fighter({
    look,
    size: [130, 180],
    scale: 1.15,
    front: true,
    weapon: { ...sword, image: `img/hero/weapon/${id}` },
  });

/** Everybody who is built like the hero. */
export default {
  // Figures of the lobby; at home in the backpack battle.
  'role/3000': shines('shuai', sword),
  'role/3001': shines('hei', { ...sword, image: 'img/hero/weapon/1000' }),
  'role/3002': shines('mei', bow(70), 70),

  // Fighters of the chapters, seen from behind.
  'role/30300': fights('shuai'),
  'role/30301': fights('golden'),
  'role/30302': shoots('shuai', 1012),
  'role/30303': captive('hei'),
  'role/30304': fights('shuai'),
  'role/30305': fights('soldier'),
  'role/30307': fights('archer', bow(UP), UP),
  'role/30308': shoots('gunner', 1010),
  'role/30309': shoots('mage', 1012),
  'role/30310': captive('mei'),
  'role/30311': fights('captive'),
  'role/30312': shoots('hei', 1005),
  'role/30313': shoots('mei', 1012),
  'role/30314': fights('fiery'),

  // Small modes: these face right.
  'role/30000': throws('shuai', 1000),
  'role/role_bulletgame': duels('shuai'),
  'role/31001': throws('rival', 1000),
  'role/31002': duels('bandit'),
  'role/31003': duels('pirate'),
  'role/31011': throws('swallow', 1002),
  'role/31012': throws('guard', 1007),
  'role/31013': throws('witch', 1003),
  'role/31014': throws('highlander', 1019),
  'role/31015': throws('king', 1014),
  'role/30900': fighter({ look: 'shuai', size: [200, 240], scale: 1.5, arm: UP, weapon: gun(1005, UP) }),
  'monster/m30411': {
    ...fighter({ look: 'soldier', size: SMALL, front: true, weapon: sword }),
    skins: {
      b: Object.fromEntries(
        ['head', 'body', 'leftArm', 'rightArm', 'leftLeg', 'rightLeg'].map((slot) => [
          slot,
          `img/hero/raider/${slot.replace(/^(left|right)/, '').toLowerCase()}`,
        ]),
      ),
    },
  },
} satisfies Record<string, Rig>;
