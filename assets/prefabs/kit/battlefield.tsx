import { Mask, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { MCWall } from '#game/module/ModeChains/game/MCWall';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Picture } from './Picture';

/** Wider than any screen shows of a field. */
const WIDTH = 1500;

export interface BattlefieldProps {
  /** Picture of the dragons' ground. */
  ground: string;
  /** In places below the ground's far end. */
  children?: Children;
}

/** The dragons' own land, which ends above the hero; the chapter lays out how far it reaches. */
export const Battlefield = ({ ground, children }: BattlefieldProps) => (
  <node name="map">
    <node name="mask" size={[WIDTH, 2700]} anchor={[0.5, 1]}>
      <Mask />
      <Picture image={ground} size={[WIDTH, 3400]} anchor={[0.5, 1]} />
      {children}
    </node>
    <node name="bgam" size={[WIDTH, 96]}>
      <Picture image="img/map/flash" size={[WIDTH, 500]} active={false} />
      <node name="brink" size={[WIDTH, 96]}>
        <Sprite spriteFrame="img/map/brink" type={SpriteType.TILED} />
      </node>
    </node>
    <Picture name="bg12_3" image="img/lv/platform" size={[240, 96]} />
  </node>
);

/** Stops shots from below, but none of the dragons. */
export const Wall = ({ x, y }: { x: number; y: number }) => (
  <node name="wall" group="Wall" x={x} y={y} size={[320, 134]}>
    <Sprite spriteFrame="img/map/wall" />
    <FBoxCollider size={[300, 110]} />
    <MCWall />
  </node>
);
