import { FruitBox } from '#kit';

export default <FruitBox levelID={-29489} limit={400} />;
