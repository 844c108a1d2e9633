import type { HeroName } from '../art/style/heroAppearance';
import {
  type Bone,
  type BoneAnimations,
  convertOffsetKeyframesToScale,
  createBreathingKeyframes,
  createEvenlySpacedKeyframes,
  createRecoilKeyframes,
  createSlotFadeOut,
  createSwayKeyframes,
  type Key,
  type Motion,
  type Rig,
  repeat,
  type Slot,
  step,
} from './rig';

interface FighterOptions {
  heroName: HeroName;
  size: readonly [number, number];
  /** Scale of the body parts. At 1, the hero is 150 px tall. */
  scale?: number;
  facesViewer?: boolean;
  hasCape?: boolean;
  weapon?: {
    image: string;
    /** Rotation of the weapon relative to the arm, in degrees. */
    angle: number;
    /** Horizontal offset of the picture from the hand. Default: 0. */
    x?: number;
    /** Vertical offset of the picture from the hand. */
    y: number;
    scale?: number;
    /** Whether the weapon is fired and recoils, instead of being swung. */
    fires?: boolean;
    /** Distance from the grip to the muzzle flash. */
    muzzle?: number;
  };
  /** Angle of the weapon arm in the rest pose, in degrees. */
  armAngle?: number;
}

const heldSword = { image: 'img/hero/sword', angle: -46, y: 30, scale: 0.8 };
/** Arm angle of fighters that aim a gun or bow straight ahead, in degrees. */
const ARM_ANGLE_WHEN_AIMING_AHEAD = 78;
/** Arm angle of fighters that aim up the field towards the dragons, in degrees. */
const ARM_ANGLE_WHEN_AIMING_UP = 112;
const createHeldGun = (id: number, armAngle = ARM_ANGLE_WHEN_AIMING_AHEAD): FighterOptions['weapon'] => ({
  image: `img/hero/weapon/${id}`,
  angle: (armAngle === ARM_ANGLE_WHEN_AIMING_UP ? 84 : -2) - armAngle,
  x: 16,
  y: armAngle === ARM_ANGLE_WHEN_AIMING_UP ? -7 : 0,
  scale: 0.75,
  fires: true,
  muzzle: 62,
});
const createHeldBow = (armAngle: number): FighterOptions['weapon'] => ({
  image: 'img/hero/weapon/1004',
  angle: -8 - armAngle,
  x: 14,
  y: 6,
  scale: 0.8,
  fires: true,
});

const createFighterBones = ({ scale = 1, weapon, armAngle = 34 }: FighterOptions): Bone[] => [
  { name: 'root', x: 0, y: 0, scaleX: scale, scaleY: scale },
  { name: 'hips', parent: 'root', x: 0, y: 30 },
  { name: 'cape', parent: 'hips', x: 0, y: 42 },
  { name: 'neck', parent: 'hips', x: 0, y: 45 },
  { name: 'left', parent: 'hips', x: -21, y: 38, angle: -20 },
  { name: 'right', parent: 'hips', x: 21, y: 38, angle: armAngle },
  { name: 'weapon', parent: 'right', x: 0, y: -25, angle: weapon?.angle ?? 0 },
  { name: 'arc', parent: 'hips', x: 0, y: 40 },
  { name: 'leftLeg', parent: 'root', x: -11, y: 30 },
  { name: 'rightLeg', parent: 'root', x: 11, y: 30 },
  { name: 'above', x: 0, y: 0 },
];

function createSkeletonSlots({ heroName, facesViewer, hasCape, weapon }: FighterOptions): Slot[] {
  const image = (part: string): string => `img/hero/${heroName}/${part}`;
  const side = facesViewer ? '' : '_back';
  const cape: Slot = { name: 'cape', bone: 'cape', image: image('cape') };
  const weaponSlots: Slot[] = weapon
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
    ...(hasCape && facesViewer ? [cape] : []),
    { name: 'leftArm', bone: 'left', image: image('arm') },
    { name: 'leftLeg', bone: 'leftLeg', image: image('leg') },
    { name: 'rightLeg', bone: 'rightLeg', image: image('leg') },
    { name: 'body', bone: 'hips', image: image(`body${side}`), y: 45 },
    { name: 'head', bone: 'neck', image: image(`head${side}`), y: 31 },
    ...weaponSlots,
    { name: 'rightArm', bone: 'right', image: image('arm') },
    flash,
    { name: 'arc', bone: 'arc', image: weapon && !weapon.fires ? 'img/hero/arc' : null, alpha: 0 },
    { name: 'above', bone: 'above', image: null, scaleX: 1.4, scaleY: 1.4 },
  ];
}

/**
 * Pose at the beginning of a sword slash. The bullet is fired at that moment, so the animation only has to return to
 * the rest pose.
 */
interface SlashPose {
  /** Rotation of the arm in degrees. */
  armAngle: number;
  /** Rotation of the blade relative to the arm, in degrees. */
  bladeAngle: number;
  leanAngle: number;
  leapHeight?: number;
  /** Initial rotation of the trail of light behind the blade, in degrees. */
  trailStartAngle: number;
  /** Angle by which the trail rotates during the slash, in degrees. */
  trailSweepAngle: number;
}

const slashPoses: SlashPose[] = [
  { armAngle: 118, bladeAngle: 22, leanAngle: 9, trailStartAngle: 12, trailSweepAngle: 70 },
  { armAngle: 62, bladeAngle: -66, leanAngle: -10, trailStartAngle: -28, trailSweepAngle: -70 },
  { armAngle: 130, bladeAngle: -24, leanAngle: 5, leapHeight: 20, trailStartAngle: 0, trailSweepAngle: 120 },
];

function cut(
  { armAngle, bladeAngle, leanAngle, leapHeight = 0, trailStartAngle, trailSweepAngle }: SlashPose,
  seconds = 0.36,
): Motion {
  return {
    length: seconds,
    bones: {
      right: { angle: createRecoilKeyframes(seconds, armAngle) },
      weapon: {
        angle: createRecoilKeyframes(seconds, bladeAngle),
        scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(seconds, 0.25)),
      },
      left: { angle: createRecoilKeyframes(seconds, -40 - leapHeight) },
      hips: {
        angle: createRecoilKeyframes(seconds, leanAngle),
        scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(seconds, 0.08)),
      },
      neck: { angle: createRecoilKeyframes(seconds, -leanAngle * 0.8) },
      root: { y: createRecoilKeyframes(seconds, 5 + leapHeight) },
      arc: {
        angle: [
          [0, trailStartAngle, 'out'],
          [seconds * 0.5, trailStartAngle + trailSweepAngle],
        ],
        scaleX: [[0, Math.sign(trailSweepAngle)]],
      },
      ...createTopDownRecoilAnimation(seconds),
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

/** Creates the recoil of a gun, which throws the arm up and the body back. `strength` scales the motion. */
const createGunRecoil = (seconds: number, strength: number): Motion => ({
  length: seconds,
  bones: {
    right: { angle: createRecoilKeyframes(seconds, 13 * strength) },
    weapon: { y: createRecoilKeyframes(seconds, 6 * strength) },
    left: { angle: createRecoilKeyframes(seconds, -18 * strength) },
    hips: {
      angle: createRecoilKeyframes(seconds, 6 * strength),
      scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(seconds, -0.07 * strength)),
    },
    neck: { angle: createRecoilKeyframes(seconds, -7 * strength) },
    root: { y: createRecoilKeyframes(seconds, -4 * strength) },
    ...createTopDownRecoilAnimation(seconds),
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

/** Creates the recoil in the view from above. All attacks use it, including sword slashes. */
const createTopDownRecoilAnimation = (seconds: number): BoneAnimations => ({
  above: {
    y: createRecoilKeyframes(seconds, 12),
    scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(seconds, -0.1)),
  },
});

/** Creates the motion of a cape that flutters twice in `seconds`. */
const createCapeFlutter = (seconds: number): BoneAnimations => ({
  cape: {
    angle: repeat(createSwayKeyframes(4, seconds / 2), 2),
    scaleX: createEvenlySpacedKeyframes(seconds, 1, 1.09, 0.96, 1.07, 1),
  },
});

/** Creates a walk towards the player or away from the player. The feet are lifted alternately. */
const createWalkMotion = (seconds: number): BoneAnimations => ({
  leftLeg: step(seconds, true, 4, 12),
  rightLeg: step(seconds, false, -4, 12),
  left: { angle: createSwayKeyframes(24, seconds, -1) },
  right: { angle: createSwayKeyframes(12, seconds, -1) },
  hips: {
    x: createSwayKeyframes(3, seconds),
    y: createEvenlySpacedKeyframes(seconds, 0, 6, 0, 6, 0),
    angle: createSwayKeyframes(5, seconds, -1),
    scaleY: createEvenlySpacedKeyframes(seconds, 0.95, 1.03, 0.95, 1.03, 0.95),
  },
  neck: { angle: createSwayKeyframes(5, seconds) },
  above: { angle: createSwayKeyframes(6, seconds), y: createEvenlySpacedKeyframes(seconds, 0, 4, 0, 4, 0) },
  ...createCapeFlutter(seconds),
});

const createArmRaiseKeyframes = (seconds: number, angle: number): Key[] => [
  [0, 0, 'out'],
  [seconds, angle],
];

function animations(parts: readonly Slot[], fires = false): Record<string, Motion> {
  const [attack, attack2, attack3] = fires
    ? [createGunRecoil(0.28, 1), createGunRecoil(0.26, 0.8), createGunRecoil(0.34, 1.3)]
    : slashPoses.map((pose) => cut(pose));
  return {
    idle: {
      length: 1.2,
      bones: {
        hips: { scaleY: createBreathingKeyframes(1.06, 1.2), scaleX: createBreathingKeyframes(0.98, 1.2) },
        neck: { angle: createSwayKeyframes(3, 1.2), y: createEvenlySpacedKeyframes(1.2, 0, 1.5, 0) },
        left: { angle: createSwayKeyframes(9, 1.2, -1) },
        right: { angle: createSwayKeyframes(6, 1.2) },
        weapon: { angle: createSwayKeyframes(4, 1.2, -1) },
        above: { scaleX: createBreathingKeyframes(1.04, 1.2), scaleY: createBreathingKeyframes(0.97, 1.2) },
        ...createCapeFlutter(1.2),
      },
    },
    move: { length: 0.5, bones: createWalkMotion(0.5) },
    aim: {
      length: 0.3,
      bones: {
        right: { angle: createArmRaiseKeyframes(0.3, 108) },
        weapon: { angle: createArmRaiseKeyframes(0.3, -140) },
        left: { angle: createArmRaiseKeyframes(0.3, 60) },
        hips: { angle: createArmRaiseKeyframes(0.3, 8) },
        neck: { angle: createArmRaiseKeyframes(0.3, -5) },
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
        hips: {
          angle: createRecoilKeyframes(0.3, -16),
          scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(0.3, -0.1)),
        },
        neck: { angle: createRecoilKeyframes(0.3, -14) },
        left: { angle: createRecoilKeyframes(0.3, -40) },
        above: { y: createRecoilKeyframes(0.3, -8) },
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
          y: createEvenlySpacedKeyframes(0.4, 0, 18, 6),
        },
        left: { angle: createEvenlySpacedKeyframes(0.4, 0, -70) },
        right: { angle: createEvenlySpacedKeyframes(0.4, 0, 80) },
        above: {
          angle: createEvenlySpacedKeyframes(0.4, 0, 60, 90),
          scaleX: createEvenlySpacedKeyframes(0.8, 1, 0.8),
          scaleY: createEvenlySpacedKeyframes(0.8, 1, 0.8),
        },
      },
      slots: createSlotFadeOut(parts, 0.5, 0.8),
    },
  };
}

function createFighterRig(options: FighterOptions): Rig {
  const parts = createSkeletonSlots(options);
  const image = (part: string): string => `img/hero/${options.heroName}/${part}`;
  return {
    size: options.size,
    bones: createFighterBones(options),
    slots: parts,
    // This skin shows the fighter from above, facing down.
    skins: {
      f: Object.fromEntries(parts.map(({ name }) => [name, name === 'above' ? image('above') : null])),
    },
    animations: animations(parts, options.weapon?.fires),
  };
}

/** Creates a hero who is tied to a post and faces the player. The hero struggles and trembles with fear. */
function createCaptiveHeroRig(hero: 'hei' | 'mei'): Rig {
  const image = (part: string): string => `img/hero/${hero}/${part}`;
  const struggle = (seconds: number, strength: number): BoneAnimations => ({
    hips: {
      angle: createEvenlySpacedKeyframes(
        seconds,
        0,
        5 * strength,
        -5 * strength,
        4 * strength,
        -4 * strength,
        0,
        0,
        0,
      ),
    },
    neck: {
      angle: createEvenlySpacedKeyframes(
        seconds,
        0,
        -9 * strength,
        9 * strength,
        -8 * strength,
        8 * strength,
        0,
        2,
        0,
      ),
    },
    leftLeg: {
      angle: createEvenlySpacedKeyframes(seconds, 0, -22 * strength, 4, -18 * strength, 4, 0, 0, 0),
    },
    rightLeg: {
      angle: createEvenlySpacedKeyframes(seconds, 0, -4, 22 * strength, -4, 18 * strength, 0, 0, 0),
    },
    post: { angle: createEvenlySpacedKeyframes(seconds, 0, -1.5, 1.5, -1.5, 1.5, 0, 0, 0) },
  });
  const createSweatMotion = (seconds: number, side: number): BoneAnimations[string] => ({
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
    { name: 'head', bone: 'neck', image: `img/hero/captive/${hero}`, y: 31 },
    { name: 'leftSweat', bone: 'leftSweat', image: 'img/hero/captive/sweat', angle: 40 },
    { name: 'rightSweat', bone: 'rightSweat', image: 'img/hero/captive/sweat', angle: -40 },
  ];
  const sweatAnimations: Motion['slots'] = Object.fromEntries(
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
    bones: {
      ...struggle(1.4, 1),
      leftSweat: createSweatMotion(1.4, -1),
      rightSweat: createSweatMotion(1.4, 1),
    },
    slots: sweatAnimations,
  };
  return {
    size: CHAPTER_FIGHTER_SIZE,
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
          neck: {
            angle: createEvenlySpacedKeyframes(0.4, 0, 24),
            y: createEvenlySpacedKeyframes(0.4, 0, -6),
          },
          root: { scaleY: createEvenlySpacedKeyframes(0.4, 1, 0.94) },
        },
        slots: createSlotFadeOut(parts, 0.5, 0.8),
      },
    },
  };
}

const CHAPTER_FIGHTER_SIZE = [120, 150] as const;
const LOBBY_HERO_SIZE = [200, 260] as const;

/** Creates a fighter who is seen from behind, facing the dragons. */
const createChapterFighterRig = (
  hero: HeroName,
  weapon: FighterOptions['weapon'] = heldSword,
  armAngle?: number,
): Rig => createFighterRig({ heroName: hero, size: CHAPTER_FIGHTER_SIZE, weapon, armAngle });
const createUpwardAimingHeroRig = (hero: HeroName, id: number): Rig =>
  createChapterFighterRig(hero, createHeldGun(id, ARM_ANGLE_WHEN_AIMING_UP), ARM_ANGLE_WHEN_AIMING_UP);
const createLobbyHeroRig = (hero: HeroName, weapon: FighterOptions['weapon'], armAngle?: number): Rig =>
  createFighterRig({
    heroName: hero,
    size: LOBBY_HERO_SIZE,
    scale: 1.6,
    facesViewer: true,
    hasCape: true,
    weapon,
    armAngle,
  });

const createGunslingerRig = (hero: HeroName): Rig => {
  const rig = createFighterRig({
    heroName: hero,
    size: [130, 180],
    scale: 1.15,
    facesViewer: true,
    armAngle: ARM_ANGLE_WHEN_AIMING_AHEAD,
    weapon: createHeldGun(1005),
  });
  // This pose raises the arm. The steeper the player aims, the more it is blended into the other animations.
  const lift: Motion = { length: 0, bones: { right: { angle: [[0, 90]] } } };
  return { ...rig, animations: { ...rig.animations, lift } };
};

const createKnifeThrowerRig = (hero: HeroName, id: number): Rig =>
  createFighterRig({
    heroName: hero,
    size: [130, 180],
    scale: 1.15,
    facesViewer: true,
    weapon: { ...heldSword, image: `img/hero/weapon/${id}` },
  });

/** Skeletons of the heroes, and of all other fighters with the same build. */
export default {
  // Lobby heroes, which also appear in the backpack battle.
  'role/3000': createLobbyHeroRig('shuai', heldSword),
  'role/3001': createLobbyHeroRig('hei', { ...heldSword, image: 'img/hero/weapon/1000' }),
  'role/3002': createLobbyHeroRig('mei', createHeldBow(70), 70),

  // Chapter fighters, seen from behind.
  'role/30300': createChapterFighterRig('shuai'),
  'role/30301': createChapterFighterRig('golden'),
  'role/30302': createUpwardAimingHeroRig('shuai', 1012),
  'role/30303': createCaptiveHeroRig('hei'),
  'role/30304': createChapterFighterRig('shuai'),
  'role/30305': createChapterFighterRig('soldier'),
  'role/30307': createChapterFighterRig(
    'archer',
    createHeldBow(ARM_ANGLE_WHEN_AIMING_UP),
    ARM_ANGLE_WHEN_AIMING_UP,
  ),
  'role/30308': createUpwardAimingHeroRig('gunner', 1010),
  'role/30309': createUpwardAimingHeroRig('mage', 1012),
  'role/30310': createCaptiveHeroRig('mei'),
  'role/30311': createChapterFighterRig('captive'),
  'role/30312': createUpwardAimingHeroRig('hei', 1005),
  'role/30313': createUpwardAimingHeroRig('mei', 1012),
  'role/30314': createChapterFighterRig('fiery'),

  // Mini-game fighters, facing right.
  'role/30000': createKnifeThrowerRig('shuai', 1000),
  'role/role_bulletgame': createGunslingerRig('shuai'),
  'role/31001': createKnifeThrowerRig('rival', 1000),
  'role/31002': createGunslingerRig('bandit'),
  'role/31003': createGunslingerRig('pirate'),
  'role/31011': createKnifeThrowerRig('swallow', 1002),
  'role/31012': createKnifeThrowerRig('guard', 1007),
  'role/31013': createKnifeThrowerRig('witch', 1003),
  'role/31014': createKnifeThrowerRig('highlander', 1019),
  'role/31015': createKnifeThrowerRig('king', 1014),
  'role/30900': createFighterRig({
    heroName: 'shuai',
    size: [200, 240],
    scale: 1.5,
    armAngle: ARM_ANGLE_WHEN_AIMING_UP,
    weapon: createHeldGun(1005, ARM_ANGLE_WHEN_AIMING_UP),
  }),
  'monster/m30411': {
    ...createFighterRig({
      heroName: 'soldier',
      size: CHAPTER_FIGHTER_SIZE,
      facesViewer: true,
      weapon: heldSword,
    }),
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
