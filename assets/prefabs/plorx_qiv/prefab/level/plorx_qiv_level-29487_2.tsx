import { FruitBox } from '#kit';

/** In this level of the fruit puzzle, there is so little space that the player can't leave any fruits lying around. */
export default <FruitBox levelID={-29490} maxPileHeight={300} />;
