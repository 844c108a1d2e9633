import { Battlefield, BulletWall } from '#kit';

export default (
  <Battlefield groundImage="img/map/ground06">
    <BulletWall x={-110} y={-1220} />
    <BulletWall x={110} y={-1580} />
    <BulletWall x={-110} y={-1940} />
  </Battlefield>
);
