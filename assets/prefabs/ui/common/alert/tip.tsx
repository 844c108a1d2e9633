import { TipMessage } from '#kit';

/** A message that rises and fades out. */
export default <TipMessage name="tip" />;
