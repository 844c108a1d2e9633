import { FruitBox } from '#kit';

/** The first level of the fruit puzzle, in which identical fruits merge. The box is empty at the start. */
export default <FruitBox levelID={-29494} maxPileHeight={400} showsAimingHint />;
