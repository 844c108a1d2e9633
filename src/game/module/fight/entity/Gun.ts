import { component } from '#engine';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { OrganismBase } from './OrganismBase';

/** A turret that belongs to somebody. */
@component('Gun')
export class Gun extends OrganismBase {
  roleData: Readonly<RoleUnlockRow> | null = null;

  setGun(_roleId: number, _owner: OrganismBase): void {}
}
