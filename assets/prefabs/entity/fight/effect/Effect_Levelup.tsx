import { EffectSkeleton } from '#game/module/fight/entity/effects/EffectSkeleton';
import { FightSkeleton } from '#kit';

/** Effect around a hero who has levelled up. It ends together with its animation. */
export default (
  <node name="Effect_Levelup">
    <EffectSkeleton />
    <node name="around" y={70}>
      <FightSkeleton skeleton="bones/ui/fx_levelup" />
    </node>
  </node>
);
