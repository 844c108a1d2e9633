import { getThrowPowerForTarget, MAX_THROW_POWER } from '#game/module/fight/Bullet/knifeFlight';

type Position = readonly [x: number, y: number];

/** A level of Knife Duel. All positions are relative to the middle of the map. */
export interface KnifeDuel {
  /** Id of the level's row in `MiniGameLv`. */
  id: number;
  /** `lv` of the level's waves, which define the opponent's strength. */
  lvid: number;
  name: string;
  /** Id of the opponent's row in `Monster`. */
  opponentId: number;
  /** Skill that defines which weapon the opponent throws. */
  skillId: number;
  /**
   * Hit points of the opponent. Together, the fighters may survive at most four hits. Every hit pushes a fighter back,
   * but they have to stay within reach of each other.
   */
  hp: number;
  atk: number;
  /** Accuracy of the opponent's first throw, second throw, and so on. */
  hitRate: number[];
  /** Best angle for both fighters, in degrees above the horizontal. */
  throwAngle: number;
  /** Index of the landscape whose colours and plants the level uses. */
  landscapeIndex: number;
  fighterStartPositions: { player: Position; opponent: Position };
  /**
   * Surface of the ground from left to right. It is flat behind both fighters, because every hit pushes a fighter back.
   */
  groundProfile: readonly Position[];
  /** Centre and size of the stone blocks that stand on the ground. */
  walls?: readonly (readonly [x: number, y: number, width: number, height: number])[];
}

export const LEVEL_MAP_SIZE = { width: 3600, height: 2400 };
const LEVEL_MAP_EDGE_X = LEVEL_MAP_SIZE.width / 2;
const GROUND_Y = -700;

/** Speed of every thrown knife. A faster knife also flies farther with the same power. */
export const KNIFE_SPEED = 700;

export const knifeDuels: readonly KnifeDuel[] = [
  {
    id: 1,
    lvid: 80000,
    name: '红帽客',
    opponentId: 31001,
    skillId: 3000,
    hp: 40,
    atk: 34,
    hitRate: [0.3, 0.4, 0.7, 1],
    throwAngle: 50,
    landscapeIndex: 0,
    fighterStartPositions: { player: [-583, GROUND_Y], opponent: [583, GROUND_Y] },
    groundProfile: [
      [-LEVEL_MAP_EDGE_X, GROUND_Y],
      [-220, GROUND_Y],
      [0, GROUND_Y + 26],
      [220, GROUND_Y],
      [LEVEL_MAP_EDGE_X, GROUND_Y],
    ],
  },
  // The opponent stands higher up.
  {
    id: 3,
    lvid: 80001,
    name: '飞镖小燕',
    opponentId: 31011,
    skillId: 3060,
    hp: 60,
    atk: 50,
    hitRate: [0.3, 0.5, 0.7, 1],
    throwAngle: 55,
    landscapeIndex: 8,
    fighterStartPositions: { player: [-500, GROUND_Y], opponent: [500, GROUND_Y + 260] },
    groundProfile: [
      [-LEVEL_MAP_EDGE_X, GROUND_Y],
      [-260, GROUND_Y],
      [-40, GROUND_Y + 90],
      [150, GROUND_Y + 220],
      [380, GROUND_Y + 260],
      [LEVEL_MAP_EDGE_X, GROUND_Y + 260],
    ],
  },
  // The opponent stands behind the edge of a wall.
  {
    id: 4,
    lvid: 80002,
    name: '守塔飞斧',
    opponentId: 31012,
    skillId: 3080,
    hp: 60,
    atk: 34,
    hitRate: [0.8, 0.95, 1, 1],
    throwAngle: 62,
    landscapeIndex: 4,
    fighterStartPositions: { player: [-500, GROUND_Y], opponent: [500, GROUND_Y + 440] },
    groundProfile: [
      [-LEVEL_MAP_EDGE_X, GROUND_Y],
      [LEVEL_MAP_EDGE_X, GROUND_Y],
    ],
    walls: [[360 + (LEVEL_MAP_EDGE_X - 360) / 2, GROUND_Y + 220, LEVEL_MAP_EDGE_X - 360, 440]],
  },
  // Knives that fall short disappear in the canyon.
  {
    id: 5,
    lvid: 80003,
    name: '峡谷女巫',
    opponentId: 31013,
    skillId: 3100,
    hp: 60,
    atk: 34,
    hitRate: [0.85, 0.95, 1, 1],
    throwAngle: 50,
    landscapeIndex: 6,
    fighterStartPositions: { player: [-560, GROUND_Y + 420], opponent: [560, GROUND_Y + 300] },
    groundProfile: [
      [-LEVEL_MAP_EDGE_X, GROUND_Y + 420],
      [-430, GROUND_Y + 420],
      [-350, GROUND_Y + 180],
      [-240, GROUND_Y - 160],
      [0, GROUND_Y - 230],
      [230, GROUND_Y - 180],
      [340, GROUND_Y + 60],
      [430, GROUND_Y + 300],
      [LEVEL_MAP_EDGE_X, GROUND_Y + 300],
    ],
  },
  // Only steep throws pass the peak.
  {
    id: 6,
    lvid: 80004,
    name: '雪山长矛',
    opponentId: 31014,
    skillId: 3120,
    hp: 60,
    atk: 34,
    hitRate: [0.5, 0.75, 0.9, 1],
    throwAngle: 70,
    landscapeIndex: 3,
    fighterStartPositions: { player: [-500, GROUND_Y], opponent: [500, GROUND_Y] },
    groundProfile: [
      [-LEVEL_MAP_EDGE_X, GROUND_Y],
      [-290, GROUND_Y],
      [-150, GROUND_Y + 200],
      [-50, GROUND_Y + 400],
      [10, GROUND_Y + 440],
      [80, GROUND_Y + 370],
      [170, GROUND_Y + 170],
      [290, GROUND_Y],
      [LEVEL_MAP_EDGE_X, GROUND_Y],
    ],
  },
  // This level combines the difficulties of all previous levels.
  {
    id: 7,
    lvid: 80005,
    name: '飞刀之王',
    opponentId: 31015,
    skillId: 3140,
    hp: 60,
    atk: 34,
    hitRate: [0.85, 0.95, 1, 1],
    throwAngle: 68,
    landscapeIndex: 10,
    fighterStartPositions: { player: [-500, GROUND_Y], opponent: [560, GROUND_Y + 300] },
    groundProfile: [
      [-LEVEL_MAP_EDGE_X, GROUND_Y],
      [-260, GROUND_Y],
      [-60, GROUND_Y - 120],
      [140, GROUND_Y - 120],
      [300, GROUND_Y],
      [LEVEL_MAP_EDGE_X, GROUND_Y],
    ],
    walls: [
      [40, GROUND_Y + 120, 90, 480],
      [420 + (LEVEL_MAP_EDGE_X - 420) / 2, GROUND_Y + 150, LEVEL_MAP_EDGE_X - 420, 300],
    ],
  },
];

/**
 * Returns the power and the angle of a throw that hits the player exactly. These values also determine how far the
 * opponent's arm is drawn back.
 */
export function getPerfectThrow({
  throwAngle,
  fighterStartPositions: { player, opponent },
}: KnifeDuel): [power: number, angle: number] {
  const angle = 90 - throwAngle;
  const distance = { x: player[0] - opponent[0], y: player[1] - opponent[1] };
  const power = Math.round(getThrowPowerForTarget(angle, distance, KNIFE_SPEED));
  if (power > MAX_THROW_POWER) throw new Error('The opponent is too far away to be hit, even at full power');
  return [power, angle - 180];
}
