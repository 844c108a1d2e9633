import { FruitBox } from '#kit';

export default <FruitBox levelID={-29490} limit={400} />;
