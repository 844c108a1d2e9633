import { component, type Point, Vec2 } from '#engine';
import type { MonsterRow } from '#game/config/MonsterCfg';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Vehicle } from './Vehicle';

/** An enemy: a kind's row says how it looks, a level's row how strong it is. */
@component('Monster')
export class Monster extends Vehicle {
  monCfg!: Readonly<MonsterRow>;
  /** Its own copy of the order that it was made from. */
  lvCfg!: MonsterOrder;
  /** Way points of marching units; zero = not set. */
  arriveOnFirstPos = new Vec2();
  arriveOnSecondPos = new Vec2();
  /** Skill in place of a plain hit. */
  normalAtk: number | undefined;
  /** Seconds since its last attack ended. */
  curAttackDelta = 0;
  /** Armour overlay of the skeleton. */
  Slot01: { alpha: number } | null = null;
  /** Strength of the white flash. */
  twinkleNum = 0;

  protected _monsterId = 0;

  get monsterId(): number {
    return this._monsterId;
  }

  /** Set before `init`: a new kind brings its own look. */
  set monsterId(id: number) {
    this._monsterId = id;
  }

  /** Distance to its target. */
  get targetGap(): number {
    return 0;
  }

  registerState(): void {}
  setBaseProperty(): void {}
  checkNormalAtk(): void {}
  droppedItems(): void {}

  isOffScreen(_dt?: number): boolean {
    return false;
  }

  checkfarDead(): void {}

  readyToAttack(): boolean {
    return false;
  }

  toIdle(): void {}
  toMove(): void {}
  toAttack(): void {}
  toDead(_hurt?: Hurt.Data): void {}
  toBeHit(_distance = 0): void {}
  toSprint(_point: Point): void {}
  toEscape(): void {}
  onMonsterEscape(): void {}
  setTween(): void {}
}
