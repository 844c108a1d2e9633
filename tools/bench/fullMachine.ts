import { Component, component, director } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { PickUpBulletsWorld } from '#game/module/ModePickUpBullets/game/PickUpBulletsWorld';
import { fastForward } from './fastForward';
import { openLevel } from './openLevel';

const BENCHMARK_LEVEL_ID = 1000;
/** More than twice as many bullets as players ever have in the machine at once. */
const BULLET_COUNT = 150;
/** Bullets with this id fall through gates unchanged. All other bullets are multiplied. */
const ID_IGNORED_BY_GATES = '9999999';
/**
 * Area in which new bullets appear. `x` is half of the area's width, and `bottom` and `top` are the y positions of its
 * edges.
 */
const BULLET_SPAWN_AREA = { x: 300, bottom: 300, top: 1100 };
/** Seconds until the bullets have spread from top to bottom. */
const SECONDS_UNTIL_BULLETS_SPREAD = 4;

const world = () => Game.mgr as PickUpBulletsWorld;

/** Replaces each bullet that the hero has caught with a new one. */
@component('BulletReplacer')
class BulletReplacer extends Component {
  private loading = 0;
  private droppedCount = 0;

  override update(): void {
    while (world()._botEffectNode.children.length + this.loading < BULLET_COUNT) {
      this.loading++;
      const n = this.droppedCount++;
      const x = ((n * 97) % (2 * BULLET_SPAWN_AREA.x)) - BULLET_SPAWN_AREA.x;
      const y = BULLET_SPAWN_AREA.bottom + ((n * 61) % (BULLET_SPAWN_AREA.top - BULLET_SPAWN_AREA.bottom));
      void world()
        .createGoodsBullets({ x, y }, ID_IGNORED_BY_GATES)
        .finally(() => this.loading--);
    }
  }
}

/** Opens a Bullet Rain fight that can't be lost, and fills the machine of springs and pipes with falling bullets. */
export async function startCrowdedBulletRain(): Promise<void> {
  const game = await openLevel<PickUpBulletsWorld>(Game.Mode.PICKUPBULLETS, BENCHMARK_LEVEL_ID);
  game.mainRole!.toDead = () => {};
  director.scene.addComponent(BulletReplacer);
  await fastForward(SECONDS_UNTIL_BULLETS_SPREAD);
  if (game._botEffectNode.children.length < 0.9 * BULLET_COUNT)
    throw new Error('There are too few bullets in the machine');
}
