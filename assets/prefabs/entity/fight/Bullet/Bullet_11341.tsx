import { TornadoBullet } from '#game/module/fight/Bullet/TornadoBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11341" reach={60}>
    <TornadoBullet />
  </Shot>
);
