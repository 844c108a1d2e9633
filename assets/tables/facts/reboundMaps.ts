/** Where somebody's feet are, from the map's centre. */
type Place = readonly [x: number, y: number];

interface ReboundMap {
  player: Place;
  opponent: Place;
  /** At which the opponent hits the player: 0 up, counter-clockwise. */
  opponentsAngle: number;
  /** A row of `bagMonsterLv`, and its place. */
  box?: readonly [row: number, x: number, y: number];
  /** Middle and size of each. */
  walls: readonly (readonly [x: number, y: number, width: number, height: number])[];
}

/**
 * Walls leave few ways to the opponent, and none but the first level's is straight.
 * `npm run play -- --modes --only 32` flies all of them, so move nothing without it.
 */
export const reboundMaps: readonly ReboundMap[] = [
  // Straight past the walls.
  {
    player: [-180, -540],
    opponent: [160, -180],
    opponentsAngle: 121,
    walls: [
      [220, -194, 250, 28],
      [-180, -240, 220, 40],
      [-200, 180, 40, 220],
      [20, 90, 40, 360],
    ],
  },
  // Over one wall.
  {
    player: [-200, -540],
    opponent: [220, -60],
    opponentsAngle: 105,
    walls: [
      [250, -74, 190, 28],
      [-100, 90, 40, 160],
      [-40, -300, 220, 40],
      [-280, -30, 40, 300],
    ],
  },
  // Over two.
  {
    player: [-160, -540],
    opponent: [120, 150],
    opponentsAngle: 26,
    walls: [
      [200, 136, 290, 28],
      [-80, -150, 360, 40],
      [300, -30, 360, 40],
      [280, -330, 40, 160],
      [40, -240, 300, 40],
    ],
  },
  // Through a gap.
  {
    player: [-180, -540],
    opponent: [220, 240],
    opponentsAngle: 18,
    walls: [
      [250, 226, 190, 28],
      [180, 90, 220, 40],
      [260, -180, 40, 160],
      [-220, -30, 220, 40],
      [140, -300, 40, 160],
    ],
  },
  // A box with cards on the way.
  {
    player: [-200, -540],
    opponent: [240, -540],
    opponentsAngle: 42,
    box: [2004011, -30, -540],
    walls: [
      [300, 180, 40, 220],
      [80, -450, 40, 160],
      [-180, 300, 300, 40],
      [60, -90, 40, 360],
    ],
  },
  // All of it, and a golden box.
  {
    player: [-220, -540],
    opponent: [240, 150],
    opponentsAngle: 115,
    box: [2005012, 40, -540],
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
