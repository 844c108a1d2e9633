import { Tip } from '#kit';

/** A message that rises and fades. */
export default <Tip name="tip" />;
