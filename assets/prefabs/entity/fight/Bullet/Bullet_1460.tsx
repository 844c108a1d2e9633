import { SkeletonBullet } from '#game/module/fight/Bullet/SkeletonBullet';
import { FigureShot } from '#kit';

/** Blasts and strikes: over when their figure has played. */
export default (
  <FigureShot name="Bullet_1460" reach={100}>
    <SkeletonBullet isBanRotate />
  </FigureShot>
);
