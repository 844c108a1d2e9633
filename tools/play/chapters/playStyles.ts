import { type Point, platform } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { Goods } from '#game/module/fight/entity/Goods';
import { CompManager } from '#game/module/fight/util/CompManager';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { PassType } from '#game/module/ModeChains/game/enums';

/** How a simulated player plays. */
export interface PlayStyle {
  /**
   * Returns the position to which the hero should walk. In levels where he can't walk, he turns towards it. Null means
   * that the player doesn't do anything.
   */
  steer(world: ChapterWorld): Point | null;
  chooseCard(cards: BuffCardItem[], world: ChapterWorld): BuffCardItem;
}

/** Until the hero has this many weapons, cards with new weapons are preferred. */
const DESIRED_WEAPON_COUNT = 5;

/** Returns the position of the nearest dragon's first segment. */
function findNearestDragonPosition({ chainsList, mainRole, passType }: ChapterWorld): Point | null {
  const hero = mainRole!.position;
  const hasLine = passType !== PassType.D360 && passType !== PassType.Move;
  let nearest: Point | null = null;
  let minDistance = Number.POSITIVE_INFINITY;
  for (const { bodyList } of chainsList) {
    const [firstSection] = bodyList;
    if (!firstSection || firstSection.curIndex <= 0) continue;
    const { x, y } = firstSection.position;
    const distance = hasLine ? y : hero.distanceSquared({ x, y });
    if (distance >= minDistance) continue;
    minDistance = distance;
    nearest = { x, y };
  }
  return nearest;
}

/** Distance to keep from all enemies if possible, in levels where touching a dragon hurts the hero. */
const SAFE_DISTANCE_FROM_ENEMIES = 400;
const FIELD_FRACTIONS_TO_TRY = [0, 0.25, 0.5, 0.75, 1];

/**
 * Returns a position away from all enemies. It is below the dragon that the hero shoots at, or close to the pickup that
 * he wants to collect.
 */
function findSafePosition(world: ChapterWorld): Point {
  const [left, right, bottom, top] = world.scenceSize;
  const hero = world.mainRole!.position;
  const isOnLine = world.passType === PassType.ForwardMoveExtend;
  const goal = (isOnLine && findNearestPickupPosition(world)) ||
    findNearestDragonPosition(world) || { x: 0, y: top };
  const columns = [goal.x, ...FIELD_FRACTIONS_TO_TRY.map((fraction) => left + fraction * (right - left))];
  const rows = isOnLine
    ? [hero.y]
    : FIELD_FRACTIONS_TO_TRY.map((fraction) => bottom + fraction * (top - bottom));
  const enemies = [...world.monsterMap.map.values()].map(({ position: { x, y } }) => ({ x, y }));
  let best: Point = hero;
  let minCost = Number.POSITIVE_INFINITY;
  for (const x of columns) {
    for (const y of rows) {
      const clearance = Math.min(
        SAFE_DISTANCE_FROM_ENEMIES,
        ...enemies.map((enemy) => Math.hypot(enemy.x - x, enemy.y - y)),
      );
      const distance = Math.hypot(hero.x - x, hero.y - y);
      const cost =
        10 * (SAFE_DISTANCE_FROM_ENEMIES - clearance) +
        Math.abs(goal.x - x) +
        (y > goal.y ? 500 : 0) +
        distance / 2;
      if (cost >= minCost) continue;
      minCost = cost;
      best = { x, y };
    }
  }
  return best;
}

/** A card for at most this many skills helps a single weapon. Cards for more skills help many weapons. */
const MAX_SKILLS_PER_WEAPON = 4;

/**
 * Returns how much a card is worth. New weapons come first, followed by rare cards. Cards for many weapons are better
 * than those for a single one.
 */
function rateCard({ config }: BuffCardItem, { mainRole }: ChapterWorld): number {
  const { rarity, attr, skillId } = config;
  if (attr.includes(GameatrDefine.hp)) return 0;
  if (attr.includes(GameatrDefine.addSkill)) {
    return (mainRole!.skillMgr?.skills.length ?? 0) < DESIRED_WEAPON_COUNT ? 10 + rarity : rarity;
  }
  const isForMany = !skillId || skillId.length > MAX_SKILLS_PER_WEAPON;
  return 2 * rarity + (isForMany ? 3 : 0);
}

const chooseBestCard: PlayStyle['chooseCard'] = (cards, world) =>
  cards.reduce((best, card) => (rateCard(card, world) > rateCard(best, world) ? card : best));

/** Returns the position of the nearest pickup on the ground that isn't already flying to the hero. */
function findNearestPickupPosition({ mainRole }: ChapterWorld): Point | null {
  const hero = mainRole!.position;
  let nearest: Point | null = null;
  for (const component of CompManager.Instance.compMap.values()) {
    if (!(component instanceof Goods) || component.isPickUp || !component.isActive) continue;
    const { x, y } = component.node.position;
    if (!nearest || Math.abs(x - hero.x) < Math.abs(nearest.x - hero.x)) nearest = { x, y };
  }
  return nearest;
}

/** Types of levels in which a dragon that gets past the hero doesn't defeat him. */
const LEVEL_TYPES_WHERE_DRAGONS_MAY_PASS_HERO = [PassType.Move, PassType.ForwardMoveExtend];

/** Collects pickups in levels where the hero has to walk to them, and otherwise stays below the nearest dragon. */
function chooseDestination(world: ChapterWorld): Point | null {
  if (LEVEL_TYPES_WHERE_DRAGONS_MAY_PASS_HERO.includes(world.passType)) return findSafePosition(world);
  return (
    (world.passType === PassType.Forward && findNearestPickupPosition(world)) ||
    findNearestDragonPosition(world)
  );
}

/** Uses the fight's random numbers, so that a fight with the same seed repeats exactly. */
const random = (): number => platform.random();

/** Steers like a beginner, who only reacts about every two seconds and often misses the goal. */
function chooseBeginnerDestination(world: ChapterWorld): Point | null {
  if (random() > 0.1) return null;
  const goal = chooseDestination(world);
  return goal && { x: goal.x + 300 * (random() - 0.5), y: goal.y };
}

/** The simulated players. A comparison of their results shows how much steering and the choice of cards matter. */
export const playStyles = {
  well: { steer: chooseDestination, chooseCard: chooseBestCard },
  /** Chooses the best cards, but never touches the field. */
  still: { steer: () => null, chooseCard: chooseBestCard },
  /** Steers well, but always takes the first card. */
  first: { steer: chooseDestination, chooseCard: ([first]) => first },
  /** Has never played a game before. Reacts slowly and takes random cards. */
  newcomer: {
    steer: chooseBeginnerDestination,
    chooseCard: (cards) => cards[Math.floor(random() * cards.length)],
  },
} satisfies Record<string, PlayStyle>;
export type PlayStyleName = keyof typeof playStyles;
