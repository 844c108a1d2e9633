import type { HeroName } from '../art/style/heroLook';
import {
  type Bone,
  breathe,
  fade,
  type Key,
  type Motion,
  type Moves,
  type Rig,
  type Slot,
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
  };
  /** Rest of the arm that holds the weapon. */
  arm?: number;
}

const sword = { image: 'img/hero/sword', angle: -46, y: 30, scale: 0.8 };
/** Arms of those who shoot: straight ahead, or up the field to where the dragons are. */
const AHEAD = 78;
const UP = 112;
const gun = (id: number, arm = AHEAD): Fighter['weapon'] => ({
  image: `img/hero/w${id}`,
  angle: (arm === UP ? 84 : -2) - arm,
  x: 16,
  y: arm === UP ? -7 : 0,
  scale: 0.75,
  fires: true,
});
const bow = (arm: number): Fighter['weapon'] => ({
  image: 'img/hero/w1004',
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
  return [
    ...(caped && front ? [cape] : []),
    { name: 'leftArm', bone: 'left', image: image('arm') },
    { name: 'leftLeg', bone: 'leftLeg', image: image('leg') },
    { name: 'rightLeg', bone: 'rightLeg', image: image('leg') },
    { name: 'body', bone: 'hips', image: image(`body${side}`), y: 45 },
    { name: 'head', bone: 'neck', image: image(`head${side}`), y: 31 },
    ...blade,
    { name: 'rightArm', bone: 'right', image: image('arm') },
    { name: 'above', bone: 'above', image: null, scaleX: 1.4, scaleY: 1.4 },
  ];
}

/** A blow with one arm: up, down, back to rest. */
const strike = (seconds: number, arm: 'left' | 'right'): Moves => {
  const turn = arm === 'right' ? 1 : -1;
  return {
    [arm]: { angle: through(seconds, 0, 96 * turn, 20 * turn, -16 * turn, 0) },
    ...(arm === 'right' && { weapon: { angle: through(seconds, 0, -50, -96, -20, 0) } }),
    hips: { angle: through(seconds, 0, 5 * turn, -8 * turn, 0), y: through(seconds, 0, 2, -2, 0) },
    neck: { angle: through(seconds, 0, -3 * turn, 6 * turn, 0) },
  };
};

/** A shot: the arm is thrown up a little and comes back. */
const recoil = (seconds: number): Moves => ({
  right: { angle: through(seconds, 0, 14, -3, 0) },
  hips: { angle: through(seconds, 0, 5, -1, 0), scaleY: through(seconds, 1, 0.94, 1.02, 1) },
  neck: { angle: through(seconds, 0, -5, 0) },
});

/** From above every attack is a shot: it throws him back. */
const kick = (seconds: number): Moves => ({
  above: { y: through(seconds, 0, 9, -2, 0), scaleY: through(seconds, 1, 0.93, 1.02, 1) },
});

/** A cape in the wind, twice in the time given. */
const flutter = (seconds: number): Moves => ({
  cape: {
    angle: [
      ...sway(4, seconds / 2),
      ...sway(4, seconds / 2)
        .slice(1)
        .map(([at, value, ease]): Key => [at + seconds / 2, value, ease]),
    ],
    scaleX: through(seconds, 1, 1.09, 0.96, 1.07, 1),
  },
});

const walk = (seconds: number): Moves => ({
  leftLeg: { angle: sway(32, seconds) },
  rightLeg: { angle: sway(32, seconds, -1) },
  left: { angle: sway(28, seconds, -1) },
  right: { angle: sway(12, seconds) },
  hips: {
    y: through(seconds, 0, 5, 0, 5, 0),
    angle: sway(3, seconds),
    scaleY: through(seconds, 0.96, 1.03, 0.96, 1.03, 0.96),
  },
  neck: { angle: sway(5, seconds, -1) },
  ...flutter(seconds),
});

function animations(parts: readonly Slot[], fires = false): Record<string, Motion> {
  const attack: Motion = fires
    ? { length: 0.25, bones: { ...recoil(0.25), ...kick(0.25) }, events: [[0.02, 'hit']] }
    : { length: 0.4, bones: { ...strike(0.4, 'right'), ...kick(0.25) }, events: [[0.15, 'hit']] };
  const both: Motion = {
    length: 0.5,
    bones: {
      ...strike(0.5, 'left'),
      ...strike(0.5, 'right'),
      ...kick(0.25),
      root: { y: through(0.5, 0, 16, 4, 0) },
    },
    events: [[0.2, 'hit']],
  };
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
      length: 0.6,
      bones: {
        right: {
          angle: [
            [0, 0, 'sine'],
            [0.3, 62, 'sine'],
            [0.6, 62],
          ],
        },
        hips: {
          angle: [
            [0, 0, 'sine'],
            [0.3, 6],
            [0.6, 6],
          ],
        },
      },
    },
    attack,
    attack2: { length: 0.4, bones: { ...strike(0.4, 'left'), ...kick(0.25) }, events: [[0.15, 'hit']] },
    attack3: both,
    attack01: attack,
    attack02: both,
    hit: {
      length: 0.24,
      bones: { hips: { angle: through(0.24, 0, -14, 4, 0) }, neck: { angle: through(0.24, 0, -10, 0) } },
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

const SMALL = [120, 150] as const;
const LARGE = [200, 260] as const;

/** Seen from behind, as they face the dragons. */
const fights = (look: HeroName, weapon: Fighter['weapon'] = sword, arm?: number): Rig =>
  fighter({ look, size: SMALL, weapon, arm });
const shoots = (look: HeroName, id: number): Rig => fights(look, gun(id, UP), UP);
const shines = (look: HeroName, weapon: Fighter['weapon'], arm?: number): Rig =>
  fighter({ look, size: LARGE, scale: 1.6, front: true, caped: true, weapon, arm });

/** Everybody who is built like the hero. */
export default {
  // Figures of the lobby; at home in the backpack battle.
  'role/3000': shines('shuai', sword),
  'role/3001': shines('hei', { ...sword, image: 'img/hero/w1000' }),
  'role/3002': shines('mei', bow(70), 70),

  // Fighters of the chapters, seen from behind.
  'role/30300': fights('shuai'),
  'role/30301': fights('golden'),
  'role/30302': shoots('shuai', 1012),
  'role/30303': fights('hei'),
  'role/30304': fights('shuai'),
  'role/30305': fights('soldier'),
  'role/30307': fights('archer', bow(UP), UP),
  'role/30308': shoots('gunner', 1010),
  'role/30309': shoots('mage', 1012),
  'role/30310': fights('mei'),
  'role/30311': fights('captive'),
  'role/30312': shoots('hei', 1005),
  'role/30313': shoots('mei', 1012),
  'role/30314': fights('fiery'),

  // Small modes: these face right.
  'role/30000': fighter({
    look: 'scientist',
    size: [130, 180],
    scale: 1.15,
    front: true,
    weapon: { ...sword, image: 'img/hero/w1000' },
  }),
  'role/role_bulletgame': fighter({
    look: 'shuai',
    size: [130, 180],
    scale: 1.15,
    front: true,
    arm: AHEAD,
    weapon: gun(1005),
  }),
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
