import { component } from '#engine';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Pet } from '#game/module/fight/entity/Pet';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { takeContactHit } from './takeContactHit';

/** A captive that the dragons must not reach. */
@component('MCPet')
export class MCPet extends Pet {
  override get settingScale(): number {
    return this.property?.base.Scale ?? 1;
  }

  override setPet(roleId: number, owner: OrganismBase): void {
    super.setPet(roleId, owner);
    void this.game!.createLifeBar(this);
    AlertManager.showDialogBox('help!!', { parent: this.node });
  }

  onCollisionEnter({ comp }: FCollider): void {
    takeContactHit(this, comp, true);
  }

  onCollisionStay({ comp }: FCollider): void {
    takeContactHit(this, comp, false);
  }
}
