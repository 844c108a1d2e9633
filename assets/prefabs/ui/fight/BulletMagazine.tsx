import { BulletMagazine } from '#game/module/fight/ui/BulletMagazine';
import { Picture, Row } from '#kit';

/** Number of bullets in the magazine, displayed above the hero's head. */
export default (
  <node name="BulletMagazine">
    <BulletMagazine content="content" pathList={['img/fight/img_bullet', 'img/fight/img_bulletempty']} />
    <Row name="content" gap={0} size={[24, 40]} y={24}>
      <Picture name="slot" size={[24, 40]} />
    </Row>
  </node>
);
