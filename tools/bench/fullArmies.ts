import { Component, component, director } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { AttackWorld } from '#game/module/ModeAllOutAttack/game/AttackWorld';

const LEVEL = 6000;
const UNITS = 300;
/** Half of the field's width and height. */
const FIELD = { x: 300, y: 400 };
/** Seconds until the armies have met. */
const MEETING = 4;

const world = () => Game.mgr as AttackWorld | null;
const pause = (seconds: number) => new Promise((done) => setTimeout(done, 1000 * seconds));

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

/** Leaves the running fight for two armies that fill the field, and neither wins. */
export async function fillArmies(): Promise<void> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Fight_BackToMain);
  await pause(1);
  const mode = Game.Mode.ALLOUTATTACK;
  await Game.prepare(mode);
  Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id: LEVEL }));
  while (world()?.mode.gameMode !== mode || world()!.gameState !== Game.State.START) await pause(0.1);
  const game = world()!;
  game.allHp = Number.POSITIVE_INFINITY;
  game.setGameFail = () => {};
  director.scene.addComponent(Reserves);
  await pause(MEETING);
  if (game.elementMap.map.size < 0.9 * UNITS) throw new Error('The armies are too small');
}
