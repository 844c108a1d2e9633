import { Caption } from '#kit';

/** The damage number of a hit. It jumps up and grows to three times this size. */
export default (
  <node name="NumTips">
    <Caption name="tipsText" text="0" fontSize={24} useDigitImages digitImageSet="hit_" />
  </node>
);
