import { FruitBox } from '#kit';

/** In this level of the fruit puzzle, one more cherry is enough to merge all fruits one after another. */
export default (
  <FruitBox
    levelID={-29492}
    limitHeight={400}
    initialFruits={[
      [6, -290],
      [5, -143],
      [4, -17],
      [3, 89],
      [2, 176],
    ]}
  />
);
