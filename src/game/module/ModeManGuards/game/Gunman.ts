import type { Node } from '#engine';
import { pointAt } from '#game/module/duels/aim';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { KnifeController } from './KnifeController';

/** Where a gunman points before the finger moves, and which way round it turns him. */
export interface RotateData {
  startAngle: number;
  rotateDirection: number;
}

/** Whose gun turns with the finger: the player's own, and his enemies'. */
export interface Gunman extends OrganismBase {
  line: Node;
  knifeController: KnifeController;
  /** Walls with this tag don't end his line. */
  nodeTag: number;
  setRotateData(data: RotateData): void;
  setLine(angle: number): void;
  hideLine(): void;
}

/** Points a gunman where the finger has turned him. */
export function aim(gunman: Gunman, { startAngle, rotateDirection }: RotateData, angle: number): void {
  pointAt(gunman, (angle * rotateDirection + 180 + startAngle) % 360, gunman.nodeTag);
}
