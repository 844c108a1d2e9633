import { Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

const place = new Vec2();

/** Moves a fighter, which may correct the place. */
export function moveBy(owner: OrganismBase, x: number, y: number): void {
  place.setVal(owner.node.x + x, owner.node.y + y);
  owner.enforceNonPeretration(place);
  owner.setPosition(place);
}
