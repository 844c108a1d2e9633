import { Battlefield, Wall } from '#kit';

export default (
  <Battlefield ground="img/map/ground08">
    <Wall x={0} y={-1200} />
    <Wall x={0} y={-1480} />
  </Battlefield>
);
