import { component } from '#engine';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Pet } from '#game/module/fight/entity/Pet';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { touchOf } from './contact';

/** A captive whom the dragons must not reach. */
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

  onCollisionEnter(other: FCollider): void {
    this.suffer(other, true);
  }

  onCollisionStay(other: FCollider): void {
    this.suffer(other, false);
  }

  private suffer(other: FCollider, isNew: boolean): void {
    const hurt = this.isInvincible ? undefined : touchOf(other.comp, isNew);
    if (hurt) this.behit(hurt);
  }
}
