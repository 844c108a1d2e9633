import type { Node } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Game } from '#game/module/fight/Game';
import { showUse } from '#game/module/fight/util/showUse';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import type { MonsterAOA } from '../MonsterAOA';
import { placeOf } from './ArmyWorld';

/** Copies keep so far from a gate's posts. */
const POST = 35;
/** A copy steps aside by so much. */
const STEP = [35, 105] as const;
/** Nearer to its original a copy can't be seen. */
const TOO_NEAR = 20;
const SLIDE_SECONDS = 0.15;
const SLIDE = 12;
const ENEMY_GOAL = -1000;

/** A gate makes as many of a unit as its name says, one copy a frame. */
export function passGate(unit: MonsterAOA, { node: gate, uuid }: FCollider): boolean {
  const factor = Number(gate.name);
  gate.getChildByName('label_mask')?.setActive(false);
  if (Number.isInteger(factor) && factor >= 2) unit.schedule(() => copy(unit, gate, uuid), 0, factor - 2);
  return true;
}

async function copy(unit: MonsterAOA, gate: Node, id: string): Promise<void> {
  const world = unit.game!;
  const x = sidestep(unit, gate);
  const place = unit.position.clone();
  const slide = (twin: MonsterAOA, y: number, arrive: () => void) =>
    Game.tween(twin.node).to(SLIDE_SECONDS, { x, y }).call(arrive).start();
  if (unit.isSoldier) {
    showUse(gate, SoundDefine.sfx_pop_2);
    const twin = await world.createRole(place, id);
    slide(twin, place.y + SLIDE, () => {
      twin.steering.curTarget.x = x;
    });
  } else if (world.mapSettingComp?.isOtherDouble) {
    showUse(gate, SoundDefine.sfx_pop_2);
    const goal = { x, y: ENEMY_GOAL };
    const twin = await world.createMonster(place, goal, unit.lvCfg, id);
    if (!twin) return;
    slide(twin, place.y - SLIDE, () => {
      twin.steering.curTarget = goal;
    });
  }
}

/** To either side, and to the other when there is no room. */
function sidestep(unit: MonsterAOA, gate: Node): number {
  const world = unit.game!;
  const middle = placeOf(gate, world).x;
  const half = gate.width / 2 - POST;
  const [left, right] = world.scenceSize;
  const own = unit.node.x;
  const to = (side: number) =>
    GameUtil.clampf(
      own + side * Game.randomInt(...STEP),
      Math.max(left, middle - half),
      Math.min(right, middle + half),
    );
  const side = Game.weightFloat(0.5) ? -1 : 1;
  const x = to(side);
  return Math.abs(x - own) < TOO_NEAR ? to(-side) : x;
}
