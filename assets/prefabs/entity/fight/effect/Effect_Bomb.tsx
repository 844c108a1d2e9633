import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import { FightAnimation } from '#kit';

export default (
  <node name="Effect_Bomb">
    <GameEffect />
    <FightAnimation skeleton="bones/skill/fx_sdq_explosion1" />
  </node>
);
