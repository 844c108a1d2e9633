import { tween } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import type { ChapterWorld } from './ChapterWorld';
import { createBossRows } from './dragonRows';
import { MCBoss } from './MCBoss';
import type { SpawningMgr } from './SpawningMgr';

/**
 * Positions of the first three parts of the boss. `down` is the distance from the upper edge of the field. Further
 * parts are placed in rows behind the first three.
 */
const BOSS_PART_POSITIONS = [
  { x: -400, down: 700 },
  { x: 0, down: 650 },
  { x: 400, down: 700 },
];
const BOSS_PART_ROW_SPACING = 250;
/** Each part of the boss appears this far above its final position. */
const BOSS_FALL_HEIGHT = 600;
/** How far a part of the boss sinks into the ground when it lands, because it is heavy. */
const BOSS_SINK_DEPTH_ON_LANDING = 45;

/**
 * Creates the parts of the boss, which slide in while the fight is paused. Resolves when all parts have been created.
 */
export async function spawnBoss(game: ChapterWorld, manager: SpawningMgr): Promise<void> {
  game.bossMaxHp = 0;
  await Promise.all(
    createBossRows(game.pathData.dragonLvId).map((row, i) => spawnBossPart(game, manager, row, i)),
  );
  game.bossHp = game.bossMaxHp;
}

async function spawnBossPart(
  game: ChapterWorld,
  manager: SpawningMgr,
  row: BagMonsterLvRow,
  index: number,
): Promise<void> {
  const { x, down } = BOSS_PART_POSITIONS[index % BOSS_PART_POSITIONS.length];
  const y =
    game.scenceSize[3] - down + BOSS_PART_ROW_SPACING * Math.floor(index / BOSS_PART_POSITIONS.length);
  const part = await manager.createMonsterByMonseterID(row, { x, y: y + BOSS_FALL_HEIGHT }, MCBoss);
  if (!part) return;
  const { node, roleNode } = part;
  if (index === 2) {
    part.roleDir = -1;
    if (roleNode) roleNode.scaleX = -Math.abs(roleNode.scaleX);
  }
  part.toIdle();
  node.getChildByName('role_shadow')?.destroy();
  // Use a plain tween, because the tweens of the fight are paused.
  tween(node)
    .delay(0.5)
    .to(2, { y }, { easing: 'sineIn' })
    .to(0.08, { y: y - BOSS_SINK_DEPTH_ON_LANDING }, { easing: 'sineOut' })
    .to(0.3, { y }, { easing: 'backOut' })
    .start();
}
