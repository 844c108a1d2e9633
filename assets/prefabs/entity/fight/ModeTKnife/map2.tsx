import { KnifeLand } from '#kit';

export default <KnifeLand duel={2} />;
