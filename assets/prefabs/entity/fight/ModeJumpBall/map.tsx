import { Sprite, SpriteType } from '#engine';
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { FieldSideShadows } from '#kit';

export default (
  <node name="map">
    <node name="ground" size={[2250, 1700]}>
      <Sprite spriteFrame="img/map/ground010" type={SpriteType.TILED} />
      <CoverScreen />
    </node>
    <FieldSideShadows />
  </node>
);
