import { TouchBlocker, Widget } from '#engine';
import { BanClickView } from '#game/module/loading/BanClickView';
import { SCREEN_SIZE } from '#kit';

/** An invisible view that blocks all taps. */
export default (
  <node name="BanClickView" size={SCREEN_SIZE}>
    <BanClickView />
    <node name="blocker" size={SCREEN_SIZE} active={false}>
      <TouchBlocker />
      <Widget left={0} right={0} top={0} bottom={0} />
    </node>
  </node>
);
