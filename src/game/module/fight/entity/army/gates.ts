import type { Node } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Game } from '#game/module/fight/Game';
import { ENEMY_DESTINATION_Y } from '#game/module/fight/state/armyStates';
import { playActivationEffect } from '#game/module/fight/util/playActivationEffect';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import type { MonsterAOA } from '../MonsterAOA';
import { getPositionOnField } from './ArmyWorld';

/** Minimum distance between the posts of a gate and the clones of a unit that the gate creates. */
const MIN_DISTANCE_FROM_GATE_POST = 35;
/** Minimum and maximum sideways distance between a clone and the original unit. */
const CLONE_OFFSET_X_RANGE = [35, 105] as const;
/** If the distance between a clone and the original unit is smaller than this, the original hides the clone. */
const MIN_CLONE_DISTANCE_FROM_ORIGINAL = 20;
const CLONE_SLIDE_SECONDS = 0.15;
const CLONE_SLIDE_DISTANCE = 12;

/** Multiplies the unit by the number in the gate's name. Only one clone is created per frame. */
export function multiplyUnitAtGate(unit: MonsterAOA, { node: gate, uuid }: FCollider): boolean {
  const factor = Number(gate.name);
  gate.getChildByName('label_mask')?.setActive(false);
  if (Number.isInteger(factor) && factor >= 2)
    unit.schedule(() => cloneUnit(unit, gate, uuid), 0, factor - 2);
  return true;
}

async function cloneUnit(unit: MonsterAOA, gate: Node, id: string): Promise<void> {
  const world = unit.game!;
  const x = chooseCloneX(unit, gate);
  const position = unit.position.clone();
  const slideClone = (clone: MonsterAOA, y: number, onArrival: () => void) =>
    Game.tween(clone.node).to(CLONE_SLIDE_SECONDS, { x, y }).call(onArrival).start();
  if (unit.isSoldier) {
    playActivationEffect(gate, SoundDefine.sfx_pop_2);
    const clone = await world.createRole(position, id);
    slideClone(clone, position.y + CLONE_SLIDE_DISTANCE, () => {
      clone.steering.curTarget.x = x;
    });
  } else if (world.mapSettingComp?.isOtherDouble) {
    playActivationEffect(gate, SoundDefine.sfx_pop_2);
    const goal = { x, y: ENEMY_DESTINATION_Y };
    const clone = await world.createMonster(position, goal, unit.lvCfg, id);
    if (!clone) return;
    slideClone(clone, position.y - CLONE_SLIDE_DISTANCE, () => {
      clone.steering.curTarget = goal;
    });
  }
}

/**
 * Returns an x position for clones on a random side of the unit. If there is no space on that side, the other side is
 * used.
 */
function chooseCloneX(unit: MonsterAOA, gate: Node): number {
  const world = unit.game!;
  const center = getPositionOnField(gate, world).x;
  const halfWidth = gate.width / 2 - MIN_DISTANCE_FROM_GATE_POST;
  const [left, right] = world.scenceSize;
  const unitX = unit.node.x;
  const getXOnSide = (side: number) =>
    GameUtil.clampf(
      unitX + side * Game.randomInt(...CLONE_OFFSET_X_RANGE),
      Math.max(left, center - halfWidth),
      Math.min(right, center + halfWidth),
    );
  const side = Game.weightFloat(0.5) ? -1 : 1;
  const x = getXOnSide(side);
  return Math.abs(x - unitX) < MIN_CLONE_DISTANCE_FROM_ORIGINAL ? getXOnSide(-side) : x;
}
