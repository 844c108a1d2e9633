import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import { SkeletonAnimation } from '#kit';

export default (
  <node name="Effect_Bomb">
    <GameEffect />
    <SkeletonAnimation skeletonPath="bones/skill/fx_sdq_explosion1" />
  </node>
);
