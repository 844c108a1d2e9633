import { Battlefield, BulletWall } from '#kit';

export default (
  <Battlefield groundImage="img/map/ground07">
    <BulletWall x={-215} y={-2260} />
  </Battlefield>
);
