import { Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { M36_MoveWall } from '#game/module/ModeAllOutAttack/level/M36_MoveWall';
import { M36_portal_wall } from '#game/module/ModeAllOutAttack/level/M36_portal_wall';
import { M36_telescopic_wall } from '#game/module/ModeAllOutAttack/level/M36_telescopic_wall';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Caption } from './Caption';
import { Fence, FieldEdges } from './levels';
import { Picture, Sliced } from './Picture';

const BASE = 500;

interface FieldProps {
  name: string;
  ground: string;
  /** Its `MAOAMapSetting`. */
  setting: Children;
  /** Units pass below them: their numbers can always be read. */
  gates: Children;
  children?: Children;
}

/** Where two armies meet: the enemy's base above. */
export const ArmyField = ({ name, ground, setting, gates, children }: FieldProps) => (
  <node name={name}>
    {setting}
    <node size={[2250, 1800]}>
      <Sprite spriteFrame={ground} type={SpriteType.TILED} />
    </node>
    <FieldEdges />
    <Fence y={-600} />
    {children}
    <node name="entityTopNodes0">{gates}</node>
    <node name="monster_box" group="Wall" size={[200, 90]} y={BASE}>
      <FBoxCollider size={[200, 90]} />
      <Picture image="img/mini/fort_red" y={10} />
    </node>
  </node>
);

interface DeadWallProps {
  x: number;
  y: number;
  /** Soldiers that it takes. */
  count: number;
  width?: number;
  sweep?: number;
  seconds?: number;
}

/** Takes soldiers until it has had enough. */
export const DeadWall = ({ x, y, count, width = 160, sweep = 0, seconds = 2 }: DeadWallProps) => (
  <node name="M36_dead_wall" group="Wall" x={x} y={y} size={[width, 50]}>
    <FBoxCollider size={[width, 36]} />
    {sweep > 0 && <M36_MoveWall moveDis={sweep} moveTime={seconds} />}
    <node size={[width, 44]} y={16}>
      <Sprite spriteFrame="img/mini/spikes" type={SpriteType.TILED} />
    </node>
    <Sliced image="img/mini/wall_steel" size={[width, 40]} y={-8} />
    <Caption name="label_count" text={String(count)} fontSize={32} digits y={-8} size={[width, 40]} />
  </node>
);

interface DoorProps {
  x: number;
  y: number;
  width?: number;
  count: number;
  /** It opens to this side. */
  side: -1 | 1;
  /** Seconds for which it stays open, and shut. */
  open?: number;
  shut?: number;
}

/** A deadly door before something good. */
export const SlidingDoor = ({ x, y, width = 200, count, side, open = 3, shut = 1.5 }: DoorProps) => (
  <node name="door" x={x} y={y}>
    <M36_telescopic_wall
      moveFlag={side}
      moveTime={0.5}
      closeTime={open}
      openTime={shut}
      moveNode="M36_dead_wall"
    />
    <DeadWall x={0} y={0} count={count} width={width} />
  </node>
);

interface PortalProps {
  x: number;
  y: number;
  /** How far up soldiers come out. */
  reach: number;
  seconds?: number;
}

/** Takes soldiers out of the fight, and lets them out farther on. */
export const Portal = ({ x, y, reach, seconds = 1 }: PortalProps) => (
  <node name="M36_portal_wall" group="Wall" x={x} y={y} size={[120, 2 * reach]}>
    <FBoxCollider size={[120, 50]} />
    <M36_portal_wall timeOfTransmission={seconds} />
    <Picture image="img/mini/portal" />
    <Picture image="img/mini/portal" scale={0.6} opacity={130} y={reach} />
  </node>
);
