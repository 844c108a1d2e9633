import { getThrowPowerToReach, MAX_THROW_POWER } from '#game/module/fight/Bullet/knifeFlight';

type Position = readonly [x: number, y: number];

/** A level of Knife Duel. All positions are relative to the middle of the landscape. */
export interface KnifeDuel {
  /** Id of the level's row in `MiniGameLv`. */
  id: number;
  /** `lv` of the level's waves, which define the strength of the opponent. */
  lvid: number;
  name: string;
  /** Id of the opponent's row in `Monster`. */
  opponent: number;
  /** Skill that defines which weapon the opponent throws. */
  skill: number;
  /**
   * Hit points of the opponent. Neither fighter may survive more than four hits. Every hit pushes a fighter back, and
   * after five hits, the fighters could no longer reach each other.
   */
  hp: number;
  atk: number;
  /** Accuracy of the opponent's first throw, second throw, and so on. */
  hitRate: number[];
  /** Best angle for both fighters, in degrees above the horizontal. */
  throwAngle: number;
  /** Index of the land whose colours and plants the level uses. */
  land: number;
  feet: { player: Position; opponent: Position };
  /**
   * Surface of the ground from left to right. It is flat behind both fighters, because every hit pushes a fighter back.
   */
  ground: readonly Position[];
  /** Centre and size of the stone blocks that stand on the ground. */
  walls?: readonly (readonly [x: number, y: number, width: number, height: number])[];
}

export const LAND_SIZE = { width: 3600, height: 2400 };
const LAND_EDGE_X = LAND_SIZE.width / 2;
const PLAIN_Y = -700;

/** Speed of every thrown knife. */
export const KNIFE_SPEED = 600;

export const knifeDuels: readonly KnifeDuel[] = [
  {
    id: 1,
    lvid: 80000,
    name: '红帽客',
    opponent: 31001,
    skill: 3000,
    hp: 40,
    atk: 34,
    hitRate: [0.3, 0.4, 0.7, 1],
    throwAngle: 50,
    land: 0,
    feet: { player: [-500, PLAIN_Y], opponent: [500, PLAIN_Y] },
    ground: [
      [-LAND_EDGE_X, PLAIN_Y],
      [-220, PLAIN_Y],
      [0, PLAIN_Y + 26],
      [220, PLAIN_Y],
      [LAND_EDGE_X, PLAIN_Y],
    ],
  },
  // The opponent stands higher up.
  {
    id: 3,
    lvid: 80001,
    name: '飞镖小燕',
    opponent: 31011,
    skill: 3060,
    hp: 60,
    atk: 50,
    hitRate: [0.3, 0.5, 0.7, 1],
    throwAngle: 55,
    land: 8,
    feet: { player: [-500, PLAIN_Y], opponent: [500, PLAIN_Y + 260] },
    ground: [
      [-LAND_EDGE_X, PLAIN_Y],
      [-260, PLAIN_Y],
      [-40, PLAIN_Y + 90],
      [150, PLAIN_Y + 220],
      [380, PLAIN_Y + 260],
      [LAND_EDGE_X, PLAIN_Y + 260],
    ],
  },
  // The opponent stands behind the edge of a wall.
  {
    id: 4,
    lvid: 80002,
    name: '守塔飞斧',
    opponent: 31012,
    skill: 3080,
    hp: 60,
    atk: 34,
    hitRate: [0.5, 0.7, 0.9, 1],
    throwAngle: 62,
    land: 4,
    feet: { player: [-500, PLAIN_Y], opponent: [500, PLAIN_Y + 440] },
    ground: [
      [-LAND_EDGE_X, PLAIN_Y],
      [LAND_EDGE_X, PLAIN_Y],
    ],
    walls: [[360 + (LAND_EDGE_X - 360) / 2, PLAIN_Y + 220, LAND_EDGE_X - 360, 440]],
  },
  // Knives that fall short disappear in the canyon.
  {
    id: 5,
    lvid: 80003,
    name: '峡谷女巫',
    opponent: 31013,
    skill: 3100,
    hp: 60,
    atk: 34,
    hitRate: [0.75, 0.9, 1, 1],
    throwAngle: 50,
    land: 6,
    feet: { player: [-560, PLAIN_Y + 420], opponent: [560, PLAIN_Y + 300] },
    ground: [
      [-LAND_EDGE_X, PLAIN_Y + 420],
      [-430, PLAIN_Y + 420],
      [-350, PLAIN_Y + 180],
      [-240, PLAIN_Y - 160],
      [0, PLAIN_Y - 230],
      [230, PLAIN_Y - 180],
      [340, PLAIN_Y + 60],
      [430, PLAIN_Y + 300],
      [LAND_EDGE_X, PLAIN_Y + 300],
    ],
  },
  // Only steep throws pass the peak.
  {
    id: 6,
    lvid: 80004,
    name: '雪山长矛',
    opponent: 31014,
    skill: 3120,
    hp: 60,
    atk: 34,
    hitRate: [0.5, 0.75, 0.9, 1],
    throwAngle: 70,
    land: 3,
    feet: { player: [-500, PLAIN_Y], opponent: [500, PLAIN_Y] },
    ground: [
      [-LAND_EDGE_X, PLAIN_Y],
      [-290, PLAIN_Y],
      [-150, PLAIN_Y + 200],
      [-50, PLAIN_Y + 400],
      [10, PLAIN_Y + 440],
      [80, PLAIN_Y + 370],
      [170, PLAIN_Y + 170],
      [290, PLAIN_Y],
      [LAND_EDGE_X, PLAIN_Y],
    ],
  },
  // This level combines the difficulties of all previous levels.
  {
    id: 7,
    lvid: 80005,
    name: '飞刀之王',
    opponent: 31015,
    skill: 3140,
    hp: 60,
    atk: 34,
    hitRate: [0.7, 0.85, 1, 1],
    throwAngle: 68,
    land: 10,
    feet: { player: [-500, PLAIN_Y], opponent: [560, PLAIN_Y + 300] },
    ground: [
      [-LAND_EDGE_X, PLAIN_Y],
      [-260, PLAIN_Y],
      [-60, PLAIN_Y - 120],
      [140, PLAIN_Y - 120],
      [300, PLAIN_Y],
      [LAND_EDGE_X, PLAIN_Y],
    ],
    walls: [
      [40, PLAIN_Y + 120, 90, 480],
      [420 + (LAND_EDGE_X - 420) / 2, PLAIN_Y + 150, LAND_EDGE_X - 420, 300],
    ],
  },
];

/**
 * Returns the power and the angle of a throw that hits the player exactly. These values also determine how far the
 * opponent's arm is drawn back.
 */
export function getExactThrow({
  throwAngle,
  feet: { player, opponent },
}: KnifeDuel): [power: number, angle: number] {
  const angle = 90 - throwAngle;
  const distance = { x: player[0] - opponent[0], y: player[1] - opponent[1] };
  const power = Math.round(getThrowPowerToReach(angle, distance, KNIFE_SPEED));
  if (power > MAX_THROW_POWER) throw new Error('The opponent is too far away to be hit, even at full power');
  return [power, angle - 180];
}
