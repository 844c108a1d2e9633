import { Sprite } from '#engine';
import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';

export default (
  <node name="Buff_1001">
    <GameEffect />
    <Sprite spriteFrame="img/fight/ice" />
  </node>
);
