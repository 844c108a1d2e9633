import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { Data } from './Data';
import type { Type } from './Type';

/** Decides for one target which hits land, and how much they deal. */
export class Mgr {
  /** Seconds left by hit identity. */
  readonly list = new Map<number, number>();

  constructor(readonly owner: OrganismBase) {}

  /** Nothing when the hit doesn't land; the target takes off the hit's `val` itself. */
  checkHurt(_hurt: Data): { type: Type } | undefined {
    return undefined;
  }

  onUpdate(_dt: number): void {}
}
