import { Sprite } from '#engine';
import { Effect_Behit } from '#game/module/fight/entity/effects/Effect_Behit';

export default (
  <node name="Effect_Behit">
    <Effect_Behit />
    <Sprite spriteFrame="img/fx/bang" />
  </node>
);
