import { FruitBox } from '#kit';

export default <FruitBox levelID={-29491} limit={400} />;
