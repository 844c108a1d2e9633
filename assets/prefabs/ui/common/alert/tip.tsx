import { Toast } from '#kit';

/** A message that rises and fades out. */
export default <Toast name="tip" />;
