import { type Node, Sprite, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { DragonBody } from '../DragonBody';

/** Effect on each joint of a dead segment. */
const SMOKE_EFFECT_PATH = 'bones/skill/fx_draw';
/** The smoke is drawn above everything else, so it must be transparent enough to see the approaching dragon. */
const SMOKE_OPACITY = 130;
/** Seconds between the effects on neighbouring joints. */
const SECONDS_BETWEEN_EFFECTS_ON_JOINTS = 0.05;
/** Effect on the ground around a dead segment. */
const KILL_EFFECT_PATH = 'bones/skill/fx_kill';
/**
 * Kills within this number of seconds form a streak. Each kill of a streak makes the effect on the ground larger, up to
 * a maximum scale.
 */
const KILL_STREAK_EFFECT_GROWTH = { seconds: 1.6, scalePerKill: 0.08, maxScale: 1.4 };
/**
 * How the joints of a dead segment fly away. They first grow to `scale`. Then they are thrown to the side by a distance
 * within `distanceRange`, and up by `height`. The throw takes `seconds`.
 */
const THROWN_JOINT_MOTION = { scale: 1.15, distanceRange: [90, 230], height: 130, seconds: 0.5 };

/** Paths of the effects that `burstSegment` shows, for preloading. */
export const SEGMENT_BURST_EFFECT_PATHS = [SMOKE_EFFECT_PATH, KILL_EFFECT_PATH];

/**
 * Shows the death of a segment. The segment itself is removed in the next frame, so the joints that fly away are
 * copies.
 */
export function burstSegment(segment: DragonBody): void {
  const game = segment.game!;
  const { _topEffectNode: top, _botEffectNode: ground } = game;
  const groundAttr = {
    parent: ground,
    position: segment.bodyPosition,
    scale: recordKillAndGetEffectScale(game.gameTime),
  };
  void game.showEffectByPath(KILL_EFFECT_PATH, { nodeAttr: groundAttr, delayRemove: 0.3 });
  const positions = segment.itemList.map(({ x, y }) => new Vec2(x, y));
  positions.reverse().forEach((position, i) => {
    const nodeAttr = { parent: top, position, opacity: SMOKE_OPACITY };
    Game.timerOnce(
      () => void game.showEffectByPath(SMOKE_EFFECT_PATH, { nodeAttr, delayRemove: 0.2 }),
      SECONDS_BETWEEN_EFFECTS_ON_JOINTS * i,
    );
  });
  // Don't throw the joints of a dragon's last segment, because this segment explodes together with the head.
  if (segment.owerChains!.bodyList.length === 1) return;
  for (const [i, joint] of segment.createJointCopies().reverse().entries()) {
    // Draw the flying joints below the living segments, so that they don't hide the approaching dragon.
    joint.parent = ground;
    throwSegmentJoint(joint, i);
  }
}

let killStreak = 0;
let lastKillTime = 0;

/**
 * Adds a kill to the current streak, and returns the scale of the effect on the ground. `time` starts at 0 in every
 * fight, so a negative difference means that a new fight has begun.
 */
function recordKillAndGetEffectScale(time: number): number {
  const secondsSinceKill = time - lastKillTime;
  killStreak =
    secondsSinceKill >= 0 && secondsSinceKill < KILL_STREAK_EFFECT_GROWTH.seconds ? killStreak + 1 : 0;
  lastKillTime = time;
  return Math.min(
    1 + KILL_STREAK_EFFECT_GROWTH.scalePerKill * killStreak,
    KILL_STREAK_EFFECT_GROWTH.maxScale,
  );
}

/**
 * Makes a dead segment's joint flash white and grow, then throws it to one side. Joints with a higher `index` are
 * thrown later.
 */
function throwSegmentJoint(joint: Node, index: number): void {
  const { scaleX, scaleY } = joint;
  const [near, far] = THROWN_JOINT_MOTION.distanceRange;
  // The index determines how far each joint flies. Random numbers would have to come from the fight's seeded generator,
  // which visual effects shouldn't use.
  const distanceX = (index % 2 ? 1 : -1) * (near + (far - near) * ((index * 0.618) % 1));
  joint.getComponent(Sprite)!.whiteFlashStrength = 0.85;
  const flyTween = Game.tween(joint).by(
    THROWN_JOINT_MOTION.seconds,
    { x: distanceX, angle: 2 * distanceX },
    { easing: 'sineOut' },
  );
  const fallTween = Game.tween(joint)
    .by(0.4 * THROWN_JOINT_MOTION.seconds, { y: THROWN_JOINT_MOTION.height }, { easing: 'sineOut' })
    .by(0.6 * THROWN_JOINT_MOTION.seconds, { y: -2.2 * THROWN_JOINT_MOTION.height }, { easing: 'sineIn' });
  const shrinkTween = Game.tween(joint).to(THROWN_JOINT_MOTION.seconds, {
    scaleX: 0.3 * scaleX,
    scaleY: 0.3 * scaleY,
  });
  Game.tween(joint)
    .to(Math.max(SECONDS_BETWEEN_EFFECTS_ON_JOINTS * index, 0.04), {
      scaleX: THROWN_JOINT_MOTION.scale * scaleX,
      scaleY: THROWN_JOINT_MOTION.scale * scaleY,
    })
    .call(() => {
      joint.getComponent(Sprite)!.whiteFlashStrength = 0.25;
    })
    .parallel(flyTween, fallTween, shrinkTween)
    .destroySelf()
    .start();
}
