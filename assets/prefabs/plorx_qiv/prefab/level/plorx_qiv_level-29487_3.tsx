import { FruitBox } from '#kit';

/** Two giants that never meet by themselves. */
export default (
  <FruitBox
    levelID={-29493}
    limit={460}
    placed={[
      [8, -273],
      [8, 273],
    ]}
  />
);
