import { Sprite, SpriteType, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { type MapObject, TileMap } from '#game/module/smallModes/TileMap';
import { PhysicsPolygonCollider } from '#physics';
import { coveOf, guardMaps } from '../../tables/facts/guardMaps';
import { reboundMaps } from '../../tables/facts/reboundMaps';
import { Bar } from './goods';
import { Picture, Sliced } from './Picture';

/** A rectangle by its middle. */
type Wall = readonly [x: number, y: number, width: number, height: number];

/** Every screen shows all of it. */
const MAP = [750, 1334] as const;
const FEET = 100;

/** What the field lies in: it goes on where screens are wider or taller. */
const FRAME: Wall[] = [
  [-372, 0, 54, 1190],
  [372, 0, 54, 1190],
  [0, 568, 798, 56],
  [0, -568, 798, 56],
];
const BEYOND: Wall[] = [
  [-770, 0, 750, 2000],
  [770, 0, 750, 2000],
  [0, 790, 798, 400],
  [0, -790, 798, 400],
];

/** Somebody whose feet are there, from the middle of the map. */
export const standing = (
  name: string,
  [x, y]: readonly [x: number, y: number],
  more?: Partial<MapObject>,
  [width, height]: readonly [number, number] = MAP,
): MapObject => ({
  name,
  x: x + width / 2 - FEET / 2,
  y: y + height / 2 + FEET,
  width: FEET,
  height: FEET,
  ...more,
});

const cornersOf = ([x, y, width, height]: Wall) =>
  [
    [-1, -1],
    [1, -1],
    [1, 1],
    [-1, 1],
  ].map(([across, up]) => [x + (across * width) / 2, y + (up * height) / 2] as const);

/** Where duels take place: what walls are made of there, and what lies beyond them. */
const places = {
  tower: { wall: 'img/mini/wall_gilt', beyond: '#2b2d5e' },
  cove: { wall: 'img/mini/wall_beam', beyond: '#1d4f78' },
} as const;

interface DuelMapProps {
  /** Contains "map": shots know walls by that. */
  name: string;
  born: MapObject[];
  walls: readonly Wall[];
  place: keyof typeof places;
  /** The picture behind it. */
  view: string;
}

/** A field between walls, seen from the side. */
export function DuelMap({ name, born, walls, place, view }: DuelMapProps) {
  const { wall, beyond } = places[place];
  const built = ([x, y, width, height]: Wall) => (
    <Sliced image={wall} x={x} y={y} size={[width * 2, height * 2]} scale={0.5} />
  );
  return (
    <node name={name} group="Wall" size={MAP}>
      <TileMap born={born} />
      {[...FRAME, ...walls].map((wall) => (
        <PhysicsPolygonCollider points={cornersOf(wall)} friction={0} restitution={1} />
      ))}
      <Picture image={view} size={[750, 1140]} />
      {walls.map(built)}
      {BEYOND.map(([x, y, width, height]) => (
        <Picture image="img/kit/white" color={beyond} x={x} y={y} size={[width, height]} />
      ))}
      {FRAME.map(built)}
    </node>
  );
}

/** A level in which one drag turns all guns. */
export function GuardMap({ level }: { level: number }) {
  const { player, enemies, walls } = guardMaps[level];
  const born = [player, ...enemies].map(([x, y, startAngle, rotateDiretion], i) =>
    standing(i === 0 ? 'player' : `enemy_${i}`, [x, y], { startAngle, rotateDiretion }),
  );
  return <DuelMap name="map" born={born} walls={walls} place="cove" view={coveOf(level)} />;
}

/** A level in which balls rebound. */
export function ReboundMap({ level }: { level: number }) {
  const { player, opponent, box, walls } = reboundMaps[level];
  const born = [standing('player', player), standing('monster', opponent)];
  if (box) born.push(standing(`box${box[0]}`, [box[1], box[2]]));
  return (
    <DuelMap
      name={`map${level + 1}`}
      born={born}
      walls={walls}
      place="tower"
      view={`img/map/tower${level}`}
    />
  );
}

/** Faces and lives of the two, for a `DuelHud`. */
export const DuelLives = () => (
  <node name="lives" size={[520, 70]}>
    <Widget top={24} horizontalCenter={40} />
    <ScreenMatch />
    <Picture name="roleIcon0" size={[60, 60]} x={-230} />
    <Bar name="roleBar" hue="green" progress={1} size={[180, 32]} x={-105} />
    <Bar name="enemyBar" hue="red" progress={1} size={[180, 32]} x={105} />
    <Picture name="enemyIcon0" size={[60, 60]} x={230} />
  </node>
);

/** Where a shot will fly, from its lower end up; code gives it its length. */
export const AimLine = ({ image }: { image: string }) => (
  <node name="line" size={[16, 100]} anchor={[0.5, 0]} zIndex={-1} active={false}>
    <Sprite spriteFrame={image} type={SpriteType.TILED} />
  </node>
);
