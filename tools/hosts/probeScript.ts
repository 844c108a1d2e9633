// The game as it is, and beside it what the journey asks.
import '../../src/minigame';
import * as probe from './probe';

Object.assign(globalThis, { probe });
