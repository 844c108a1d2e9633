import { WavesBullet } from '#game/module/fight/Bullet/WavesBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_Waves" reach={[120, 50]}>
    <WavesBullet />
  </Shot>
);
