import { EffectSkeleton } from '#game/module/fight/entity/effects/EffectSkeleton';
import { Figure } from '#kit';

/** Ends with its animation. */
export default (
  <node name="Effect_Levelup">
    <EffectSkeleton />
    <Figure figure="bones/ui/fx_levelup" />
  </node>
);
