import { Sprite } from '#engine';
import { GameEffect } from '#game/module/fight/entity/effects/GameEffect';

export default (
  <node name="Effect_BossShow">
    <GameEffect />
    <Sprite spriteFrame="img/fight/warning" />
  </node>
);
