import { TipMessage } from '#kit';

/** A message that rises and fades out during a fight. */
export default <TipMessage name="gametip" />;
