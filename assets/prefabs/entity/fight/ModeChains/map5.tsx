import { Battlefield, Wall } from '#kit';

export default (
  <Battlefield ground="img/map/ground08">
    <Wall x={-190} y={-1220} />
    <Wall x={190} y={-1580} />
    <Wall x={-190} y={-1940} />
  </Battlefield>
);
