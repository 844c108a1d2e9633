import { KnifeDuelMap } from '#kit';

export default <KnifeDuelMap duel={4} />;
