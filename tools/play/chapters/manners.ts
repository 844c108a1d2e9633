import { host, type Point } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { Goods } from '#game/module/fight/entity/Goods';
import { CompManager } from '#game/module/fight/util/CompManager';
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

/** Where dragons harm whom they touch: so far from everybody, if there is such a place. */
const SAFE = 400;
const PLACES = [0, 0.25, 0.5, 0.75, 1];

/** He stays out of everybody's way, and below whom he shoots at or beside what he wants to catch. */
function keepAway(world: ChainsWorld): Point {
  const [left, right, bottom, top] = world.scenceSize;
  const hero = world.mainRole!.position;
  const isLined = world.passType === PassType.ForwardMoveExtend;
  const goal = (isLined && nearestDrop(world)) || nearestFront(world) || { x: 0, y: top };
  const columns = [goal.x, ...PLACES.map((across) => left + across * (right - left))];
  const rows = isLined ? [hero.y] : PLACES.map((up) => bottom + up * (top - bottom));
  const foes = [...world.monsterMap.map.values()].map(({ position: { x, y } }) => ({ x, y }));
  let best: Point = hero;
  let least = Number.POSITIVE_INFINITY;
  for (const x of columns) {
    for (const y of rows) {
      const room = Math.min(SAFE, ...foes.map((foe) => Math.hypot(foe.x - x, foe.y - y)));
      const way = Math.hypot(hero.x - x, hero.y - y);
      const cost = 10 * (SAFE - room) + Math.abs(goal.x - x) + (y > goal.y ? 500 : 0) + way / 2;
      if (cost >= least) continue;
      least = cost;
      best = { x, y };
    }
  }
  return best;
}

/** A boost that is bound to more skills than this serves many weapons. */
const OF_ONE_WEAPON = 4;

/** Weapons first, then what is rare, and rather for all weapons than for one. */
function worthOf({ config }: BuffCardItem, { mainRole }: ChainsWorld): number {
  const { rarity, attr, skillId } = config;
  if (attr.includes(GameatrDefine.hp)) return 0;
  if (attr.includes(GameatrDefine.addSkill)) {
    return (mainRole!.skillMgr?.skills.length ?? 0) < ARMED ? 10 + rarity : rarity;
  }
  const isForMany = !skillId || skillId.length > OF_ONE_WEAPON;
  return 2 * rarity + (isForMany ? 3 : 0);
}

const best: Manner['choose'] = (cards, world) =>
  cards.reduce((one, card) => (worthOf(card, world) > worthOf(one, world) ? card : one));

/** What lies on the ground and isn't on its way to him yet. */
function nearestDrop({ mainRole }: ChainsWorld): Point | null {
  const hero = mainRole!.position;
  let nearest: Point | null = null;
  for (const thing of CompManager.Instance.compMap.values()) {
    if (!(thing instanceof Goods) || thing.isPickUp || !thing.isActive) continue;
    const { x, y } = thing.node.position;
    if (!nearest || Math.abs(x - hero.x) < Math.abs(nearest.x - hero.x)) nearest = { x, y };
  }
  return nearest;
}

/** Here nobody is lost because a dragon gets past him. */
const HARMLESS_LINES = [PassType.Move, PassType.ForwardMoveExtend];

/** Fetches what has fallen, and stands below the nearest dragon otherwise. */
function steer(world: ChainsWorld): Point | null {
  if (HARMLESS_LINES.includes(world.passType)) return keepAway(world);
  return (world.passType === PassType.Forward && nearestDrop(world)) || nearestFront(world);
}

/** That of the fight: it can be played again. */
const luck = (): number => host.random();

/** Looks up every other second, and is often off the mark. */
function blunder(world: ChainsWorld): Point | null {
  if (luck() > 0.1) return null;
  const goal = steer(world);
  return goal && { x: goal.x + 300 * (luck() - 0.5), y: goal.y };
}

/** Who plays for the balance: each shows what one part of playing is worth. */
export const manners = {
  well: { steer, choose: best },
  /** Never touches the field. */
  still: { steer: () => null, choose: best },
  /** Takes the first card, whatever it is. */
  first: { steer, choose: ([first]) => first },
  /** Is new to all games: a slow thumb, and any card. */
  newcomer: { steer: blunder, choose: (cards) => cards[Math.floor(luck() * cards.length)] },
} satisfies Record<string, Manner>;
export type MannerName = keyof typeof manners;
