import { component } from '#engine';
import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { EntityType } from './EntityType';
import { OrganismBase } from './OrganismBase';

/** A wall that stops bullets. Only bullets with a lasting effect pass through it. */
@component('WallBase')
export class WallBase extends OrganismBase {
  override entityType = EntityType.Neutrality;

  onCollisionEnter({ comp }: FCollider, _own?: FCollider): void {
    if (comp instanceof BulletBase && !comp.isDead && !comp.vo.skillCfg.dur) comp.isDead = true;
  }
}
