import { Caption } from '#kit';

/** The damage number of a critical hit. The digit pictures display the "p" at the beginning as a starburst. */
export default (
  <node name="CritTips">
    <Caption name="tipsText" text="p0" fontSize={28} useDigitImages digitImageSet="crit_" />
  </node>
);
