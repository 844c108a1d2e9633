import { Component, component, director } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { PickUpWorld } from '#game/module/ModePickUpBullets/game/PickUpWorld';
import { openLevel, pause } from './openLevel';

const LEVEL = 1000;
const PIECES = 400;
/** Gates don't multiply whoever bears this mark. */
const IMMUNE = '9999999';
/** Where they fall in: half the width, and the heights. */
const INLET = { x: 300, bottom: 300, top: 1100 };
/** Seconds until they have spread from top to bottom. */
const SPREADING = 4;

const world = () => Game.mgr as PickUpWorld;

/** Drops a piece for each that the hero has caught. */
@component('Refill')
class Refill extends Component {
  private coming = 0;
  private dropped = 0;

  override update(): void {
    while (world()._botEffectNode.children.length + this.coming < PIECES) {
      this.coming++;
      const n = this.dropped++;
      const x = ((n * 97) % (2 * INLET.x)) - INLET.x;
      const y = INLET.bottom + ((n * 61) % (INLET.top - INLET.bottom));
      void world()
        .createGoodsBullets({ x, y }, IMMUNE)
        .finally(() => this.coming--);
    }
  }
}

/** A machine full of pieces, over a fight that doesn't end. */
export async function fillMachine(): Promise<void> {
  const game = await openLevel<PickUpWorld>(Game.Mode.PICKUPBULLETS, LEVEL);
  game.mainRole!.toDead = () => {};
  director.scene.addComponent(Refill);
  await pause(SPREADING);
  if (game._botEffectNode.children.length < 0.9 * PIECES) throw new Error('The machine is too empty');
}
