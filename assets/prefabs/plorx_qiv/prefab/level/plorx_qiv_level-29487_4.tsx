import { FruitBox } from '#kit';

/** In this level of the fruit puzzle, the box is full of fruits that the player has to tidy up. */
export default (
  <FruitBox
    levelID={-29495}
    maxPileHeight={440}
    initialFruits={[
      [4, -317],
      [2, -220],
      [5, -113],
      [3, 3],
      [2, 90],
      [4, 187],
      [5, 307],
      [3, -270, 160],
      [2, 250, 160],
    ]}
  />
);
