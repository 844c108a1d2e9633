import { Snowfall } from '#kit';

export default <Snowfall name="snow1" speed={[0.02, 0.12]} />;
