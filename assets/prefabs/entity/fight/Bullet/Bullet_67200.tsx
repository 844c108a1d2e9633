import { Bullet_LigaturePonit } from '#game/module/fight/Bullet/Bullet_LigaturePonit';
import { Beam } from '#kit';

/** The boss dragon's ray. */
export default (
  <Beam name="Bullet_67200" image="img/bullet/dragonray" width={124} colliderWidth={80}>
    <Bullet_LigaturePonit />
  </Beam>
);
