import { ModeGuardingMonseter } from '#game/module/ModeGuardingMid/game/ModeGuardingMonseter';
import { Fighter } from '#kit';

export default (
  <Fighter name="ModeGuardingMonseter" group="Monsetr">
    <ModeGuardingMonseter />
  </Fighter>
);
