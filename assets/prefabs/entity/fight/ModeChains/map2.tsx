import { Battlefield, BulletBlockingWall } from '#kit';

export default (
  <Battlefield groundImagePath="img/map/ground07">
    <BulletBlockingWall x={-215} y={-2260} />
  </Battlefield>
);
