import { EffectSkeleton } from '#game/module/fight/entity/effects/EffectSkeleton';
import { Figure } from '#kit';

/** Around a hero who has risen a level; ends with its animation. */
export default (
  <node name="Effect_Levelup">
    <EffectSkeleton />
    <node name="around" y={70}>
      <Figure figure="bones/ui/fx_levelup" />
    </node>
  </node>
);
