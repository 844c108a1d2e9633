import { Component, component, director } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { AttackWorld } from '#game/module/ModeAllOutAttack/game/AttackWorld';
import { openLevel, pause } from './openLevel';

const LEVEL = 6000;
const UNITS = 300;
/** Half of the field's width and height. */
const FIELD = { x: 300, y: 400 };
/** Seconds until the armies have met. */
const MEETING = 4;

const world = () => Game.mgr as AttackWorld | null;

/** Sends a new unit for everyone who falls. */
@component('Reserves')
class Reserves extends Component {
  private coming = 0;
  private sent = 0;

  override update(): void {
    const { elementMap } = world()!;
    while (elementMap.map.size + this.coming < UNITS) {
      this.coming++;
      void this.send().finally(() => this.coming--);
    }
  }

  /** Soldiers to the lower half, enemies to the upper one. */
  private send(): Promise<unknown> {
    const game = world()!;
    const n = this.sent++;
    const x = ((n * 97) % (2 * FIELD.x)) - FIELD.x;
    const y = (n * 61) % FIELD.y;
    if (n % 2 === 0) return game.createRole({ x, y: y - FIELD.y });
    return game.createMonster({ x, y }, { x: 0, y: 0 }, game.bronMonsterMgr!.RoundMonster[0]);
  }
}

/** Two armies that fill their field, and neither wins. */
export async function fillArmies(): Promise<void> {
  const game = await openLevel<AttackWorld>(Game.Mode.ALLOUTATTACK, LEVEL);
  game.allHp = Number.POSITIVE_INFINITY;
  game.setGameFail = () => {};
  director.scene.addComponent(Reserves);
  await pause(MEETING);
  if (game.elementMap.map.size < 0.9 * UNITS) throw new Error('The armies are too small');
}
