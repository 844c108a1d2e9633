import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import { Figure } from '#kit';

export default (
  <node name="Effect_Bomb">
    <GameEffect />
    <Figure figure="bones/skill/fx_sdq_explosion1" />
  </node>
);
