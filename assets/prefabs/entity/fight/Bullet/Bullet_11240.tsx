import { Bullet_Laser } from '#game/module/fight/Bullet/Bullet_Laser';
import { Beam } from '#kit';

export default (
  <Beam name="Bullet_11240" image="img/bullet/321" width={70} colliderWidth={40}>
    <Bullet_Laser />
  </Beam>
);
