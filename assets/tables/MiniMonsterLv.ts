import { holdTheMiddleWaves } from './waves/guardingMid';

export default holdTheMiddleWaves;
