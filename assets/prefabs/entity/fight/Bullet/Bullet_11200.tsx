import { ReflexBullet } from '#game/module/fight/Bullet/ReflexBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11200" reach={[52, 60]}>
    <ReflexBullet />
  </Shot>
);
