import { SizeMode, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { M31_LockWall } from '#game/module/ModePickUpBullets/level/M31_LockWall';
import { M31_MoveWall } from '#game/module/ModePickUpBullets/level/M31_MoveWall';
import { M31_SpringWall } from '#game/module/ModePickUpBullets/level/M31_SpringWall';
import { MPUBEatWall } from '#game/module/ModePickUpBullets/level/MPUBEatWall';
import { MPUBEatWallWeapon } from '#game/module/ModePickUpBullets/level/MPUBEatWallWeapon';
import { MPUBWeapon } from '#game/module/ModePickUpBullets/level/MPUBWeapon';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { PhysicsBoxCollider, PhysicsCircleCollider, RigidBody } from '#physics';
import { Caption } from './Caption';
import { Picture, Sliced } from './Picture';

/** Where the monsters walk, below every machine. */
const LANES = { x: 400, y: -610, size: [200, 240] } as const;
const HERO = [-300, -540] as const;
/** The board that the machine hangs on, for the tallest screens, too. */
const BOARD = { bottom: -262, top: 901 };

interface MachineProps {
  name: string;
  ground: string;
  /** Of the wall that the machine hangs on. */
  colour: `#${string}`;
  /** Its `MPUBMapSetting`. */
  setting: Children;
  /** Pieces pass below them: their numbers can always be read. */
  gates: Children;
  children?: Children;
}

/** A level of the game with the machine: the machine above, the field of the hero and the monsters below. */
export const Machine = ({ name, ground, colour, setting, gates, children }: MachineProps) => (
  <node name={name}>
    {setting}
    {/* As far as the camera looks for who is coming; what grows along its sides stands beside the screen. */}
    <node size={[2250, 2250]} scale={1.4}>
      <Sprite spriteFrame={ground} type={SpriteType.TILED} />
    </node>
    <Picture
      image="img/map/machine"
      color={colour}
      size={[768, BOARD.top - BOARD.bottom]}
      y={(BOARD.top + BOARD.bottom) / 2}
    />
    <Sliced image="img/mini/wall_wood" size={[800, 40]} y={BOARD.bottom} />
    <node name="monster_box" x={LANES.x} y={LANES.y} size={LANES.size} anchor={[0, 0]} />
    <node name="role_box" position={HERO} />
    {/* Nothing leaves the machine beside the screen. */}
    <Plank from={[-385, -262]} to={[-385, 1200]} />
    <Plank from={[385, -262]} to={[385, 1200]} />
    {children}
    <node name="bulletsTopNodes0">{gates}</node>
  </node>
);

type Point = readonly [x: number, y: number];

interface PlankProps {
  from: Point;
  to: Point;
  name?: string;
  image?: string;
  width?: number;
  restitution?: number;
  children?: Children;
}

/** A wall from one point to another: pieces slide along it. */
export function Plank({
  from: [x1, y1],
  to: [x2, y2],
  name = 'wall',
  image = 'img/mini/wall_wood',
  width = 24,
  restitution = 0.1,
  children,
}: PlankProps) {
  const length = Math.hypot(x2 - x1, y2 - y1) + width;
  return (
    <node
      name={name}
      group="Wall"
      x={(x1 + x2) / 2}
      y={(y1 + y2) / 2}
      angle={(Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI}
      size={[length, width]}
    >
      <PhysicsBoxCollider size={[length, width]} friction={0} restitution={restitution} />
      {/* Round ends: no piece comes to rest on them. */}
      {[-1, 1].map((end) => (
        <PhysicsCircleCollider
          radius={width / 2}
          offset={[end * (length / 2 - width / 4), 0]}
          friction={0}
          restitution={restitution}
        />
      ))}
      <Sliced image={image} size={[length * 2, width * 2]} scale={0.5} />
      {children}
    </node>
  );
}

interface GateProps {
  factor: number;
  x: number;
  y: number;
  width?: number;
  /** Of what a piece has to touch: the faster it comes, the more, or it flies past between two frames. */
  depth?: number;
  /** It sweeps so far to both sides … */
  sweep?: number;
  /** … in so many seconds from end to end. */
  seconds?: number;
  children?: Children;
}

/** The more a gate gives, the warmer its colour. */
const hueOf = (factor: number): string =>
  factor >= 5 ? 'img/ModeTideDefend/img_blb02' : factor >= 3 ? 'img/mini/gate_orange' : 'img/mini/gate_gold';

/** One this wide has room to be tall. One that moves has it, too: it is the one to follow. */
const WIDE = 180;
const SIZES = { low: { height: 108, fontSize: 38 }, tall: { height: 136, fontSize: 48 } };

/** Makes as many of each piece, or unit. */
export function Gate({ factor, x, y, width = 110, depth = 24, sweep = 0, seconds = 2, children }: GateProps) {
  const { height, fontSize } = SIZES[sweep > 0 || width >= WIDE ? 'tall' : 'low'];
  return (
    <node name={String(factor)} group="Neutrality" x={x} y={y} size={[width, 44]}>
      <FBoxCollider size={[width, depth]} />
      {sweep > 0 && <M31_MoveWall moveDis={sweep} moveTime={seconds} />}
      <node size={[width, 44]}>
        <Sliced image={hueOf(factor)} size={[width * 2 + 16, height]} scale={0.5} />
        <Caption text={`x${factor}`} fontSize={fontSize} outline={5} digits y={1} />
      </node>
      {children}
    </node>
  );
}

interface ChutesProps {
  /** Of the gate in each. */
  factor: number;
  /** Their middles, and the height of their gates. */
  columns: number[];
  y: number;
  width: number;
  depth?: number;
}

/** How far a chute's walls go beyond its gate, and how thick they are. */
const BRIM = 36;
const DIVIDER = 16;

/** Chutes side by side, each with a gate. */
export function chutes({ factor, columns, y, width, depth }: ChutesProps) {
  const walls = new Set(columns.flatMap((x) => [x - width / 2, x + width / 2]));
  return [
    ...[...walls].map((x) => <Plank from={[x, y - BRIM]} to={[x, y + BRIM]} width={DIVIDER} />),
    ...columns.map((x) => <Gate factor={factor} x={x} y={y} width={width - DIVIDER} depth={depth} />),
  ];
}

interface SpringProps {
  x: number;
  y: number;
  angle?: number;
  power?: number;
  width?: number;
}

/** Throws pieces up and to the left. */
export const Spring = ({ x, y, angle = 70, power = 700, width = 90 }: SpringProps) => (
  <node name="M31_SpringWall" group="Wall" x={x} y={y} size={[width, 60]}>
    <FBoxCollider size={[width, 30]} offset={[0, 14]} />
    <M31_SpringWall angle={angle} power={power} />
    <node size={[width, 60]}>
      <Sprite spriteFrame="img/mini/spring" sizeMode={SizeMode.CUSTOM} />
    </node>
  </node>
);

/** Where a thrown piece meets walls again. */
export const Landing = ({ x, y, size }: { x: number; y: number; size: readonly [number, number] }) => (
  <node name="wall_spring_cancel" group="Wall" x={x} y={y} size={size}>
    <FBoxCollider size={size} />
  </node>
);

type Flow = 'pipe_h_b' | 'pipe_h_t' | 'pipe_v_l' | 'pipe_v_r' | 'pipe_end';

interface PipeProps {
  /** Where it sends pieces: down, up, left, right, or out into the cup. */
  flow: Flow;
  x: number;
  y: number;
  size: readonly [number, number];
  image?: string;
}

/** A place that takes pieces along. */
export const Pipe = ({ flow, x, y, size, image }: PipeProps) => (
  <node name={flow} group="Wall" x={x} y={y} size={size}>
    <FBoxCollider size={size} />
    {image !== undefined && <Picture image={image} />}
  </node>
);

interface MouthProps {
  x: number;
  y: number;
  /** Pieces that it swallows. */
  num: number;
  /** The level whose weapon it holds. */
  weaponOf?: number;
}

/** Swallows pieces until it has had enough: then the way is free, and so is the weapon below it. */
export const Mouth = ({ x, y, num, weaponOf }: MouthProps) => {
  const Wall = weaponOf === undefined ? MPUBEatWall : MPUBEatWallWeapon;
  return (
    <node name="mouth" x={x} y={y}>
      <Wall num={num} myLabel="rest" />
      <node name="Eat" group="Neutrality" size={[130, 80]}>
        <FBoxCollider size={[120, 30]} offset={[0, 10]} />
        <Picture image="img/mini/mouth" />
        <Caption name="rest" fontSize={30} y={-6} digits />
      </node>
      {weaponOf !== undefined && (
        <Picture name="weapon" group="Goods" size={[70, 70]} y={-80}>
          <MPUBWeapon miniGameLv={weaponOf} />
          <RigidBody />
          <PhysicsCircleCollider radius={22} friction={0} />
          <FBoxCollider size={[60, 60]} />
        </Picture>
      )}
    </node>
  );
};

interface LockProps {
  x: number;
  y: number;
  /** Pieces that open it. */
  count: number;
  /** Of the room in which they gather, above its floor. */
  size?: readonly [width: number, height: number];
  /** Name of the level's root. */
  level: string;
}

/** A room whose floor gives way when enough pieces lie in it. */
export const Lock = ({ x, y, count, size: [width, height] = [116, 130], level }: LockProps) => (
  <node name="lock" x={x} y={y}>
    <M31_LockWall unlockCount={count} lockLabel="missing" rootNode={level} />
    <node name="checkNumBox" x={-width / 2} y={0} size={[width, height]} anchor={[0, 0]} />
    <Plank from={[-width / 2 - 12, -20]} to={[-width / 2 - 12, height]} image="img/mini/wall_steel" />
    <Plank from={[width / 2 + 12, -20]} to={[width / 2 + 12, height]} image="img/mini/wall_steel" />
    <Plank name="wall_b" from={[-width / 2, -14]} to={[width / 2, -14]} image="img/mini/wall_red" />
    <Picture name="weapon_bg" image="img/mini/chain_lock" scale={0.9} y={-34}>
      <Caption name="missing" fontSize={32} y={-14} digits />
    </Picture>
  </node>
);
