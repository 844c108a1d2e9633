import { Sprite } from '#engine';
import { Effect_Behead } from '#game/module/fight/entity/effects/Effect_Behead';

export default (
  <node name="Effect_Beheaded">
    <Effect_Behead />
    <Sprite spriteFrame="img/fight/executed" />
  </node>
);
