import { BouncyShotsMap } from '#kit';

export default <BouncyShotsMap level={3} />;
