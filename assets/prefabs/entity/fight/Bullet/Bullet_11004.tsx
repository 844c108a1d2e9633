import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { FigureShot } from '#kit';

/** Fire and the like, which stay for a while where they fell. */
export default (
  <FigureShot name="Bullet_11004" reach={90}>
    <BulletBase isBanRotate />
  </FigureShot>
);
