import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { FigureShot } from '#kit';

/** The same with a figure. */
export default (
  <FigureShot name="Bullet_11221" reach={[30, 80]}>
    <Bullet />
  </FigureShot>
);
