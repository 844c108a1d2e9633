import { component } from '#engine';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import type { OrganismBase } from './OrganismBase';
import { Vehicle } from './Vehicle';

/** Fights beside its owner. */
@component('Pet')
export class Pet extends Vehicle {
  /** Farther from its owner it follows. */
  followGap = 400;
  protected _myData: Readonly<RoleUnlockRow> | null = null;

  get myData(): Readonly<RoleUnlockRow> | null {
    return this._myData;
  }

  set myData(row: Readonly<RoleUnlockRow> | null) {
    this._myData = row;
  }

  /** Distance to its owner. */
  get targetGap(): number {
    return 0;
  }

  setPet(_roleId: number, _owner: OrganismBase): void {}
  registerState(): void {}
  toIdle(): void {}
  toWander(): void {}
  toFollow(): void {}
  toDead(): void {}
}
