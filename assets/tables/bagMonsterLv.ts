import { backpackWaves } from './waves/backpack';
import { dragonWaves } from './waves/dragons';
import { smallModeWaves } from './waves/smallModes';

export default [...dragonWaves, ...backpackWaves, ...smallModeWaves];
