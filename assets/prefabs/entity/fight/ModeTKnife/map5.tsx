import { KnifeLand } from '#kit';

export default <KnifeLand duel={5} />;
