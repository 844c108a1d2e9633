import { RichText } from '#engine';
import { DialogBox } from '#game/module/alert/DialogBox';
import { PANEL_TEXT_COLOR, SlicedPicture } from '#kit';

/** A fighter's speech bubble, whose width adapts to the text. */
export default (
  <SlicedPicture name="DialogBox" image="img/kit/bubble" size={[160, 90]} anchor={[0.5, 0]}>
    <DialogBox rText="rText" />
    <node name="rText" color={PANEL_TEXT_COLOR} anchor={[0, 0.5]} y={52}>
      <RichText fontSize={26} />
    </node>
  </SlicedPicture>
);
