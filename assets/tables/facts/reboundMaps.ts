/** Position of a fighter's feet, relative to the map's centre. */
type Position = readonly [x: number, y: number];

interface BouncyShotsMap {
  playerPosition: Position;
  opponentPosition: Position;
  /** Angle at which the opponent hits the player, in degrees. 0 = up, positive = counter-clockwise. */
  opponentAimAngle: number;
  /** A chest with cards. `row` is the id of the chest's row in `bagMonsterLv`. */
  chest?: readonly [row: number, x: number, y: number];
  /** Centre and size of each wall. */
  walls: readonly (readonly [x: number, y: number, width: number, height: number])[];
}

/**
 * Levels of Bouncy Shots. The walls leave few paths to the opponent, and only the first level has a straight path. `npm
 * run play -- --modes --only 32` tests all paths, so run it after every change.
 */
export const bouncyShotsMaps: readonly BouncyShotsMap[] = [
  // There is a straight path past the walls.
  {
    playerPosition: [-180, -540],
    opponentPosition: [160, -180],
    opponentAimAngle: 121,
    walls: [
      [220, -194, 250, 28],
      [-180, -240, 220, 40],
      [-200, 180, 40, 220],
      [20, 90, 40, 360],
    ],
  },
  // The ball has to bounce once.
  {
    playerPosition: [-200, -540],
    opponentPosition: [220, -60],
    opponentAimAngle: 105,
    walls: [
      [250, -74, 190, 28],
      [-100, 90, 40, 160],
      [-40, -300, 220, 40],
      [-280, -30, 40, 300],
    ],
  },
  // The ball has to bounce twice.
  {
    playerPosition: [-160, -540],
    opponentPosition: [120, 150],
    opponentAimAngle: 26,
    walls: [
      [200, 136, 290, 28],
      [-80, -150, 360, 40],
      [300, -30, 360, 40],
      [280, -330, 40, 160],
      [40, -240, 300, 40],
    ],
  },
  // The ball has to fly through a gap.
  {
    playerPosition: [-180, -540],
    opponentPosition: [220, 240],
    opponentAimAngle: 18,
    walls: [
      [250, 226, 190, 28],
      [180, 90, 220, 40],
      [260, -180, 40, 160],
      [-220, -30, 220, 40],
      [140, -300, 40, 160],
    ],
  },
  // There is a chest with cards on the path to the opponent.
  {
    playerPosition: [-200, -540],
    opponentPosition: [240, -540],
    opponentAimAngle: 42,
    chest: [2004011, -30, -540],
    walls: [
      [300, 180, 40, 220],
      [80, -450, 40, 160],
      [-180, 300, 300, 40],
      [60, -90, 40, 360],
    ],
  },
  // This level combines the difficulties of all previous levels, and has a golden chest.
  {
    playerPosition: [-220, -540],
    opponentPosition: [240, 150],
    opponentAimAngle: 115,
    chest: [2005012, 40, -540],
    walls: [
      [260, 136, 170, 28],
      [80, -90, 360, 40],
      [260, -300, 220, 40],
      [300, 0, 360, 40],
      [300, -420, 300, 40],
      [40, 360, 40, 220],
    ],
  },
];
