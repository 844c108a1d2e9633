import { Sprite } from '#engine';
import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';

export default (
  <node name="Effect_Herald">
    <GameEffect />
    <Sprite spriteFrame="img/fight/herald" />
  </node>
);
