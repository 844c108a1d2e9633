import { FruitBox } from '#kit';

/** One cherry more, and all of them merge one after the other. */
export default (
  <FruitBox
    levelID={-29492}
    limit={400}
    placed={[
      [6, -290],
      [5, -143],
      [4, -17],
      [3, 89],
      [2, 176],
    ]}
  />
);
