import { Bullet_FollowTarget } from '#game/module/fight/Bullet/Bullet_FollowTarget';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11083" reach={[26, 80]}>
    <Bullet_FollowTarget />
  </Shot>
);
