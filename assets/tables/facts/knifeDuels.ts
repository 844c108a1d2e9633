import { FULL_POWER, powerFor } from '#game/module/fight/Bullet/arrowFlight';

type Place = readonly [x: number, y: number];

/** A duel with knives: a rung of the hub's ladder. Places count from the middle of its land. */
export interface KnifeDuel {
  /** Its row in `MiniGameLv`. */
  id: number;
  /** Of its waves: the opponent's strength. */
  lvid: number;
  name: string;
  /** His row in `Monster`; his skill, whose knife he throws. */
  opponent: number;
  skill: number;
  /** Hits that he and the player live through are four at most: after five neither reaches the other. */
  hp: number;
  atk: number;
  /** Accuracy of his n-th throw. */
  hitRate: number[];
  /** Degrees above the ground at which both throw best. */
  rise: number;
  /** Number of its colours and plants. */
  land: number;
  feet: { player: Place; opponent: Place };
  /** The ground's surface from left to right. Behind both it is level: every hit throws its victim back. */
  ground: readonly Place[];
  /** Middle and size of stone blocks that stand on it. */
  walls?: readonly (readonly [x: number, y: number, width: number, height: number])[];
}

export const LAND = { width: 3600, height: 2400 };
const EDGE = LAND.width / 2;
const PLAIN = -700;

/** Of all throwers. */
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
    rise: 50,
    land: 0,
    feet: { player: [-500, PLAIN], opponent: [500, PLAIN] },
    ground: [
      [-EDGE, PLAIN],
      [-220, PLAIN],
      [0, PLAIN + 26],
      [220, PLAIN],
      [EDGE, PLAIN],
    ],
  },
  // He stands higher.
  {
    id: 3,
    lvid: 80001,
    name: '飞镖小燕',
    opponent: 31011,
    skill: 3060,
    hp: 60,
    atk: 50,
    hitRate: [0.3, 0.5, 0.7, 1],
    rise: 55,
    land: 8,
    feet: { player: [-500, PLAIN], opponent: [500, PLAIN + 260] },
    ground: [
      [-EDGE, PLAIN],
      [-260, PLAIN],
      [-40, PLAIN + 90],
      [150, PLAIN + 220],
      [380, PLAIN + 260],
      [EDGE, PLAIN + 260],
    ],
  },
  // Behind the edge of a wall.
  {
    id: 4,
    lvid: 80002,
    name: '守塔飞斧',
    opponent: 31012,
    skill: 3080,
    hp: 60,
    atk: 34,
    hitRate: [0.5, 0.7, 0.9, 1],
    rise: 62,
    land: 4,
    feet: { player: [-500, PLAIN], opponent: [500, PLAIN + 440] },
    ground: [
      [-EDGE, PLAIN],
      [EDGE, PLAIN],
    ],
    walls: [[360 + (EDGE - 360) / 2, PLAIN + 220, EDGE - 360, 440]],
  },
  // What falls short is lost.
  {
    id: 5,
    lvid: 80003,
    name: '峡谷女巫',
    opponent: 31013,
    skill: 3100,
    hp: 60,
    atk: 34,
    hitRate: [0.75, 0.9, 1, 1],
    rise: 50,
    land: 6,
    feet: { player: [-560, PLAIN + 420], opponent: [560, PLAIN + 300] },
    ground: [
      [-EDGE, PLAIN + 420],
      [-430, PLAIN + 420],
      [-350, PLAIN + 180],
      [-240, PLAIN - 160],
      [0, PLAIN - 230],
      [230, PLAIN - 180],
      [340, PLAIN + 60],
      [430, PLAIN + 300],
      [EDGE, PLAIN + 300],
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
    rise: 70,
    land: 3,
    feet: { player: [-500, PLAIN], opponent: [500, PLAIN] },
    ground: [
      [-EDGE, PLAIN],
      [-290, PLAIN],
      [-150, PLAIN + 200],
      [-50, PLAIN + 400],
      [10, PLAIN + 440],
      [80, PLAIN + 370],
      [170, PLAIN + 170],
      [290, PLAIN],
      [EDGE, PLAIN],
    ],
  },
  // All of it.
  {
    id: 7,
    lvid: 80005,
    name: '飞刀之王',
    opponent: 31015,
    skill: 3140,
    hp: 60,
    atk: 34,
    hitRate: [0.7, 0.85, 1, 1],
    rise: 68,
    land: 10,
    feet: { player: [-500, PLAIN], opponent: [560, PLAIN + 300] },
    ground: [
      [-EDGE, PLAIN],
      [-260, PLAIN],
      [-60, PLAIN - 120],
      [140, PLAIN - 120],
      [300, PLAIN],
      [EDGE, PLAIN],
    ],
    walls: [
      [40, PLAIN + 120, 90, 480],
      [420 + (EDGE - 420) / 2, PLAIN + 150, EDGE - 420, 300],
    ],
  },
];

/** Power and angle of the opponent's exact throw; he draws his arm back to there. */
export function exactThrow({ rise, feet: { player, opponent } }: KnifeDuel): [power: number, angle: number] {
  const angle = 90 - rise;
  const way = { x: player[0] - opponent[0], y: player[1] - opponent[1] };
  const power = Math.round(powerFor(angle, way, KNIFE_SPEED));
  if (power > FULL_POWER) throw new Error('Nobody throws so far');
  return [power, angle - 180];
}
