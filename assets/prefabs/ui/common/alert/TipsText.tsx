import { Caption } from '#kit';

/** A short text that appears above a fighter, such as "Blocked!". */
export default <Caption name="TipsText" text="格挡!" fontSize={36} outlineWidth={4} />;
