import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Picture } from '#kit';

/** A huge sword. Its hilt is at the node's position. */
export default (
  <node name="Bullet_11300" group="Bullet">
    <BulletBase />
    <FBoxCollider size={[100, 380]} offset={[0, 230]} />
    <Picture name="art" image="img/bullet/331" y={200} />
  </node>
);
