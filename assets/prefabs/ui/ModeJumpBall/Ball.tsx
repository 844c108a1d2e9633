import { Skeleton } from '#engine';

export default (
  <node name="Ball" size={[60, 60]}>
    <node name="figure" scale={1.25}>
      <Skeleton />
    </node>
  </node>
);
