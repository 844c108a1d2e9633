import { Component, component, director, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { TideDefendWorld } from '#game/module/ModeTideDefend/game/TideDefendWorld';
import { fastForward } from './fastForward';
import { openLevel } from './openLevel';

const BENCHMARK_LEVEL_ID = 4001;
/** Players never fire more than this. */
const BULLETS_PER_FRAME = 4;
const UP = new Vec2(0, 1);
/** Half of the field's width. */
const HALF_FIELD_WIDTH = 350;
/** Enemies below this height are removed before they reach the turret. */
const ENEMY_REMOVAL_Y = 400;
/** Seconds until the field is full of enemies. */
const SECONDS_UNTIL_ENEMIES_FILL_FIELD = 18;

const world = () => Game.mgr as TideDefendWorld | null;

/** Fires bullets along the whole width of the field, and removes enemies that come too close to the turret. */
@component('Barrage')
class Barrage extends Component {
  private firedBulletCount = 0;

  override update(): void {
    const { mainRole, monsterMap } = world()!;
    const { y } = mainRole!.position;
    for (let i = 0; i < BULLETS_PER_FRAME; i++) {
      const x = ((this.firedBulletCount++ * 97) % (2 * HALF_FIELD_WIDTH)) - HALF_FIELD_WIDTH;
      mainRole!.firstSkill!.fire({ pos: new Vec2(x, y), shootDir: UP.clone() });
    }
    for (const monster of monsterMap.map.values()) {
      if (monster.isActive && monster.node.y < ENEMY_REMOVAL_Y) monster.removeEntityToUpdate();
    }
  }
}

/** Opens a Horde Defense fight, and fills the field with bullets and with enemies that they can't defeat. */
export async function startCrowdedHordeDefense(): Promise<void> {
  const { bronMonsterMgr, monsterMap } = await openLevel<TideDefendWorld>(
    Game.Mode.TIDEDEFEND,
    BENCHMARK_LEVEL_ID,
  );
  for (const entry of bronMonsterMgr!.RoundMonster) entry.hp *= 1000;
  director.scene.addComponent(Barrage);
  await fastForward(SECONDS_UNTIL_ENEMIES_FILL_FIELD);
  if (world()?.gameState !== Game.State.START || monsterMap.size < 10)
    throw new Error('There are too few enemies');
}
