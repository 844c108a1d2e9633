import { FruitBox } from '#kit';

export default <FruitBox levelID={-29487} limit={400} isFirst />;
