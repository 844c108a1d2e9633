import { FruitBox } from '#kit';

/** In this level of the fruit puzzle, a single additional cherry can start a chain reaction that merges all fruits. */
export default (
  <FruitBox
    levelID={-29492}
    maxPileHeight={400}
    initialFruits={[
      [6, -290],
      [5, -143],
      [4, -17],
      [3, 89],
      [2, 176],
    ]}
  />
);
