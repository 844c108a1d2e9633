/**
 * A fighter with a gun. `x` and `y` are the position of the feet, relative to the map's centre. `startAngle` is the
 * initial angle of the gun in degrees. `turn` is the direction in which the gun turns when the player drags.
 */
type Gunman = readonly [x: number, y: number, startAngle: number, turn: 1 | -1];

interface OneShotDuelMap {
  player: Gunman;
  enemies: readonly Gunman[];
  /** Centre and size of each platform and obstacle. */
  walls: readonly (readonly [x: number, y: number, width: number, height: number])[];
}

/**
 * Levels of One Shot, in which dragging turns the guns of all fighters at the same time. Each level has one range of
 * angles, 14 to 30 degrees wide, in which all enemies are hit but the hero isn't. `npm run play -- --modes --only 35`
 * tests all angles, so run it after every change.
 */
export const oneShotDuelMaps: readonly OneShotDuelMap[] = [
  // There is one enemy and no wall.
  {
    player: [200, -540, 195, 1],
    enemies: [[-80, -540, 145, -1]],
    walls: [],
  },
  // The enemy stands higher up, but still has no cover.
  {
    player: [-160, -540, 240, 1],
    enemies: [[200, -360, 155, -1]],
    walls: [
      [240, -374, 210, 28],
      [180, 210, 40, 220],
    ],
  },
  // There are two enemies. The hero himself can only hit one of them.
  {
    player: [260, -540, 170, 1],
    enemies: [
      [60, -360, 250, 1],
      [-200, -540, 110, -1],
    ],
    walls: [[60, -374, 130, 28]],
  },
  // There are obstacles in the line of fire.
  {
    player: [60, -540, 235, 1],
    enemies: [
      [-200, -330, 130, 1],
      [260, -360, 170, -1],
    ],
    walls: [
      [-240, -344, 210, 28],
      [270, -374, 150, 28],
      [-120, 300, 220, 40],
      [100, 30, 220, 40],
    ],
  },
  // The hero can't hit any enemy, so the enemies have to shoot each other.
  {
    player: [-240, -540, 225, 1],
    enemies: [
      [-260, -270, 135, -1],
      [200, -360, 200, 1],
    ],
    walls: [
      [-270, -284, 150, 28],
      [240, -374, 210, 28],
      [40, 270, 220, 40],
      [-160, 120, 40, 220],
    ],
  },
  // A single bullet has to hit two enemies.
  {
    player: [280, -340, 135, 1],
    enemies: [
      [20, -300, 170, -1],
      [-240, -260, 230, -1],
    ],
    walls: [
      [287, -354, 115, 28],
      [20, -314, 100, 28],
      [-268, -274, 155, 28],
      [-180, 180, 40, 220],
    ],
  },
  // Each of the three enemies hits a different fighter.
  {
    player: [240, -540, 210, 1],
    enemies: [
      [20, -540, 60, 1],
      [-260, -240, 160, -1],
      [-60, -210, 215, 1],
    ],
    walls: [
      [-270, -254, 150, 28],
      [-60, -224, 130, 28],
      [-120, 240, 40, 220],
    ],
  },
  // All fighters stand on high platforms, in each other's line of fire.
  {
    player: [260, -120, 205, 1],
    enemies: [
      [-200, 270, 145, -1],
      [100, 270, 215, 1],
      [60, -90, 95, -1],
    ],
    walls: [
      [270, -134, 150, 28],
      [-240, 256, 210, 28],
      [100, 256, 130, 28],
      [60, -104, 130, 28],
      [60, -330, 40, 220],
      [-140, -390, 220, 40],
    ],
  },
  // A single bullet has to hit two enemies, and one of the enemies has to hit the third one.
  {
    player: [-260, -60, 115, 1],
    enemies: [
      [0, -210, 205, 1],
      [200, -270, 250, -1],
      [-240, -540, 95, -1],
    ],
    walls: [
      [-270, -74, 150, 28],
      [0, -224, 130, 28],
      [240, -284, 210, 28],
      [-20, 240, 40, 220],
      [140, -360, 220, 40],
    ],
  },
  // There are four enemies.
  {
    player: [-260, -540, 150, 1],
    enemies: [
      [180, 60, 205, -1],
      [40, -540, 235, -1],
      [-240, 90, 125, 1],
      [-40, -30, 175, 1],
    ],
    walls: [
      [230, 46, 230, 28],
      [-260, 76, 170, 28],
      [-40, -44, 130, 28],
      [100, 360, 220, 40],
    ],
  },
  // The hero stands among four enemies.
  {
    player: [0, -240, 160, 1],
    enemies: [
      [-220, 180, 125, -1],
      [200, -150, 205, 1],
      [-20, 90, 295, -1],
      [-220, -90, 30, 1],
    ],
    walls: [
      [0, -254, 130, 28],
      [-250, 166, 190, 28],
      [240, -164, 210, 28],
      [-20, 76, 130, 28],
      [-250, -104, 190, 28],
      [40, -420, 220, 40],
      [120, 150, 40, 220],
    ],
  },
  // A single bullet has to hit three enemies.
  {
    player: [-280, -420, 140, 1],
    enemies: [
      [-90, -400, 185, -1],
      [90, -370, 285, 1],
      [280, -350, 255, -1],
    ],
    walls: [
      [-288, -434, 115, 28],
      [-90, -414, 100, 28],
      [90, -384, 100, 28],
      [287, -364, 115, 28],
      [160, 240, 40, 220],
    ],
  },
];

/** Returns the path of a level's background, which shows the pirates' cove at one of four times of day. */
export const getCoveImagePath = (level: number): string => `img/map/cove${level % 4}`;
