import { Battlefield, BulletWall } from '#kit';

export default (
  <Battlefield groundImage="img/map/ground08">
    <BulletWall x={-190} y={-1220} />
    <BulletWall x={190} y={-1580} />
    <BulletWall x={-190} y={-1940} />
  </Battlefield>
);
