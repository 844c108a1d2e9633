import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { moveBy } from './moveBy';

const SPEED = 50;

/** A dying fighter slides against the way that it went. */
export function slideBack(owner: OrganismBase, dt: number): void {
  moveBy(owner, -owner.heading.x * SPEED * dt, -owner.heading.y * SPEED * dt);
}
