import { type Node, Sprite, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { DragonBody } from './DragonBody';

/** Each dead joint puffs above all, faintly, as the next head is there by then. */
const PUFF = 'bones/skill/fx_draw';
const PUFF_OPACITY = 130;
/** Seconds from one joint to the next. */
const STEP = 0.05;
/** Around the whole section, on the ground. */
const BLOW = 'bones/skill/fx_kill';
/** Kills that follow each other within so many seconds are a row, in which each blow is larger than the one before. */
const ROW = { seconds: 1.6, growth: 0.08, most: 1.4 };
/** How much joints swell first, and how they are thrown. */
const THROW = { swell: 1.15, reach: [90, 230], height: 130, seconds: 0.5 };

/** To be fetched before they are needed. */
export const SECTION_BURST = [PUFF, BLOW];

/** A kill that lasts: the section itself is gone in the next frame, and nothing asks about what flies here. */
export function burstSection(section: DragonBody): void {
  const game = section.game!;
  const { _topEffectNode: top, _botEffectNode: ground } = game;
  const blow = { parent: ground, position: section.bodyPosition, scale: growInRow(game.gameTime) };
  void game.showEffectByPath(BLOW, { nodeAttr: blow, delayRemove: 0.3 });
  const places = section.itemList.map(({ x, y }) => new Vec2(x, y));
  places.reverse().forEach((position, i) => {
    const nodeAttr = { parent: top, position, opacity: PUFF_OPACITY };
    Game.timerOnce(() => void game.showEffectByPath(PUFF, { nodeAttr, delayRemove: 0.2 }), STEP * i);
  });
  // The dragon's last one bursts with its head.
  if (section.owerChains!.bodyList.length === 1) return;
  for (const [i, joint] of section.leaveRemains().reverse().entries()) {
    // Below the living: what comes nearer stays in sight.
    joint.parent = ground;
    throwAway(joint, i);
  }
}

let row = 0;
let lastKill = 0;

/** Each fight's time begins at 0. */
function growInRow(time: number): number {
  const gap = time - lastKill;
  row = gap >= 0 && gap < ROW.seconds ? row + 1 : 0;
  lastKill = time;
  return Math.min(1 + ROW.growth * row, ROW.most);
}

/** A joint swells white-hot until its turn comes, and is thrown to a side. */
function throwAway(joint: Node, turn: number): void {
  const { scaleX, scaleY } = joint;
  const [near, far] = THROW.reach;
  // No two alike, without a draw from the fight's chances.
  const side = (turn % 2 ? 1 : -1) * (near + (far - near) * ((turn * 0.618) % 1));
  joint.getComponent(Sprite)!.white = 0.85;
  const fly = Game.tween(joint).by(THROW.seconds, { x: side, angle: 2 * side }, { easing: 'sineOut' });
  const fall = Game.tween(joint)
    .by(0.4 * THROW.seconds, { y: THROW.height }, { easing: 'sineOut' })
    .by(0.6 * THROW.seconds, { y: -2.2 * THROW.height }, { easing: 'sineIn' });
  const shrink = Game.tween(joint).to(THROW.seconds, { scaleX: 0.3 * scaleX, scaleY: 0.3 * scaleY });
  Game.tween(joint)
    .to(Math.max(STEP * turn, 0.04), { scaleX: THROW.swell * scaleX, scaleY: THROW.swell * scaleY })
    .call(() => {
      joint.getComponent(Sprite)!.white = 0.25;
    })
    .parallel(fly, fall, shrink)
    .destroySelf()
    .start();
}
