import { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Gate } from '#game/module/ModeTideDefend/game/Gate';
import { HIDDEN_VALUE_TEXT, Operator, type SideBonus } from '#game/module/ModeTideDefend/game/GateSide';
import { MonstarRailing } from '#game/module/ModeTideDefend/game/MonstarRailing';
import type { LevelPlayer } from './playLevel';

/** The player chooses a side of a gate when the gate is less than this far above the turret. */
const GATE_DECISION_DISTANCE = 420;
/** Distance of both sides of a gate from the middle of the field. */
const GATE_SIDE_OFFSET_X = 180;

const rateGateSide = ({ bonusAmount, sign, text }: SideBonus): number =>
  text === HIDDEN_VALUE_TEXT ? 0 : sign === Operator.Multiply ? 20 * bonusAmount : bonusAmount;

/**
 * Extra distance that is added to dragons when threats are compared. Dragons only pass by, so enemies that walk towards
 * the hero are more urgent.
 */
const EXTRA_DISTANCE_FOR_DRAGONS = 500;
const getThreatDistance = (monster: Monster): number =>
  monster.position.y + (monster instanceof DragonBody ? EXTRA_DISTANCE_FOR_DRAGONS : 0);

/**
 * The player only aims at another enemy if it is nearer by this distance. Otherwise, the target would change
 * constantly, because bullets push enemies back.
 */
const MIN_DISTANCE_GAIN_TO_SWITCH_TARGET = 150;
let currentTarget: Monster | null = null;

/** Stays below the nearest enemy, or below the better side of an approaching gate. */
export const carefulPlayer: LevelPlayer = {
  makeMove(world) {
    const { y: heroY } = world.mainRole!.position;
    let nearest: Monster | null = null;
    for (const monster of world.monsterMap.map.values()) {
      if (!monster.isActive) continue;
      if (monster instanceof Gate) {
        if (monster.node.y - heroY > GATE_DECISION_DISTANCE) continue;
        if (!(monster instanceof MonstarRailing)) return monster.node.x;
        const [left, right] = monster.sideBonuses.map(rateGateSide);
        return left > right ? -GATE_SIDE_OFFSET_X : GATE_SIDE_OFFSET_X;
      }
      if (!nearest || getThreatDistance(monster) < getThreatDistance(nearest)) nearest = monster;
    }
    if (
      !currentTarget?.isActive ||
      !nearest ||
      getThreatDistance(currentTarget) > getThreatDistance(nearest) + MIN_DISTANCE_GAIN_TO_SWITCH_TARGET
    )
      currentTarget = nearest;
    return currentTarget?.position.x ?? null;
  },
};
