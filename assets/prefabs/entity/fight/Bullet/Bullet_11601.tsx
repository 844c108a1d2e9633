import { Bullet_Ligature } from '#game/module/fight/Bullet/Bullet_Ligature';
import { Beam } from '#kit';

export default (
  <Beam name="Bullet_11601" image="img/bullet/link" width={56} colliderWidth={30}>
    <Bullet_Ligature />
  </Beam>
);
