import { SizeMode, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';

interface ShotProps {
  name: string;
  /** What it touches: a circle's radius, or a box around the art. */
  reach: number | readonly [width: number, height: number];
  /** Its kind, and art beside the picture that its row brings. */
  children: Children;
}

/** A shot that flies, its art pointing up. */
export const Shot = ({ name, reach, children }: ShotProps) => (
  <node name={name} group="Bullet">
    {children}
    {typeof reach === 'number' ? <FCircleCollider radius={reach} /> : <FBoxCollider size={reach} />}
    <node name="art">
      <Sprite sizeMode={SizeMode.RAW} />
    </node>
  </node>
);

/** A shot whose row brings a figure. */
export const FigureShot = ({ name, reach, children }: ShotProps) => (
  <node name={name} group="Bullet">
    {children}
    {typeof reach === 'number' ? <FCircleCollider radius={reach} /> : <FBoxCollider size={reach} />}
    <node name="art">
      <GameSkeleton />
    </node>
  </node>
);

interface BeamProps {
  name: string;
  image: string;
  width: number;
  /** Width of what it touches. */
  reach: number;
  /** Before code stretches it. */
  height?: number;
  children: Children;
}

/** A ray from its origin upwards, as long as its node is high. */
export const Beam = ({ name, image, width, reach, height = 100, children }: BeamProps) => (
  <node name={name} group="Bullet" size={[width, height]} anchor={[0.5, 0]}>
    {children}
    <FBoxCollider size={[reach, height]} offset={[0, height / 2]} />
    <Sprite spriteFrame={image} type={SpriteType.SLICED} />
  </node>
);

/** What is seen for a moment where a shot ends. */
export const HitEffect = ({ name, figure }: { name: string; figure: string }) => (
  <node name={name} group="Game">
    <GameEffect />
    <GameSkeleton skeletonData={figure} defaultAnimation="animation" loop={false} isPlayerOnLoad />
  </node>
);
