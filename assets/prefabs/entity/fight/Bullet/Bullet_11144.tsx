import { Bullet_RandomMove } from '#game/module/fight/Bullet/Bullet_RandomMove';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11144" reach={40}>
    <Bullet_RandomMove />
  </Shot>
);
