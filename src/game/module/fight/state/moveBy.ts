import { Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

const position = new Vec2();

/**
 * Moves an entity by the given distances. The entity may correct the position, for example to stay inside the field.
 */
export function moveBy(owner: OrganismBase, x: number, y: number): void {
  position.setVal(owner.node.x + x, owner.node.y + y);
  owner.enforceNonPeretration(position);
  owner.setPosition(position);
}
