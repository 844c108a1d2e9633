import { Component, component, director, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { TideWorld } from '#game/module/ModeTideDefend/game/TideWorld';
import { openLevel, pause } from './openLevel';

const LEVEL = 4001;
const SHOTS = 600;
const UP = new Vec2(0, 1);
/** Half of the field's width, and how low nobody gets. */
const HALF_WIDTH = 350;
const LINE = 400;
/** Seconds until the field is full of walkers. */
const MEETING = 12;

const world = () => Game.mgr as TideWorld | null;

/** Sends a new shot for each that has ended, from anywhere, and keeps the turret's line. */
@component('Barrage')
class Barrage extends Component {
  private sent = 0;

  override update(): void {
    const { bulletList, mainRole, monsterMap, top } = world()!;
    const skill = mainRole!.firstSkill!;
    for (let missing = SHOTS - bulletList.size; missing > 0; missing--) {
      const n = this.sent++;
      const pos = new Vec2(((n * 97) % (2 * HALF_WIDTH)) - HALF_WIDTH, (n * 61) % top);
      skill.fire({ pos, shootDir: UP.clone() });
    }
    for (const monster of monsterMap.map.values()) {
      if (monster.isActive && monster.node.y < LINE) monster.removeEntityToUpdate();
    }
  }
}

/** A tide that meets as many shots as a turret ever fires. */
export async function fillTide(): Promise<void> {
  const { bulletList } = await openLevel<TideWorld>(Game.Mode.TIDEDEFEND, LEVEL);
  director.scene.addComponent(Barrage);
  await pause(MEETING);
  if (world()?.gameState !== Game.State.START || bulletList.size < 0.9 * SHOTS)
    throw new Error('There are too few shots');
}
