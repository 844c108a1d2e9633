import { ReboundMap } from '#kit';

export default <ReboundMap level={0} />;
