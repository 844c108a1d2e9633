import { Bullet_HookLockArrow } from '#game/module/fight/Bullet/Bullet_HookLockArrow';
import { Beam } from '#kit';

export default (
  <Beam name="Bullet_7200" image="img/bullet/chain" width={46} colliderWidth={19}>
    <Bullet_HookLockArrow />
  </Beam>
);
