import { WavesBullet } from '#game/module/fight/Bullet/WavesBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_Waves" colliderSize={[120, 50]}>
    <WavesBullet />
  </BulletNode>
);
