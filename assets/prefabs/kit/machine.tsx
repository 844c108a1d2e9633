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
import { Picture, SlicedPicture } from './Picture';

/** The area in which the monsters walk. In every level, it is below the machine. */
const MONSTER_AREA = { x: 400, y: -610, size: [200, 240] } as const;
const HERO_POSITION = [-300, -540] as const;
/**
 * Y coordinates of the lower and upper edges of the wall behind the machine. The wall fills even the tallest screens.
 */
const BACK_WALL_EDGES = { bottom: -262, top: 1101 };

interface MachineProps {
  name: string;
  groundImagePath: string;
  /** Colour of the wall behind the machine. */
  color: `#${string}`;
  /** An `MPUBMapSetting` component with the level's settings. */
  setting: Children;
  /** Gates of the level. They are drawn above the bullets, so that the numbers on the gates are always readable. */
  gates: Children;
  children?: Children;
}

/**
 * A level of Bullet Rain. A hand drops bullets into the machine at the top. The hero below the machine fires the
 * bullets that reach him.
 */
export const Machine = ({ name, groundImagePath, color, setting, gates, children }: MachineProps) => (
  <node name={name}>
    {setting}
    {/*
     * The ground also fills the screen while the camera is directed at the approaching enemies. The plants at its
     * sides are never visible.
     */}
    <node size={[2250, 2250]} scale={1.4}>
      <Sprite spriteFrame={groundImagePath} type={SpriteType.TILED} />
    </node>
    <Picture
      image="img/map/machine"
      color={color}
      size={[768, BACK_WALL_EDGES.top - BACK_WALL_EDGES.bottom]}
      y={(BACK_WALL_EDGES.top + BACK_WALL_EDGES.bottom) / 2}
    />
    <SlicedPicture image="img/mini/wall_wood" size={[800, 40]} y={BACK_WALL_EDGES.bottom} />
    <node name="monster_box" x={MONSTER_AREA.x} y={MONSTER_AREA.y} size={MONSTER_AREA.size} anchor={[0, 0]} />
    <node name="role_box" position={HERO_POSITION} />
    {/* Walls along both sides of the screen, which keep the bullets inside the machine. */}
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

/** A wall between two points. Bullets slide along it. */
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
      {/* The ends of the plank are round, so that no bullet can come to rest on them. */}
      {[-1, 1].map((end) => (
        <PhysicsCircleCollider
          radius={width / 2}
          offset={[end * (length / 2 - width / 4), 0]}
          friction={0}
          restitution={restitution}
        />
      ))}
      <SlicedPicture image={image} size={[length * 2, width * 2]} scale={0.5} />
      {children}
    </node>
  );
}

interface GateProps {
  bulletMultiplier: number;
  x: number;
  y: number;
  width?: number;
  /**
   * Height of the area in which the gate detects bullets. Fast bullets need a larger area. Otherwise, they could skip
   * it between two frames.
   */
  triggerAreaHeight?: number;
  /** Distance by which the gate moves to each side. */
  moveDistance?: number;
  /** Seconds that the gate needs to move from one side to the other. */
  seconds?: number;
  children?: Children;
}

/** Returns the path of a gate's picture. Gates with a higher multiplier have a warmer colour. */
const getGateImagePath = (multiplier: number): string =>
  multiplier >= 5
    ? 'img/ModeTideDefend/img_blb02'
    : multiplier >= 3
      ? 'img/mini/gate_orange'
      : 'img/mini/gate_gold';

/** Gates of at least this width are tall. Moving gates are always tall, so that the player notices them. */
const MIN_TALL_GATE_WIDTH = 180;
const GATE_SIZES = { low: { height: 108, fontSize: 38 }, tall: { height: 136, fontSize: 48 } };

/** A gate that multiplies every bullet or soldier that passes through it. */
export function Gate({
  bulletMultiplier,
  x,
  y,
  width = 110,
  triggerAreaHeight = 24,
  moveDistance = 0,
  seconds = 2,
  children,
}: GateProps) {
  const { height, fontSize } = GATE_SIZES[moveDistance > 0 || width >= MIN_TALL_GATE_WIDTH ? 'tall' : 'low'];
  return (
    <node name={String(bulletMultiplier)} group="Neutrality" x={x} y={y} size={[width, 44]}>
      <FBoxCollider size={[width, triggerAreaHeight]} />
      {moveDistance > 0 && <M31_MoveWall moveDis={moveDistance} moveTime={seconds} />}
      <node size={[width, 44]}>
        <SlicedPicture
          image={getGateImagePath(bulletMultiplier)}
          size={[width * 2 + 16, height]}
          scale={0.5}
        />
        <Caption text={`x${bulletMultiplier}`} fontSize={fontSize} outlineWidth={5} useDigitImages y={1} />
      </node>
      {children}
    </node>
  );
}

interface ChutesProps {
  /** Multiplier of the gate in each chute. */
  gateMultiplier: number;
  /** X coordinate of the middle of each chute. */
  columns: number[];
  y: number;
  width: number;
  triggerAreaHeight?: number;
}

/** Distance by which the walls of a chute extend above and below its gate. */
const CHUTE_WALL_OVERHANG = 36;
const CHUTE_WALL_WIDTH = 16;

/** Creates chutes side by side, each with walls and a gate. */
export function createChutes({ gateMultiplier, columns, y, width, triggerAreaHeight }: ChutesProps) {
  const walls = new Set(columns.flatMap((x) => [x - width / 2, x + width / 2]));
  return [
    ...[...walls].map((x) => (
      <Plank from={[x, y - CHUTE_WALL_OVERHANG]} to={[x, y + CHUTE_WALL_OVERHANG]} width={CHUTE_WALL_WIDTH} />
    )),
    ...columns.map((x) => (
      <Gate
        bulletMultiplier={gateMultiplier}
        x={x}
        y={y}
        width={width - CHUTE_WALL_WIDTH}
        triggerAreaHeight={triggerAreaHeight}
      />
    )),
  ];
}

interface SpringProps {
  x: number;
  y: number;
  angle?: number;
  power?: number;
  width?: number;
}

/** A spring that throws bullets up and to the left. */
export const Spring = ({ x, y, angle = 70, power = 700, width = 90 }: SpringProps) => (
  <node name="M31_SpringWall" group="Wall" x={x} y={y} size={[width, 60]}>
    <FBoxCollider size={[width, 30]} offset={[0, 14]} />
    <M31_SpringWall angle={angle} power={power} />
    <node size={[width, 60]}>
      <Sprite spriteFrame="img/mini/spring" sizeMode={SizeMode.CUSTOM} />
    </node>
  </node>
);

/** The area in which bullets land after a spring has thrown them. They pass through walls until they reach it. */
export const BulletLandingArea = ({
  x,
  y,
  size,
}: {
  x: number;
  y: number;
  size: readonly [number, number];
}) => (
  <node name="wall_spring_cancel" group="Wall" x={x} y={y} size={size}>
    <FBoxCollider size={size} />
  </node>
);

type PipeDirection = 'pipe_h_b' | 'pipe_h_t' | 'pipe_v_l' | 'pipe_v_r' | 'pipe_end';

interface PipeProps {
  /** Direction in which the pipe carries the bullets: down, up, left, right, or out into the cup. */
  flow: PipeDirection;
  x: number;
  y: number;
  size: readonly [number, number];
  image?: string;
}

/** A pipe section, which carries bullets along. */
export const Pipe = ({ flow, x, y, size, image }: PipeProps) => (
  <node name={flow} group="Wall" x={x} y={y} size={size}>
    <FBoxCollider size={size} />
    {image !== undefined && <Picture image={image} />}
  </node>
);

interface BulletSwallowingMouthProps {
  x: number;
  y: number;
  /** Number of bullets that the mouth swallows before it disappears. */
  requiredBulletCount: number;
  /** Id of the `MiniGameLv` row that defines the weapon below the mouth. By default, there is no weapon. */
  weaponTableRowId?: number;
}

/** A mouth that blocks the way. It disappears after it has swallowed enough bullets, and frees the weapon below it. */
export const BulletSwallowingMouth = ({
  x,
  y,
  requiredBulletCount,
  weaponTableRowId,
}: BulletSwallowingMouthProps) => {
  const Wall = weaponTableRowId === undefined ? MPUBEatWall : MPUBEatWallWeapon;
  return (
    <node name="mouth" x={x} y={y}>
      <Wall num={requiredBulletCount} myLabel="rest" />
      <node name="Eat" group="Neutrality" size={[130, 80]}>
        <FBoxCollider size={[120, 30]} offset={[0, 10]} />
        <Picture image="img/mini/mouth" />
        <Caption name="rest" fontSize={30} y={-6} useDigitImages />
      </node>
      {weaponTableRowId !== undefined && (
        <Picture name="weapon" group="Goods" size={[70, 70]} y={-80}>
          <MPUBWeapon miniGameLv={weaponTableRowId} />
          <RigidBody />
          <PhysicsCircleCollider radius={22} friction={0} />
          <FBoxCollider size={[60, 60]} />
        </Picture>
      )}
    </node>
  );
};

interface LockedChamberProps {
  x: number;
  y: number;
  /** Number of bullets needed to open the lock. */
  count: number;
  /** Size of the chamber above the floor, in which the bullets gather. */
  size?: readonly [width: number, height: number];
  /** Name of the level's root node. */
  level: string;
}

/** A chamber whose floor opens when enough bullets lie on it. */
export const LockedChamber = ({
  x,
  y,
  count,
  size: [width, height] = [116, 130],
  level,
}: LockedChamberProps) => (
  <node name="lock" x={x} y={y}>
    <M31_LockWall unlockCount={count} lockLabel="missing" rootNode={level} />
    <node name="checkNumBox" x={-width / 2} y={0} size={[width, height]} anchor={[0, 0]} />
    <Plank from={[-width / 2 - 12, -20]} to={[-width / 2 - 12, height]} image="img/mini/wall_steel" />
    <Plank from={[width / 2 + 12, -20]} to={[width / 2 + 12, height]} image="img/mini/wall_steel" />
    <Plank name="wall_b" from={[-width / 2, -14]} to={[width / 2, -14]} image="img/mini/wall_red" />
    <Picture name="weapon_bg" image="img/mini/chain_lock" scale={0.9} y={-34}>
      <Caption name="missing" fontSize={32} y={-14} useDigitImages />
    </Picture>
  </node>
);
