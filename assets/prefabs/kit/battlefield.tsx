import { Mask, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { MCWall } from '#game/module/ModeChains/game/MCWall';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Picture } from './Picture';

/** Width of the ground, which is enough for even the widest screens. */
const GROUND_WIDTH = 1500;

export interface BattlefieldProps {
  groundImagePath: string;
  /** Objects on the ground. Their positions are relative to the upper edge of the ground. */
  children?: Children;
}

/** The ground on which the dragons crawl. It ends above the hero, at a position that depends on the chapter. */
export const Battlefield = ({ groundImagePath, children }: BattlefieldProps) => (
  <node name="map">
    <node name="mask" size={[GROUND_WIDTH, 2700]} anchor={[0.5, 1]}>
      <Mask />
      <Picture image={groundImagePath} size={[GROUND_WIDTH, 3400]} anchor={[0.5, 1]} />
      {children}
    </node>
    <node name="bgam" size={[GROUND_WIDTH, 96]}>
      <Picture image="img/map/flash" size={[GROUND_WIDTH, 500]} active={false} />
      <node name="brink" size={[GROUND_WIDTH, 96]}>
        <Sprite spriteFrame="img/map/brink" type={SpriteType.TILED} />
      </node>
    </node>
    <Picture name="bg12_3" image="img/lv/platform" size={[240, 96]} />
  </node>
);

/** A wall that stops the hero's bullets, but not the dragons. */
export const BulletBlockingWall = ({ x, y }: { x: number; y: number }) => (
  <node name="wall" group="Wall" x={x} y={y} size={[320, 134]}>
    <Sprite spriteFrame="img/map/wall" />
    <FBoxCollider size={[300, 110]} />
    <MCWall />
  </node>
);
