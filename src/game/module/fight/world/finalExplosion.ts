import { Node, type Point, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { mgr } from './currentWorld';
import { showSkeletonEffect } from './effects';
import type { FightWorld } from './FightWorld';

const SMOKE_EFFECT_PATH = 'bones/skill/fx_draw';
const EXPLOSION_EFFECT_PATH = 'bones/skill/fx_sdq_explosion2';
/** Seconds between the explosions of two neighbouring pieces. */
const SECONDS_BETWEEN_EXPLOSIONS = 0.05;

/** Paths of the effects that `explodeLargeEnemy` shows, for preloading. */
export const FINAL_EXPLOSION_EFFECT_PATHS = [SMOKE_EFFECT_PATH, EXPLOSION_EFFECT_PATH];

/**
 * Blows up a large enemy piece by piece. Each piece is either a position or a node, which is destroyed when it
 * explodes. The explosions run in real time, because the fight may be in slow motion.
 */
export function explodeLargeEnemy(world: FightWorld, pieces: readonly Point[]): void {
  pieces.forEach((piece, i) => {
    const isLast = i === pieces.length - 1;
    Time.delay(SECONDS_BETWEEN_EXPLOSIONS * i, () => {
      if (mgr !== world) return;
      showExplosionAt(world, new Vec2(piece.x, piece.y), isLast);
      if (piece instanceof Node) piece.destroy();
    });
  });
}

function showExplosionAt(world: FightWorld, position: Vec2, isLast: boolean): void {
  const nodeAttr = { parent: world._topEffectNode, position, scale: isLast ? 2 : 1.3 };
  void showSkeletonEffect(world, isLast ? EXPLOSION_EFFECT_PATH : SMOKE_EFFECT_PATH, {
    nodeAttr,
    delayRemove: 0.6,
  });
  if (isLast) Manager.audio.playAudio(SoundDefine.sfx_skill_blast);
}
