import { ThrowBullet } from '#game/module/fight/Bullet/ThrowBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_9997" reach={40}>
    <ThrowBullet isRotate={420} />
  </Shot>
);
