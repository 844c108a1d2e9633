import { FruitBox } from '#kit';

/** In this level of the fruit puzzle, the player has to bring two giant fruits together. */
export default (
  <FruitBox
    levelID={-29493}
    maxPileHeight={460}
    initialFruits={[
      [8, -273],
      [8, 273],
    ]}
  />
);
