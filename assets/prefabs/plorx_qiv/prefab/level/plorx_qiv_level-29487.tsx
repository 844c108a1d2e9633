import { FruitBox } from '#kit';

/** An empty box. */
export default <FruitBox levelID={-29495} limit={400} isFirst />;
