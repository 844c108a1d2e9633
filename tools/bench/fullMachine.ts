import { Component, component, director } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { PickUpWorld } from '#game/module/ModePickUpBullets/game/PickUpWorld';
import { openLevel, pause } from './openLevel';

const LEVEL_ID = 1000;
const PIECE_COUNT = 400;
/** Gates in this mode multiply the pieces that fall through them, except pieces with this mark. */
const IMMUNE_MARK = '9999999';
/** Area in which new pieces appear: half of its width, and the heights of its lower and upper edge. */
const INLET_AREA = { x: 300, bottom: 300, top: 1100 };
/** Seconds until the pieces have spread from top to bottom. */
const SPREADING_SECONDS = 4;

const world = () => Game.mgr as PickUpWorld;

/** Drops a new piece for each one that the hero has caught. */
@component('Refill')
class Refill extends Component {
  private loading = 0;
  private droppedCount = 0;

  override update(): void {
    while (world()._botEffectNode.children.length + this.loading < PIECE_COUNT) {
      this.loading++;
      const n = this.droppedCount++;
      const x = ((n * 97) % (2 * INLET_AREA.x)) - INLET_AREA.x;
      const y = INLET_AREA.bottom + ((n * 61) % (INLET_AREA.top - INLET_AREA.bottom));
      void world()
        .createGoodsBullets({ x, y }, IMMUNE_MARK)
        .finally(() => this.loading--);
    }
  }
}

/** Opens a fight of the mode Bullet Rain that can't be lost, and fills its machine with falling pieces. */
export async function fillMachine(): Promise<void> {
  const game = await openLevel<PickUpWorld>(Game.Mode.PICKUPBULLETS, LEVEL_ID);
  game.mainRole!.toDead = () => {};
  director.scene.addComponent(Refill);
  await pause(SPREADING_SECONDS);
  if (game._botEffectNode.children.length < 0.9 * PIECE_COUNT)
    throw new Error('There are too few pieces in the machine');
}
