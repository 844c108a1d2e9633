import { SizeMode, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';

interface BulletProps {
  name: string;
  /** Size of the collider. A number is the radius of a circle, and a pair of numbers the size of a box. */
  colliderSize: number | readonly [width: number, height: number];
  /** The component that defines the behaviour of the bullet, and additional pictures if necessary. */
  children: Children;
}

/** A flying bullet. The table row of the bullet defines the picture, which has to point up. */
export const BulletNode = ({ name, colliderSize, children }: BulletProps) => (
  <node name={name} group="Bullet">
    {children}
    {typeof colliderSize === 'number' ? (
      <FCircleCollider radius={colliderSize} />
    ) : (
      <FBoxCollider size={colliderSize} />
    )}
    <node name="art">
      <Sprite sizeMode={SizeMode.RAW} />
    </node>
  </node>
);

/** A flying bullet that displays a skeleton instead of a picture. */
export const AnimatedBulletNode = ({ name, colliderSize, children }: BulletProps) => (
  <node name={name} group="Bullet">
    {children}
    {typeof colliderSize === 'number' ? (
      <FCircleCollider radius={colliderSize} />
    ) : (
      <FBoxCollider size={colliderSize} />
    )}
    <node name="art">
      <GameSkeleton />
    </node>
  </node>
);

interface BeamProps {
  name: string;
  image: string;
  width: number;
  colliderWidth: number;
  /** Initial length of the beam. It changes during the fight. */
  height?: number;
  children: Children;
}

/** A beam that extends upwards from its origin. The height of the node is the length of the beam. */
export const Beam = ({ name, image, width, colliderWidth, height = 100, children }: BeamProps) => (
  <node name={name} group="Bullet" size={[width, height]} anchor={[0.5, 0]}>
    {children}
    <FBoxCollider size={[colliderWidth, height]} offset={[0, height / 2]} />
    <Sprite spriteFrame={image} type={SpriteType.SLICED} />
  </node>
);

/** An effect that is displayed briefly where a bullet hits something. */
export const HitEffect = ({ name, skeleton }: { name: string; skeleton: string }) => (
  <node name={name} group="Game">
    <GameEffect />
    <GameSkeleton skeletonData={skeleton} defaultAnimation="animation" loop={false} isPlayerOnLoad />
  </node>
);
