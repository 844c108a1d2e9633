import { MPUBRole } from '#game/module/ModePickUpBullets/game/MPUBRole';
import { Caption, Fighter } from '#kit';

export default (
  <Fighter name="role" group="Role">
    <MPUBRole />
    <Caption name="bulletNumLabel" text="100" fontSize={30} y={-26} useDigitImages />
  </Fighter>
);
