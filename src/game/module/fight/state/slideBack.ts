import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { moveBy } from './moveBy';

const SLIDE_SPEED = 50;

/** Moves a dying entity backwards, against its heading. */
export function slideBack(owner: OrganismBase, dt: number): void {
  moveBy(owner, -owner.heading.x * SLIDE_SPEED * dt, -owner.heading.y * SLIDE_SPEED * dt);
}
