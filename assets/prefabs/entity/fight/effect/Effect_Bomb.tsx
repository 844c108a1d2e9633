import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import { FightSkeleton } from '#kit';

export default (
  <node name="Effect_Bomb">
    <GameEffect />
    <FightSkeleton skeleton="bones/skill/fx_sdq_explosion1" />
  </node>
);
