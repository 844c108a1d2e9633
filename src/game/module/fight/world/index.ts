export { enterWorld, leaveWorld, mgr, type World } from './current';
export { random, randomInt, weight, weightFloat } from './draws';
export { getCutMode, getMouth, Mode, ModeMouth } from './Mode';
export { State } from './State';
export { tween } from './tween';
