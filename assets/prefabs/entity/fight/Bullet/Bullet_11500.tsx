import { GameSkeleton } from '#game/component/GameSkeleton';
import { LaserRadiationBullet } from '#game/module/fight/Bullet/LaserRadiationBullet';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';

/** A beam of light that its owner sweeps over the battlefield. */
export default (
  <node name="Bullet_11500" group="Bullet">
    <LaserRadiationBullet />
    <FBoxCollider size={[70, 1600]} offset={[0, 800]} />
    <node name="art">
      <GameSkeleton skeletonData="bones/skill/fx_ray" />
    </node>
  </node>
);
