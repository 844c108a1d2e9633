import { ArcBullet } from '#game/module/fight/Bullet/ArcBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11002" reach={30}>
    <ArcBullet />
  </Shot>
);
