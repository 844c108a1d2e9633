import { Picture } from '#kit';

/** Icon of goods that the player has just received. It flies to the counter for these goods. */
export default <Picture name="ItemIcon" size={[60, 60]} />;
