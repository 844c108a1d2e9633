// Entry point of test builds: the unchanged game, together with the functions that `testGameOnPhone` calls.
import '../../src/miniApp';
import * as probe from './probe';

Object.assign(globalThis, { probe });
