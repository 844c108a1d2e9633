import { Bullet_Arrow } from '#game/module/fight/Bullet/Bullet_Arrow';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_40000" reach={[20, 70]}>
    <Bullet_Arrow />
  </Shot>
);
