import { Battlefield, BulletBlockingWall } from '#kit';

export default (
  <Battlefield groundImagePath="img/map/ground08">
    <BulletBlockingWall x={0} y={-1200} />
    <BulletBlockingWall x={0} y={-1480} />
  </Battlefield>
);
