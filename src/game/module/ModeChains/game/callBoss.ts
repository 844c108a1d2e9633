import { tween } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import type { ChainsWorld } from './ChainsWorld';
import { bossRows } from './dragonRows';
import { MCBoss } from './MCBoss';
import type { SpawningMgr } from './SpawningMgr';

/** Where the first three parts stand, from the field's upper edge down; more of them stand behind. */
const PLACES = [
  { x: -400, down: 700 },
  { x: 0, down: 650 },
  { x: 400, down: 700 },
];
const ROW = 250;
/** How far above his place a part appears, and how deep it sinks in when it lands: it is heavy. */
const FALL = 600;
const SINK = 45;

/** The boss's parts slide in, while the fight stands still. Answers when they are there. */
export async function callBoss(game: ChainsWorld, manager: SpawningMgr): Promise<void> {
  game.bossMaxHp = 0;
  await Promise.all(bossRows(game.pathData.dragonLvId).map((row, i) => bringPart(game, manager, row, i)));
  game.bossHp = game.bossMaxHp;
}

async function bringPart(
  game: ChainsWorld,
  manager: SpawningMgr,
  row: BagMonsterLvRow,
  index: number,
): Promise<void> {
  const { x, down } = PLACES[index % PLACES.length];
  const y = game.scenceSize[3] - down + ROW * Math.floor(index / PLACES.length);
  const part = await manager.createMonsterByMonseterID(row, { x, y: y + FALL }, MCBoss);
  if (!part) return;
  const { node, roleNode } = part;
  if (index === 2) {
    part.roleDir = -1;
    if (roleNode) roleNode.scaleX = -Math.abs(roleNode.scaleX);
  }
  part.toIdle();
  node.getChildByName('role_shadow')?.destroy();
  // Not one of the fight's own: those are paused.
  tween(node)
    .delay(0.5)
    .to(2, { y }, { easing: 'sineIn' })
    .to(0.08, { y: y - SINK }, { easing: 'sineOut' })
    .to(0.3, { y }, { easing: 'backOut' })
    .start();
}
