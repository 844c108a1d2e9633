import { Caption } from '#kit';

/** The number that jumps out of a hit; it grows to three times this size on its way. */
export default (
  <node name="NumTips">
    <Caption name="tipsText" text="0" fontSize={24} digits digitSet="hit_" />
  </node>
);
