import { NormalTips } from '#game/module/alert/NormalTips';
import { PanelText, SlicedPicture } from '#kit';

/** A bubble that explains the element that the player has tapped. */
export default (
  <node name="AlertDesc">
    <NormalTips label="tipsText" />
    <SlicedPicture name="bg" image="img/kit/card" size={[300, 80]} />
    <PanelText name="tipsText" fontSize={24} size={[260, 40]} />
  </node>
);
