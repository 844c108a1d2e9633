import type { Node } from '#engine';
import { setAimAngle } from '#game/module/duels/setAimAngle';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { KnifeController } from './KnifeController';

/** How a gunman turns when the player drags a finger. */
export interface RotateData {
  /** Direction of the gun before the drag, in degrees counter-clockwise from straight down. */
  startAngle: number;
  /** Whether a drag to the right turns the gunman counter-clockwise (1) or clockwise (-1). */
  rotateDirection: number;
}

/** A character whose gun turns with the finger: the player's own gunman or an enemy. */
export interface Gunman extends OrganismBase {
  line: Node;
  knifeController: KnifeController;
  /** Walls with this tag don't block the gunman's aiming line. */
  nodeTag: number;
  setRotateData(data: RotateData): void;
  setLine(angle: number): void;
  hideLine(): void;
}

/** Aims a gunman after the player has turned all guns by `angle` degrees. */
export function aimGunman(gunman: Gunman, { startAngle, rotateDirection }: RotateData, angle: number): void {
  setAimAngle(gunman, (angle * rotateDirection + 180 + startAngle) % 360, gunman.nodeTag);
}
