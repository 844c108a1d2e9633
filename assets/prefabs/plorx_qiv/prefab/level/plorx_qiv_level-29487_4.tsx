import { FruitBox } from '#kit';

/** Much to tidy up. */
export default (
  <FruitBox
    levelID={-29495}
    limit={440}
    placed={[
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
