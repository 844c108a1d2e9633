import { JoyStickTouch } from '#game/component/UI/JoyStickTouch';
import { Picture, SCREEN_SIZE } from '#kit';

/** The joystick, which appears under the player's first finger and steers the hero. */
export default (
  <node name="JoyStickTouch" size={SCREEN_SIZE}>
    <JoyStickTouch />
    <Picture name="joyStickBg" image="img/kit/stick_base" opacity={0}>
      <Picture name="direction" image="img/kit/stick_knob" />
    </Picture>
  </node>
);
