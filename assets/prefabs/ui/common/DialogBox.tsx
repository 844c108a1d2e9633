import { RichText } from '#engine';
import { DialogBox } from '#game/module/alert/DialogBox';
import { BROWN, Sliced } from '#kit';

/** What a fighter says; as wide as its words. */
export default (
  <Sliced name="DialogBox" image="img/kit/bubble" size={[160, 90]} anchor={[0.5, 0]}>
    <DialogBox rText="rText" />
    <node name="rText" color={BROWN} anchor={[0, 0.5]} y={52}>
      <RichText fontSize={26} />
    </node>
  </Sliced>
);
