import { Picture } from '#kit';

export default (
  <node name="map">
    <Picture image="img/map/arena" size={[1100, 1100]} />
  </node>
);
