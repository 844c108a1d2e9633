import { BuffCard } from '#kit';

export default <BuffCard />;
