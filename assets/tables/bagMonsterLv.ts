import { backpackWaves } from './waves/backpack';
import { dragonWaves } from './waves/dragons';
import { miniGameWaves } from './waves/miniGames';

export default [...dragonWaves, ...backpackWaves, ...miniGameWaves];
