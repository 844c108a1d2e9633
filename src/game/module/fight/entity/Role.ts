import { component, type Point } from '#engine';
import type { LevelExpRow } from '#game/config/LevelExpCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { OrganismBase } from './OrganismBase';

/** The hero, whom the joystick steers. */
@component('Role')
export class Role extends OrganismBase {
  override removeTime = 99999;
  /** The next death offers a revive. */
  isCanRelive = false;
  roleId = 0;
  levelCfg: Readonly<LevelExpRow> | null = null;
  /** Bonus on experience, as a fraction. */
  extraExp = 0;
  /** Latest gain. */
  addExpVal = 0;

  protected _myData: Readonly<RoleUnlockRow> | null = null;

  get myData(): Readonly<RoleUnlockRow> | null {
    return this._myData;
  }

  /** Brings the look of the row. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this._myData = row;
  }

  get level(): number {
    return this._level;
  }

  set level(level: number) {
    this._level = level;
  }

  get levelExp(): number {
    return this._levelExp;
  }

  /** Whole numbers only: the rest of a gain counts as one. */
  set levelExp(exp: number) {
    this._levelExp = Math.ceil(exp);
  }

  /** Share of the way to the next level. */
  get levelExpProgress(): number {
    return 0;
  }

  registerState(): void {}
  /** Modes whose heroes know their own role call it without one. */
  setRole(_role?: { heroid: number; level: number } | number): void {}
  changeRole(_roleId: number, _isRefill = true): void {}
  rePlaceRole(_id: number): void {}
  relive(): void {}
  addExp(_value: number): void {}
  toIdle(): void {}
  toMove(_direction: Point): void {}
  toDead(): void {}
  setJoyStickPos(_direction: Point): void {}
  resetJoy(): void {}
}
