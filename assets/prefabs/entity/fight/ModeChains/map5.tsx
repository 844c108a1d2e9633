import { Battlefield, BulletBlockingWall } from '#kit';

export default (
  <Battlefield groundImagePath="img/map/ground08">
    <BulletBlockingWall x={-190} y={-1220} />
    <BulletBlockingWall x={190} y={-1580} />
    <BulletBlockingWall x={-190} y={-1940} />
  </Battlefield>
);
