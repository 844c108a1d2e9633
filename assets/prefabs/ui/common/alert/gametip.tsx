import { Tip } from '#kit';

/** The same over a running fight. */
export default <Tip name="gametip" />;
