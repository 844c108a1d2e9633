import { NormalTips } from '#game/module/alert/NormalTips';
import { Note, Sliced } from '#kit';

/** A bubble that explains what was touched. */
export default (
  <node name="AlertDesc">
    <NormalTips label="tipsText" />
    <Sliced name="bg" image="img/kit/card" size={[300, 80]} />
    <Note name="tipsText" fontSize={24} size={[260, 40]} />
  </node>
);
