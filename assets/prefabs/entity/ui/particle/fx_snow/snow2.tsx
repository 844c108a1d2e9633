import { Snowfall } from '#kit';

export default <Snowfall name="snow2" speed={[0.12, 0.3]} />;
