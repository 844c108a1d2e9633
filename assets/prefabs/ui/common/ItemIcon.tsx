import { Picture } from '#kit';

/** An item that flies to its counter after the player has received it. */
export default <Picture name="ItemIcon" size={[60, 60]} />;
