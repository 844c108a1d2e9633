import type { Node } from '#engine';
import { layLine } from '#game/module/duels/aim';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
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

/** Points the gun, its line and the figure where the shot will fly. */
export function aim(gunman: Gunman, { startAngle, rotateDirection }: RotateData, angle: number): void {
  const { forwardDirection, line, node, nodeTag } = gunman;
  const way = (angle * rotateDirection + 180 + startAngle) % 360;
  forwardDirection.set(GameUtil.AngleAndLenToPos(way));
  gunman.horDir = forwardDirection.x < 0 ? -1 : 1;
  layLine(line, gunman.bodyPosition.subSelf(node.position), way, nodeTag);
}
