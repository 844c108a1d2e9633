import { Bullet_Path } from '#game/module/fight/Bullet/Bullet_Path';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_69000" reach={60}>
    <Bullet_Path isRotate={200} />
  </Shot>
);
