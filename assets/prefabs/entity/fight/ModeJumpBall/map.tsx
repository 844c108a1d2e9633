import { LaneGround } from '#kit';

export default (
  <node name="map">
    <node y={-850}>
      <LaneGround name="ground" ground="img/map/ground04" />
    </node>
  </node>
);
