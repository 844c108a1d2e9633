import { FruitBox } from '#kit';

export default <FruitBox levelID={-29488} limit={400} />;
