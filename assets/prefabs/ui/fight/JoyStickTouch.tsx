import { JoyStickTouch } from '#game/component/UI/JoyStickTouch';
import { Picture, SCREEN } from '#kit';

/** Shows under the first finger and steers the hero. */
export default (
  <node name="JoyStickTouch" size={SCREEN}>
    <JoyStickTouch />
    <Picture name="joyStickBg" image="img/kit/stick_base" opacity={0}>
      <Picture name="direction" image="img/kit/stick_knob" />
    </Picture>
  </node>
);
