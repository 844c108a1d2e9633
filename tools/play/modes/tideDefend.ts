import { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Gate } from '#game/module/ModeTideDefend/game/Gate';
import { SECRET, Sign, type Worth } from '#game/module/ModeTideDefend/game/GateSide';
import { MonstarRailing } from '#game/module/ModeTideDefend/game/MonstarRailing';
import type { LevelPlayer } from './playLevel';

/** So near above the turret a gate decides where it stands. */
const DECISION = 420;
const BESIDE = 180;

const worthOf = ({ amount, sign, text }: Worth): number =>
  text === SECRET ? 0 : sign === Sign.Times ? 20 * amount : amount;

/** Dragons pass by, so walkers come first; they count as if they were so much farther away. */
const DRAGON_LAG = 500;
const heightOf = (monster: Monster): number =>
  monster.position.y + (monster instanceof DragonBody ? DRAGON_LAG : 0);

/** He stays with the one whom he shoots at, whom his hits push back, until another is so much nearer. */
const LOYALTY = 150;
let prey: Monster | null = null;

/** Below the nearest enemy, and below the better side when a gate comes. */
export const careful: LevelPlayer = {
  steer(world) {
    const { y: line } = world.mainRole!.position;
    let nearest: Monster | null = null;
    for (const monster of world.monsterMap.map.values()) {
      if (!monster.isActive) continue;
      if (monster instanceof Gate) {
        if (monster.node.y - line > DECISION) continue;
        if (!(monster instanceof MonstarRailing)) return monster.node.x;
        const [left, right] = monster.worth.map(worthOf);
        return left > right ? -BESIDE : BESIDE;
      }
      if (!nearest || heightOf(monster) < heightOf(nearest)) nearest = monster;
    }
    if (!prey?.isActive || !nearest || heightOf(prey) > heightOf(nearest) + LOYALTY) prey = nearest;
    return prey?.position.x ?? null;
  },
};
