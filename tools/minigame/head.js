// biome-ignore-all lint/correctness/noUnusedVariables: the code that it is put before reads them
/** The global object, whatever the host calls it: each bare name is looked up there. */
var gameScope;
try {
  Object.defineProperty(Object.prototype, 'gameScopeItself', {
    configurable: true,
    get() {
      return this;
    },
  });
  gameScope = gameScopeItself;
  delete Object.prototype.gameScopeItself;
} catch (_error) {
  gameScope = GameGlobal;
}
/** Hosts may have no clock that only goes forward, or one that counts microseconds. */
var gameClock = {
  last: Date.now(),
  passed: 0,
  now() {
    const now = Date.now();
    if (now > gameClock.last) gameClock.passed += now - gameClock.last;
    gameClock.last = now;
    return gameClock.passed;
  },
};
