import type { Point } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { PassType } from '#game/module/ModeChains/game/kinds';

/** How somebody plays. */
export interface Manner {
  /** Where he wants his hero, or where the hero shall look; null = he leaves him alone. */
  steer(world: ChainsWorld): Point | null;
  choose(cards: BuffCardItem[], world: ChainsWorld): BuffCardItem;
}

/** Weapons that a hero should have before he makes them stronger. */
const ARMED = 5;

/** The front of the dragon that has come closest. */
function nearestFront({ chainsList, mainRole, passType }: ChainsWorld): Point | null {
  const hero = mainRole!.position;
  const hasLine = passType !== PassType.D360 && passType !== PassType.Move;
  let nearest: Point | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const { bodyList } of chainsList) {
    const [front] = bodyList;
    if (!front || front.curIndex <= 0) continue;
    const { x, y } = front.position;
    const distance = hasLine ? y : hero.distanceSqr({ x, y });
    if (distance >= least) continue;
    least = distance;
    nearest = { x, y };
  }
  return nearest;
}

/** Weapons first, then what is rare, and rather for all weapons than for one. */
function worthOf({ config }: BuffCardItem, { mainRole }: ChainsWorld): number {
  const { rarity, attr, skillId } = config;
  if (attr.includes(GameatrDefine.hp)) return 0;
  if (attr.includes(GameatrDefine.addSkill)) {
    return (mainRole!.skillMgr?.skills.length ?? 0) < ARMED ? 10 + rarity : rarity;
  }
  return 2 * rarity + (skillId ? 0 : 1);
}

export const careful: Manner = {
  steer: nearestFront,
  choose: (cards, world) =>
    cards.reduce((best, card) => (worthOf(card, world) > worthOf(best, world) ? card : best)),
};

/** Holds the phone, and taps what comes first. */
export const careless: Manner = { steer: () => null, choose: ([first]) => first };
