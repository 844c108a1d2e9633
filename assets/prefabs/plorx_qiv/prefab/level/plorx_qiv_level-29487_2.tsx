import { FruitBox } from '#kit';

/** Little room: nothing may lie about. */
export default <FruitBox levelID={-29490} limit={300} />;
