import { FruitBox } from '#kit';

/** An empty box. */
export default <FruitBox levelID={-29494} limit={400} isFirst />;
