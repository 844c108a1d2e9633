import { Bullet_HitReflex } from '#game/module/fight/Bullet/Bullet_HitReflex';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_68000" reach={26}>
    <Bullet_HitReflex />
  </Shot>
);
