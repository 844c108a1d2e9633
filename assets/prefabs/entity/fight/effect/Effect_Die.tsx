import { Skeleton } from '#engine';
import { EntityDieEffect } from '#game/module/fight/entity/effects/EntityDieEffect';

export default (
  <node name="Effect_Die">
    <EntityDieEffect />
    <node name="art">
      <Skeleton skeletonData="bones/skill/fx_draw" defaultAnimation="animation" loop={false} />
    </node>
  </node>
);
