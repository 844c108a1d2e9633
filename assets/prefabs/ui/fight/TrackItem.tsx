import { TrackItem } from '#game/module/fight/ui/TrackItem';
import { Caption, Picture } from '#kit';

/** A round marker for a target outside the screen. The arrow rotates around the marker. */
export default (
  <node name="TrackItem" size={[88, 88]}>
    <TrackItem label="label" icon="icon" bg="bg" arrow="arrow" />
    <Picture name="arrow" image="img/fight/icon/mokw_bg_frame_goldarrow" anchor={[0.5, -0.8]} />
    <Picture name="bg" image="img/fight/icon/mokw_bg_frame_2" />
    <Picture name="icon" size={[54, 54]} />
    <Caption name="label" text="0m" fontSize={26} y={-38} />
  </node>
);
