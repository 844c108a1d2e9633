import { Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { M36_MoveWall } from '#game/module/ModeAllOutAttack/level/M36_MoveWall';
import { M36_portal_wall } from '#game/module/ModeAllOutAttack/level/M36_portal_wall';
import { M36_telescopic_wall } from '#game/module/ModeAllOutAttack/level/M36_telescopic_wall';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Caption } from './Caption';
import { Fence, FieldSideShadows } from './levels';
import { Picture, SlicedPicture } from './Picture';

const ENEMY_CASTLE_Y = 500;

interface ArmyBattlefieldProps {
  name: string;
  groundImagePath: string;
  /** A `MAOAMapSetting` component with the level's settings. */
  setting: Children;
  /** Gates of the level. They are drawn above the soldiers, so that the numbers on the gates are always readable. */
  gates: Children;
  children?: Children;
}

/** The battlefield of All Out Attack, with the enemy's base at the top. */
export const ArmyBattlefield = ({
  name,
  groundImagePath,
  setting,
  gates,
  children,
}: ArmyBattlefieldProps) => (
  <node name={name}>
    {setting}
    <node size={[2250, 1800]}>
      <Sprite spriteFrame={groundImagePath} type={SpriteType.TILED} />
      <CoverScreen />
    </node>
    <FieldSideShadows />
    <Fence y={-600} />
    {children}
    <node name="entityTopNodes0">{gates}</node>
    <node name="monster_box" group="Wall" size={[200, 90]} y={ENEMY_CASTLE_Y}>
      <FBoxCollider size={[200, 90]} />
      <Picture image="img/mini/fort_red" y={10} />
    </node>
  </node>
);

interface SoldierEatingWallProps {
  x: number;
  y: number;
  /** Number of soldiers that the wall swallows before it disappears. */
  count: number;
  width?: number;
  moveDistance?: number;
  seconds?: number;
}

/** A wall that swallows soldiers and disappears after it has swallowed `count` of them. */
export const SoldierSwallowingWall = ({
  x,
  y,
  count,
  width = 160,
  moveDistance = 0,
  seconds = 2,
}: SoldierEatingWallProps) => (
  <node name="M36_dead_wall" group="Wall" x={x} y={y} size={[width, 50]}>
    <FBoxCollider size={[width, 36]} />
    {moveDistance > 0 && <M36_MoveWall moveDis={moveDistance} moveTime={seconds} />}
    <node size={[width, 44]} y={16}>
      <Sprite spriteFrame="img/mini/spikes" type={SpriteType.TILED} />
    </node>
    <SlicedPicture image="img/mini/wall_steel" size={[width, 40]} y={-8} />
    <Caption name="label_count" text={String(count)} fontSize={32} useDigitImages y={-8} size={[width, 40]} />
  </node>
);

interface SlidingDoorProps {
  x: number;
  y: number;
  width?: number;
  count: number;
  /** Direction in which the door opens: -1 = left, 1 = right. */
  openingDirection: -1 | 1;
  openSeconds?: number;
  closedSeconds?: number;
}

/** A door that opens and closes regularly. While it is closed, it swallows the soldiers that run into it. */
export const SlidingDoor = ({
  x,
  y,
  width = 200,
  count,
  openingDirection,
  openSeconds = 3,
  closedSeconds = 1.5,
}: SlidingDoorProps) => (
  <node name="door" x={x} y={y}>
    <M36_telescopic_wall
      moveFlag={openingDirection}
      moveTime={0.5}
      closeTime={openSeconds}
      openTime={closedSeconds}
      moveNode="M36_dead_wall"
    />
    <SoldierSwallowingWall x={0} y={0} count={count} width={width} />
  </node>
);

interface PortalProps {
  x: number;
  y: number;
  /** Distance from the portal to the exit above it, where the soldiers reappear. */
  distanceToExit: number;
  seconds?: number;
}

/** A portal that teleports soldiers further up the field. */
export const Portal = ({ x, y, distanceToExit, seconds = 1 }: PortalProps) => (
  <node name="M36_portal_wall" group="Wall" x={x} y={y} size={[120, 2 * distanceToExit]}>
    <FBoxCollider size={[120, 50]} />
    <M36_portal_wall timeOfTransmission={seconds} />
    <Picture image="img/mini/portal" />
    <Picture image="img/mini/portal" scale={0.6} opacity={130} y={distanceToExit} />
  </node>
);
