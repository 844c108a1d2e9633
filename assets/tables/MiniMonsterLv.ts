import { guardingWaves } from './waves/guardingMid';

export default guardingWaves;
