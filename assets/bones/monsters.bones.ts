/*
 * Builds the skeletons of dragons, zombies, breakable objects, turrets and a puppy as plain data,
 * once, when the module loads. Each skeleton ties images to named bones through slots, and its
 * animations move those bones and slots by the same names, so renaming one means renaming it
 * everywhere in that skeleton. The factories vary the image paths, the size or the facing, while
 * the helpers imported from `rig` and `effect` supply much of the timing. The exported record maps
 * resource keys to finished skeletons. Entries generated from `dragonSkins` come first, so a key
 * written out below them wins over a generated one.
 */
import type { DragonName } from '../art/style/dragon';
import type { MountedWeaponName } from '../art/style/turret';
import type { ZombieName } from '../art/style/zombie';
import { dragonSkins } from '../tables/facts/dragonSkins';
import { createFlashLayer, effect, getEffectImagePath } from './effect';
import {
  type BoneAnimations,
  convertOffsetKeyframesToScale,
  createBreathingKeyframes,
  createEvenlySpacedKeyframes,
  createRecoilKeyframes,
  createSlotFadeOut,
  createStrikeKeyframes,
  createSwayKeyframes,
  getSecondsUntilStrikeLands,
  type Key,
  type Motion,
  type Rig,
  type Slot,
  step,
} from './rig';

/**
 * Creates a dragon's head in profile, facing right. The head pants, snaps and blinks. It steams when the dragon is
 * enraged.
 */
function createDragonHeadRig(name: DragonName, size: readonly [number, number] = [200, 200]): Rig {
  // Builds the path of one part from the dragon's name, without a file extension. For 'red' and
  // 'jaw' it gives img/monster/red/jaw, so each dragon needs a folder with the same set of part
  // names.
  const image = (part: string): string => `img/monster/${name}/${part}`;
  // The bone positions below are written for a head 200 units wide. Only the width sets the scale:
  // a size of [233, 248] gives 1.165, and the height of 248 has no influence on it. The root
  // carries this scale, so the offsets of the other bones can stay the same for each size.
  const scale = size[0] / 200;
  // Moves one puff of steam backwards and upwards for 0.28 seconds, starting at `at`, while it
  // grows from 0.4 to full size. The second puff starts at 0.3 and ends at 0.58, just inside the
  // 0.6 seconds of the anger animation. A later start would be cut off by the end of the loop.
  const createSteamMotion = (at: number): BoneAnimations[string] => ({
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
  // Shows a puff only while `createSteamMotion` moves it, so both must get the same `at`. The
  // 'step' on the first key holds alpha at 0 until the puff starts. Without it, the second puff
  // would fade in from 0 to 0.3 seconds while it still sits at the nostril. `NonNullable` is
  // needed because a motion may have no slots.
  const createPuffFade = (at: number): NonNullable<Motion['slots']>[string] => ({
    alpha: [
      [0, 0, 'step'],
      [at, 0.95],
      [at + 0.28, 0],
    ],
  });
  // The offsets of the back and jaw slots cancel those of their bones: the mane bone is at (-20,
  // 20) and its image at (20, -20). The images therefore line up with the face at rest, yet rotate
  // around the bone's own point. Slots are drawn in order, so the face covers the roots of mane
  // and jaw. The lid and steam rest at alpha 0 and show only where an animation raises it. Tracks
  // that span a whole loop end on their first value, such as 7 degrees for the idle jaw, so that
  // the loop has no jump.
  return {
    size,
    hasCenteredOrigin: true,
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
          // The mouth pants twice, opens wide, and snaps shut.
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
          mane: {
            angle: createEvenlySpacedKeyframes(2.4, -4, 4, -4, 4, -4),
            scaleX: createEvenlySpacedKeyframes(2.4, 1, 1.07, 1, 1.07, 1),
          },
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
            y: createEvenlySpacedKeyframes(2.4, 0, 5, 0, 5, 0),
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
          mane: {
            angle: createEvenlySpacedKeyframes(0.6, -7, 7, -7),
            scaleX: createBreathingKeyframes(1.12, 0.6),
            scaleY: createBreathingKeyframes(1.1, 0.6),
          },
          root: {
            x: createEvenlySpacedKeyframes(0.3, 0, 4, -4, 4, -4, 0),
            angle: createEvenlySpacedKeyframes(0.6, 5, -4, 5, -4, 5),
          },
          steam1: createSteamMotion(0),
          steam2: createSteamMotion(0.3),
        },
        slots: {
          face: { image: [[0, image('angry')]] },
          steam1: createPuffFade(0),
          steam2: createPuffFade(0.3),
        },
      },
    },
  };
}

/** Creates a dragon's head from above. It faces down, unless `isFacingUp` is set. */
function createTopDownDragonHeadRig(name: 'green', size: readonly [number, number], isFacingUp = false): Rig {
  // The views from above have their own folders, so 'green' and 'face' give
  // img/monster/green_top/face. The parameter type accepts only 'green', and another colour needs
  // both a wider type and a folder with the images `face` and `angry`.
  const image = (part: string): string => `img/monster/${name}_top/${part}`;
  // Uses the shorter side, so that a square head of 200 units fits within both dimensions. A size
  // of [233, 248] gives 1.165, and [200, 200] gives 1.
  const scale = Math.min(size[0], size[1]) / 200;
  // One bone carries the whole head. The keys swing around 0 even when the root rests at 180
  // degrees, because they are relative to the resting pose, so the same animations serve both
  // directions. In the idle animation, the breath takes the first 0.7 seconds, and the added key
  // at 1.4 keeps the scale track as long as the loop. The anger animation exchanges the image in
  // the head slot from its first moment, and the shake fills only the first 0.3 of its 0.6
  // seconds.
  return {
    size,
    hasCenteredOrigin: true,
    bones: [{ name: 'root', x: 0, y: 0, angle: isFacingUp ? 180 : 0, scaleX: scale, scaleY: scale }],
    slots: [{ name: 'head', bone: 'root', image: image('face') }],
    animations: {
      idle: {
        length: 1.4,
        bones: {
          root: {
            angle: createSwayKeyframes(6, 1.4),
            x: createSwayKeyframes(3, 1.4, -1),
            scaleY: createBreathingKeyframes(1.05, 0.7).concat([[1.4, 1]]),
          },
        },
      },
      anger: {
        length: 0.6,
        bones: {
          root: {
            x: createEvenlySpacedKeyframes(0.3, 0, 4, -4, 4, -4, 0),
            angle: createEvenlySpacedKeyframes(0.6, -7, 7, -7),
            scaleX: createBreathingKeyframes(1.08, 0.6),
            scaleY: createBreathingKeyframes(1.1, 0.6),
          },
        },
        slots: { head: { image: [[0, image('angry')]] } },
      },
    },
  };
}

/**
 * Returns the keyframes of a lunge. The head or claw draws back, shoots forward within a tenth of a second, and
 * returns.
 */
const createLungeKeyframes = (back: number, out: number): Key[] => [
  [0, 0, 'sine'],
  [0.15, back, 'in'],
  [0.25, out, 'out'],
  [0.33, out * 1.12, 'sine'],
  [0.6, out * 0.9, 'sine'],
  [0.9, 0],
];

/** The head of the boss, which looks at the player and lunges with its jaw open. */
const divineDragonHeadRig: Rig = (() => {
  // The boss has a fixed folder with the parts `maw`, `face` and `angry`. The claw is in the same
  // folder, but has a skeleton of its own.
  const image = (part: string): string => `img/monster/divine_top/${part}`;
  // Serves as both `idle` and `move`, so a change here affects both. The five keys of the maw are
  // 0.6 seconds apart: it stays between 2 and 6, then drops to -8 at 1.8 seconds, which opens the
  // mouth once per loop.
  const idleAnimation: Motion = {
    length: 2.4,
    bones: {
      root: {
        angle: createSwayKeyframes(3, 2.4),
        y: createEvenlySpacedKeyframes(2.4, 0, 7, 0, 7, 0),
        scaleX: createBreathingKeyframes(1.03, 2.4),
      },
      maw: { y: createEvenlySpacedKeyframes(2.4, 6, 2, 6, -8, 6) },
    },
  };
  // The head rises by 26 at 0.15 seconds, reaches -64 at 0.25, overshoots to about -72 at 0.33,
  // and is back at 0.9. The maw is a child of the root, so its own -34 comes on top of that and
  // opens the jaw during the lunge. The length of 0.9 and the hit at 0.25 repeat times from
  // `createLungeKeyframes` by hand, so all three must change together.
  const attackAnimation: Motion = {
    length: 0.9,
    bones: {
      root: {
        y: createLungeKeyframes(26, -64),
        scaleX: convertOffsetKeyframesToScale(createLungeKeyframes(-0.06, 0.16)),
        scaleY: convertOffsetKeyframesToScale(createLungeKeyframes(-0.08, 0.2)),
      },
      maw: {
        y: createLungeKeyframes(8, -34),
        scaleY: convertOffsetKeyframesToScale(createLungeKeyframes(0, 0.16)),
      },
    },
    slots: { head: { image: [[0, image('angry')]] } },
    events: [[0.25, 'hit']],
  };
  // The origin isn't centred here, so the root is at y 120, half the height, to put the head in
  // the middle. The maw slot comes first and is therefore drawn behind the head. The anger
  // animation reuses the attack but replaces the root's track, so the head shakes sideways instead
  // of lunging. It keeps the open jaw, the angry image and the hit event at 0.25 seconds.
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
      idle: idleAnimation,
      move: idleAnimation,
      attack: attackAnimation,
      anger: {
        ...attackAnimation,
        bones: {
          ...attackAnimation.bones,
          root: { x: createEvenlySpacedKeyframes(0.9, 0, 4, -4, 4, -4, 4, -4, 0) },
        },
      },
    },
  };
})();

/** Returns the same skeleton, facing the other way. */
const mirrorRig = (rig: Rig): Rig => ({
  ...rig,
  bones: [
    { name: 'turned', x: 0, y: 0, scaleX: -1 },
    ...rig.bones.map((bone) => (bone.parent ? bone : { ...bone, parent: 'turned' })),
  ],
});

/** Creates a zombie that walks to the left. All zombies consist of the same parts. */
function createZombieRig(name: ZombieName, size: readonly [number, number] = [120, 140]): Rig {
  // Zombies share one folder, and the name is a prefix of the file: 'small' and 'arm' give
  // img/monster/zombie/small_arm.
  const image = (part: string): string => `img/monster/zombie/${name}_${part}`;
  // The list runs from back to front, from the far arm to the near arm. It is a constant because
  // the death animation also needs it, to fade out each slot, so a new slot added here fades as
  // well. Both arms share an image, as do both legs. The armour image doesn't depend on the
  // zombie's name, and it has the same bone and offset as the body, so it moves along with it.
  const slots: Slot[] = [
    { name: 'farArm', bone: 'farArm', image: image('arm') },
    { name: 'farLeg', bone: 'farLeg', image: image('leg') },
    { name: 'nearLeg', bone: 'nearLeg', image: image('leg') },
    { name: 'body', bone: 'hips', image: image('body'), y: 42 },
    { name: 'head', bone: 'neck', image: image('head'), y: 30 },
    { name: 'slot01', bone: 'hips', image: 'img/monster/zombie/armour', y: 42 },
    { name: 'nearArm', bone: 'nearArm', image: image('arm') },
  ];
  // Creates both standing and walking. A stride of 24 swings the legs between -24 and 14.4
  // degrees, and a stride of 0 takes the swing away, while the hips, neck and arms keep moving.
  // The boolean puts the legs in opposite phases, and the -1 does the same for the arms. The hips
  // rise twice per cycle, once for each step.
  const createWalk = (seconds: number, stride: number): Motion => ({
    length: seconds,
    bones: {
      farLeg: step(seconds, true, -stride, stride * 0.6),
      nearLeg: step(seconds, false, -stride, stride * 0.6),
      hips: {
        angle: createEvenlySpacedKeyframes(seconds, 4, -7, 4, -3, 4),
        y: createEvenlySpacedKeyframes(seconds, 0, 5, 0, 5, 0),
      },
      neck: { angle: createEvenlySpacedKeyframes(seconds, -8, 6, -8, 4, -8) },
      farArm: { angle: createSwayKeyframes(10, seconds) },
      nearArm: { angle: createSwayKeyframes(10, seconds, -1) },
    },
  });
  // The origin is at the feet. The legs hang from the root rather than the hips, so they stay in
  // place while the body leans, whereas the neck and arms follow the hips. The hit event is
  // computed from the same 0.6 seconds as the strike keyframes, so change both together with the
  // length. When a zombie dies, it has fallen over by 0.4 seconds, lies still briefly, and fades
  // from 0.5 to 0.8. When it appears, width and height overshoot in opposite directions, 1.2
  // against 0.8, before both settle at 1.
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
      idle: createWalk(1.6, 0),
      move: createWalk(0.9, 24),
      attack: {
        length: 0.6,
        bones: {
          hips: { angle: createStrikeKeyframes(0.6, -16, 20), x: createStrikeKeyframes(0.6, 8, -16) },
          farArm: { angle: createStrikeKeyframes(0.6, -70, 34) },
          nearArm: { angle: createStrikeKeyframes(0.6, -84, 34) },
          neck: { angle: createStrikeKeyframes(0.6, -12, 14) },
        },
        events: [[getSecondsUntilStrikeLands(0.6), 'hit']],
      },
      hit: {
        length: 0.3,
        bones: {
          hips: { angle: createRecoilKeyframes(0.3, -18), x: createRecoilKeyframes(0.3, 6) },
          neck: { angle: createRecoilKeyframes(0.3, -20) },
          farArm: { angle: createRecoilKeyframes(0.3, -30) },
          nearArm: { angle: createRecoilKeyframes(0.3, -40) },
        },
      },
      die: {
        length: 0.8,
        bones: {
          root: {
            angle: createEvenlySpacedKeyframes(0.4, 0, -50, -88),
            y: createEvenlySpacedKeyframes(0.4, 0, 16, 6),
          },
          neck: { angle: createEvenlySpacedKeyframes(0.4, 0, 20, -10) },
        },
        slots: createSlotFadeOut(slots, 0.5, 0.8),
      },
      fiy: {
        length: 0.6,
        bones: {
          root: { angle: createSwayKeyframes(14, 0.6), y: createSwayKeyframes(8, 0.6) },
          farLeg: { angle: createSwayKeyframes(40, 0.3) },
          nearLeg: { angle: createSwayKeyframes(40, 0.3, -1) },
        },
      },
      appear: {
        length: 0.5,
        bones: {
          root: {
            scaleX: createEvenlySpacedKeyframes(0.5, 0, 1.2, 0.92, 1),
            scaleY: createEvenlySpacedKeyframes(0.5, 0, 0.8, 1.12, 1),
          },
        },
      },
    },
  };
}

/** Creates an object that stands on the ground, wobbles when it is hit, and finally bursts into pieces. */
function createBreakableObjectRig(
  image: string,
  size: readonly [number, number],
  fragmentNames: readonly string[],
): Rig {
  // The object stands on y 0, so half its height is where its image and the burst are centred. For
  // a height of 110, that is 55.
  const middle = size[1] / 2;
  // Each fragment name adds a layer of four pieces. The index varies the layers: the first starts
  // at 30 degrees and spins by -380, the second starts at 80 and spins by 420. That is why the
  // meteor can list 'stone' twice and still get two different groups. The negative `riseHeight`
  // equals the distance from the centre down to the ground. `as const` keeps the pairs as tuples,
  // where the callback would otherwise produce plain number arrays.
  const burst = effect(size, 0.7, [
    {
      image: getEffectImagePath('puff'),
      y: middle,
      count: 5,
      distance: [20, 64],
      size: [1.5, 0.6],
      duration: 0.35,
    },
    ...fragmentNames.map((bit, i) => ({
      image: `img/monster/bits/${bit}`,
      y: middle,
      count: 4,
      startAngle: 30 + 50 * i,
      distance: [16, 74] as const,
      size: [1, 0.8] as const,
      rotation: i % 2 ? 420 : -380,
      arcHeight: 56,
      riseHeight: -middle,
      alpha: [1, 1, 0] as const,
    })),
    { ...createFlashLayer(0.9), y: middle },
  ]);
  // The effect is a skeleton with a single animation, named `animation`. Only its tracks are taken
  // here. They still refer to the effect's own bone and slot names, so those bones and slots must
  // be copied below without renaming.
  const { bones, slots } = burst.animations.animation;
  // Adds one track to the burst, which hides the intact object from the first moment, so that only
  // smoke and fragments remain. The length repeats the 0.7 seconds passed to `effect`, and a
  // shorter one would cut the burst off.
  const burstAnimation: Motion = { length: 0.7, bones, slots: { ...slots, body: { alpha: [[0, 0]] } } };
  // The body bone hangs from the `root` that the effect provides, and it pivots on the ground, so
  // squashing and wobbling don't lift the object off its base. The burst slots rest at alpha 0,
  // which keeps them out of sight in the other animations until the burst's own tracks show them.
  // While moving, the object hops twice, flattened to 0.95 on the ground and stretched to 1.04 at
  // the top of 8 units.
  return {
    size,
    bones: [...burst.bones, { name: 'body', parent: 'root', x: 0, y: 0 }],
    slots: [
      { name: 'body', bone: 'body', image, y: middle },
      ...burst.slots.map((slot) => ({ ...slot, alpha: 0 })),
    ],
    animations: {
      idle: { length: 1.2, bones: { body: { scaleY: createBreathingKeyframes(1.03, 1.2) } } },
      move: {
        length: 0.6,
        bones: {
          body: {
            angle: createSwayKeyframes(7, 0.6),
            y: createEvenlySpacedKeyframes(0.6, 0, 8, 0, 8, 0),
            scaleY: createEvenlySpacedKeyframes(0.6, 0.95, 1.04, 0.95, 1.04, 0.95),
          },
        },
      },
      hit: {
        length: 0.3,
        bones: {
          body: {
            angle: createRecoilKeyframes(0.3, -10),
            scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(0.3, -0.12)),
          },
        },
      },
      attack: {
        length: 0.4,
        bones: {
          body: {
            scaleX: convertOffsetKeyframesToScale(createStrikeKeyframes(0.4, -0.1, 0.2)),
            scaleY: convertOffsetKeyframesToScale(createStrikeKeyframes(0.4, 0.14, -0.16)),
          },
        },
      },
      die: burstAnimation,
      explosion: burstAnimation,
    },
  };
}

/** The boss's claw, which strikes downwards. */
const divineDragonClawRig: Rig = {
  size: [200, 200],
  bones: [{ name: 'root', x: 0, y: 100 }],
  slots: [{ name: 'claw', bone: 'root', image: 'img/monster/divine_top/claw' }],
  animations: {
    idle: { length: 2, bones: { root: { angle: createSwayKeyframes(5, 2), y: createSwayKeyframes(6, 2) } } },
    move: { length: 2, bones: { root: { angle: createSwayKeyframes(5, 2), y: createSwayKeyframes(6, 2) } } },
    attack: {
      length: 0.9,
      bones: {
        root: {
          y: createLungeKeyframes(40, -70),
          angle: createLungeKeyframes(12, -10),
          scaleY: convertOffsetKeyframesToScale(createLungeKeyframes(-0.1, 0.16)),
        },
      },
      events: [[0.25, 'hit']],
    },
  },
};

/**
 * A turret with a fixed base and a gun that sways when idle and kicks back when it fires. The gun
 * is a child of the root, so the root's scale of 1.6 applies to it too: its height of 56 becomes
 * about 90, and its recoil of 16 about 26. The gun's slot comes last, which draws it over the
 * base.
 */
const turretRig: Rig = {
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
    idle: { length: 1.6, bones: { gun: { angle: createSwayKeyframes(3, 1.6) } } },
    attack: {
      length: 0.25,
      bones: {
        gun: {
          y: createRecoilKeyframes(0.25, -16),
          scaleX: convertOffsetKeyframesToScale(createRecoilKeyframes(0.25, 0.12)),
        },
      },
    },
  },
};

/**
 * Creates a weapon on a stand, which is attached to the hero. For each attack animation of the hero, the stand has a
 * firing animation of the same name.
 */
function createMountedWeaponRig(kind: MountedWeaponName): Rig {
  // One motion serves all three attacks, so a change here affects each of them. The gun kicks back
  // by 14 units while it becomes wider and shorter, and the base has no track and stays still.
  const fire: Motion = {
    length: 0.3,
    bones: {
      gun: {
        y: createRecoilKeyframes(0.3, -14),
        scaleX: convertOffsetKeyframesToScale(createRecoilKeyframes(0.3, 0.18)),
        scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(0.3, -0.1)),
      },
    },
  };
  // Only the gun's image depends on `kind`, and the base is the same for all weapons. Unlike the
  // turret, the base comes last here, so it is drawn in front of the gun and covers its lower end.
  // If the hero gets another attack animation, add its name here too.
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
      idle: { length: 1.4, bones: { gun: { angle: createSwayKeyframes(4, 1.4) } } },
      attack: fire,
      attack2: fire,
      attack3: fire,
    },
  };
}

/**
 * A small dog that wags its tail, jumps to attack, and falls on its side when it dies. The paws
 * hang from the root, so they stay still while the body breathes and the neck and tail move with
 * it. The jump moves the root instead, which lifts the whole dog by 22 units. The tail comes first
 * in the slots, behind the body, and the head comes last, in front. The fall ends at 0.4 seconds,
 * which leaves 0.2 seconds in which the dog lies still.
 */
const puppyRig: Rig = {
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
        tail: { angle: createSwayKeyframes(24, 0.4) },
        neck: { angle: createSwayKeyframes(4, 0.8) },
        body: { scaleY: createBreathingKeyframes(1.04, 0.8) },
      },
    },
    attack: {
      length: 0.4,
      bones: {
        root: {
          y: createRecoilKeyframes(0.4, 22),
          scaleY: convertOffsetKeyframesToScale(createRecoilKeyframes(0.4, 0.14)),
        },
        neck: { angle: createRecoilKeyframes(0.4, 18) },
        tail: { angle: createSwayKeyframes(30, 0.2) },
      },
    },
    die: { length: 0.6, bones: { root: { angle: createEvenlySpacedKeyframes(0.4, 0, 88) } } },
  },
};

/** Skeletons of all enemies, and of helpers that aren't human. */
export default {
  ...Object.fromEntries(
    dragonSkins.map(({ headMonsterId, colorName }) => [
      `monster/m${headMonsterId}`,
      createDragonHeadRig(colorName),
    ]),
  ),
  'monster/m30210_f': createTopDownDragonHeadRig('green', [200, 200]),
  'monster/m30281': divineDragonHeadRig,
  'monster/long_boss_hand': divineDragonClawRig,
  // Heads of the dragons in Dragon War. The player's dragon has two heads: one in profile for the battle, and one from
  // above for the road to the battle.
  'monster/long_sl': createDragonHeadRig('green', [233, 248]),
  'monster/long_red_f': createDragonHeadRig('red', [233, 248]),
  'monster/runner': createTopDownDragonHeadRig('green', [233, 248], true),

  'monster/m101': createZombieRig('small'),
  'monster/m102': createZombieRig('courier'),
  'monster/m103': createZombieRig('bucket'),
  'monster/m104': createZombieRig('fat'),
  'monster/m105': createZombieRig('football'),
  'monster/m106': createZombieRig('chef'),
  'monster/m110': createZombieRig('elite'),
  'monster/m120': createZombieRig('king'),

  // Zombies in Bullet Rain, where they cross the field from right to left. Like all skeletons in that mode, they are
  // drawn facing right.
  'monster/m131': mirrorRig(createZombieRig('small')),
  'monster/m132': mirrorRig(createZombieRig('courier')),
  'monster/m133': mirrorRig(createZombieRig('bucket')),
  'monster/m134': mirrorRig(createZombieRig('fat')),
  'monster/m135': mirrorRig(createZombieRig('football')),
  'monster/m136': mirrorRig(createZombieRig('chef')),
  'monster/m139': mirrorRig(createZombieRig('king')),

  'monster/tong': createBreakableObjectRig('img/monster/keg', [90, 110], ['red', 'hoop']),
  'monster/m30283': createBreakableObjectRig('img/monster/meteor', [120, 120], ['stone', 'stone']),
  'monster/m31004': createBreakableObjectRig('img/monster/crate', [110, 100], ['wood', 'hoop']),

  'role/build01b': turretRig,
  'role/buildjg': createMountedWeaponRig('laser'),
  'role/build03e': createMountedWeaponRig('crossbow'),
  'role/build05e': createMountedWeaponRig('cannon'),
  'role/kpbl': createMountedWeaponRig('coil'),
  'role/sdkpbl': createMountedWeaponRig('thunder'),
  'role/30901': puppyRig,
} satisfies Record<string, Rig>;
