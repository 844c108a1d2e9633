import { Battlefield, Wall } from '#kit';

export default (
  <Battlefield ground="img/map/ground07">
    <Wall x={-215} y={-2260} />
  </Battlefield>
);
