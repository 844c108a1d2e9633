import { BlockInput, Widget } from '#engine';
import { BanClickView } from '#game/module/loading/BanClickView';
import { SCREEN } from '#kit';

/** Nothing to see: it only keeps taps away. */
export default (
  <node name="BanClickView" size={SCREEN}>
    <BanClickView />
    <node name="blocker" size={SCREEN} active={false}>
      <BlockInput />
      <Widget left={0} right={0} top={0} bottom={0} />
    </node>
  </node>
);
