import { CircleBullet } from '#game/module/fight/Bullet/CircleBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11462" reach={30}>
    <CircleBullet />
  </Shot>
);
