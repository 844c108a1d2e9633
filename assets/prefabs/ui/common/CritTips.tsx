import { Caption } from '#kit';

/** The number of a critical hit; its leading "p" shows as a burst. */
export default (
  <node name="CritTips">
    <Caption name="tipsText" text="p0" fontSize={28} digits digitSet="crit_" />
  </node>
);
