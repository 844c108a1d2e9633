import { GameSkeleton } from '#game/component/GameSkeleton';
import { ContinuousBullet } from '#game/module/fight/Bullet/ContinuousBullet';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';

/** Energy that gathers around the hero. */
export default (
  <node name="Bullet_30020" group="Bullet">
    <ContinuousBullet />
    <FCircleCollider radius={70} />
    <node name="art">
      <GameSkeleton skeletonData="bones/skill/fx_ready" defaultAnimation="ready1" />
    </node>
  </node>
);
