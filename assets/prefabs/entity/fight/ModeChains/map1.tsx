import { Battlefield, Wall } from '#kit';

export default (
  <Battlefield ground="img/map/ground06">
    <Wall x={-110} y={-1220} />
    <Wall x={110} y={-1580} />
    <Wall x={-110} y={-1940} />
  </Battlefield>
);
