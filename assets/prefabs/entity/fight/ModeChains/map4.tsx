import { Battlefield, BulletWall } from '#kit';

export default (
  <Battlefield groundImage="img/map/ground08">
    <BulletWall x={0} y={-1200} />
    <BulletWall x={0} y={-1480} />
  </Battlefield>
);
