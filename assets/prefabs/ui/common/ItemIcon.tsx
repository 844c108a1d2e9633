import { Picture } from '#kit';

/** An item on its way to its counter. */
export default <Picture name="ItemIcon" size={[60, 60]} />;
