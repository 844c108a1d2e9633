import { EffectSkeleton } from '#game/module/fight/entity/effects/EffectSkeleton';
import { SkeletonAnimation } from '#kit';

/** An effect around a hero who has levelled up. It is removed when its animation finishes. */
export default (
  <node name="Effect_Levelup">
    <EffectSkeleton />
    <node name="around" y={70}>
      <SkeletonAnimation skeletonPath="bones/ui/fx_levelup" />
    </node>
  </node>
);
