import { Toast } from '#kit';

/** A message that rises and fades out during a fight. */
export default <Toast name="gametip" />;
