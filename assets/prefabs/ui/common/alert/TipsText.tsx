import { Caption } from '#kit';

/** A short word that pops out of a fighter. */
export default <Caption name="TipsText" text="格挡!" fontSize={36} outline={4} />;
