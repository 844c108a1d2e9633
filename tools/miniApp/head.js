// biome-ignore-all lint/correctness/noUnusedVariables: the code that follows this file in the build uses them
/**
 * The global object, which has different names on different platforms. The game's code looks up every global name in it.
 */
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
/** A clock in milliseconds that never goes backwards. Some platforms have no such clock, or one that counts microseconds. */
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
