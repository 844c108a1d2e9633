import { Tip } from '#kit';

/** A message that rises and fades over a running fight. */
export default <Tip name="gametip" />;
