import { LaneGround } from '#kit';

export default (
  <node name="map">
    <node y={-850}>
      <LaneGround name="ground" groundImagePath="img/map/ground010" />
    </node>
  </node>
);
