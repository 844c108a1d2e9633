import { ModeGuardingPail } from '#game/module/ModeGuardingMid/game/ModeGuardingPail';
import { Caption, Fighter, Picture } from '#kit';

export default (
  <Fighter name="ModeGuardingPail" group="Monsetr">
    <ModeGuardingPail />
    <Picture name="img_icon" x={-34} y={150} size={[64, 64]} />
    <Picture name="img_bx" x={34} y={150} size={[64, 64]} />
    <Caption name="lb_desc" fontSize={24} y={105} size={[140, 32]} />
    <Caption name="lb_num" fontSize={40} outlineWidth={4} y={50} useDigitImages />
  </Fighter>
);
