import { OneShotMap } from '#kit';

export default <OneShotMap level={7} />;
