import { component } from '#engine';
import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { EntityType } from './EntityType';
import { OrganismBase } from './OrganismBase';

/** Stops the shots that fly into it; lasting ones pass. */
@component('WallBase')
export class WallBase extends OrganismBase {
  override entityType = EntityType.Neutrality;

  onCollisionEnter({ comp }: FCollider, _own?: FCollider): void {
    if (comp instanceof BulletBase && !comp.isDead && !comp.vo.skillCfg.dur) comp.isDead = true;
  }
}
