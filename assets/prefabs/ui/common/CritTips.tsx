import { Caption } from '#kit';

/** The damage number of a critical hit. The "p" at the beginning is displayed as a starburst. */
export default (
  <node name="CritTips">
    <Caption name="tipsText" text="p0" fontSize={28} digits digitSet="crit_" />
  </node>
);
