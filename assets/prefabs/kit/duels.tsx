import { Sprite, SpriteType, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { type MapObject, TileMap } from '#game/module/miniGames/TileMap';
import { PhysicsPolygonCollider } from '#physics';
import { getCoveImagePath, oneShotDuelMaps } from '../../tables/facts/guardMaps';
import { bouncyShotsMaps } from '../../tables/facts/reboundMaps';
import { ColoredProgressBar } from './goods';
import { Picture, SlicedPicture } from './Picture';

/** A rectangle, defined by its centre and its size. */
type WallRect = readonly [x: number, y: number, width: number, height: number];

/** Size of the map. The whole map is visible on every screen. */
const MAP_SIZE = [750, 1334] as const;
const FIGHTER_SIZE = 100;

/** Walls around the map. On wider or taller screens, `AREAS_OUTSIDE_WALLS` fills the space outside the walls. */
const BORDER_WALLS: WallRect[] = [
  [-372, 0, 54, 1190],
  [372, 0, 54, 1190],
  [0, 568, 798, 56],
  [0, -568, 798, 56],
];
const AREAS_OUTSIDE_WALLS: WallRect[] = [
  [-770, 0, 750, 2400],
  [770, 0, 750, 2400],
  [0, 890, 798, 600],
  [0, -890, 798, 600],
];

/** Creates a fighter whose feet are at the given position, relative to the middle of the map. */
export const createFighterSpawnPoint = (
  name: string,
  [x, y]: readonly [x: number, y: number],
  more?: Partial<MapObject>,
  [width, height]: readonly [number, number] = MAP_SIZE,
): MapObject => ({
  name,
  x: x + width / 2 - FIGHTER_SIZE / 2,
  y: y + height / 2 + FIGHTER_SIZE,
  width: FIGHTER_SIZE,
  height: FIGHTER_SIZE,
  ...more,
});

const getCorners = ([x, y, width, height]: WallRect) =>
  [
    [-1, -1],
    [1, -1],
    [1, 1],
    [-1, 1],
  ].map(([across, up]) => [x + (across * width) / 2, y + (up * height) / 2] as const);

/** For each place where duels are fought, the picture of the walls and the colour of the space outside them. */
const sceneryStyles = {
  tower: { wall: 'img/mini/wall_gilt', beyond: '#2b2d5e' },
  cove: { wall: 'img/mini/wall_beam', beyond: '#1d4f78' },
} as const;

interface DuelMapProps {
  /** Name of the node. It has to contain "map", because bullets recognise walls by this word. */
  name: string;
  spawnPoints: MapObject[];
  walls: readonly WallRect[];
  sceneryStyle: keyof typeof sceneryStyles;
  /** Path of the background picture. */
  backgroundImagePath: string;
}

/** Map of a duel, seen from the side and surrounded by walls. */
export function DuelMap({ name, spawnPoints, walls, sceneryStyle, backgroundImagePath }: DuelMapProps) {
  const { wall, beyond } = sceneryStyles[sceneryStyle];
  const wallPicture = ([x, y, width, height]: WallRect) => (
    <SlicedPicture image={wall} x={x} y={y} size={[width * 2, height * 2]} scale={0.5} />
  );
  return (
    <node name={name} group="Wall" size={MAP_SIZE}>
      <TileMap born={spawnPoints} />
      {[...BORDER_WALLS, ...walls].map((wall) => (
        <PhysicsPolygonCollider points={getCorners(wall)} friction={0} restitution={1} />
      ))}
      <Picture image={backgroundImagePath} size={[750, 1140]} />
      {walls.map(wallPicture)}
      {AREAS_OUTSIDE_WALLS.map(([x, y, width, height]) => (
        <Picture image="img/kit/white" color={beyond} x={x} y={y} size={[width, height]} />
      ))}
      {BORDER_WALLS.map(wallPicture)}
    </node>
  );
}

/** A One Shot level. Dragging turns the guns of all fighters. */
export function OneShotMap({ level }: { level: number }) {
  const { player, enemies, walls } = oneShotDuelMaps[level];
  const spawnPoints = [player, ...enemies].map(([x, y, startAngle, rotateDiretion], i) =>
    createFighterSpawnPoint(i === 0 ? 'player' : `enemy_${i}`, [x, y], { startAngle, rotateDiretion }),
  );
  return (
    <DuelMap
      name="map"
      spawnPoints={spawnPoints}
      walls={walls}
      sceneryStyle="cove"
      backgroundImagePath={getCoveImagePath(level)}
    />
  );
}

/** A level of Bouncy Shots, in which balls bounce off the walls. */
export function BouncyShotsMap({ level }: { level: number }) {
  const { playerPosition, opponentPosition, chest, walls } = bouncyShotsMaps[level];
  const spawnPoints = [
    createFighterSpawnPoint('player', playerPosition),
    createFighterSpawnPoint('monster', opponentPosition),
  ];
  if (chest) spawnPoints.push(createFighterSpawnPoint(`box${chest[0]}`, [chest[1], chest[2]]));
  return (
    <DuelMap
      name={`map${level + 1}`}
      spawnPoints={spawnPoints}
      walls={walls}
      sceneryStyle="tower"
      backgroundImagePath={`img/map/tower${level}`}
    />
  );
}

/** Faces and life bars of both fighters in a duel. The view has to be a `DuelHud`. */
export const DuelLifeBars = () => (
  <node name="lives" size={[520, 70]}>
    <Widget top={24} horizontalCenter={40} />
    <ScreenMatch />
    <Picture name="roleIcon0" size={[60, 60]} x={-230} />
    <ColoredProgressBar name="roleBar" fillColor="green" progress={1} size={[180, 32]} x={-105} />
    <ColoredProgressBar name="enemyBar" fillColor="red" progress={1} size={[180, 32]} x={105} />
    <Picture name="enemyIcon0" size={[60, 60]} x={230} />
  </node>
);

/**
 * The predicted path of a bullet. It starts at the lower end of the node, and its length is set while the player aims.
 */
export const AimLine = ({ image }: { image: string }) => (
  <node name="line" size={[16, 100]} anchor={[0.5, 0]} zIndex={-1} active={false}>
    <Sprite spriteFrame={image} type={SpriteType.TILED} />
  </node>
);
