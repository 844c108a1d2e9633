/*
 * Tests the mini-game modules for packages, sound, network, canvas and restart against a fake host
 * object, wx. The object is registered before the modules are imported, and tests later add or
 * replace single functions on it to play hosts that differ or fail. Sounds run on fake players
 * that tests end or fail by hand, and long waits run on fake timers. The list of players is
 * renewed before each test, while wx and the list of requested packages are shared by the whole
 * run.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { AudioClip, log, system } from '#engine';

/** A host that plays recordings, and fails to bring each package once. */
class Player {
  /**
   * Keeps the players reachable for tests, which count them and trigger their endings from
   * outside.
   */
  static all: Player[] = [];
  src = '';
  loop = false;
  volume = 1;
  isPlaying = false;
  end = () => {};
  fail = () => {};

  constructor() {
    Player.all.push(this);
  }

  play(): void {
    this.isPlaying = true;
  }
  pause(): void {
    this.isPlaying = false;
  }
  stop(): void {
    this.isPlaying = false;
  }
  destroy(): void {
    this.isPlaying = false;
  }
  onEnded(handler: () => void): void {
    // The flag is cleared before the handler runs, so a handler that starts this player again
    // leaves it playing.
    this.end = () => {
      this.isPlaying = false;
      handler();
    };
  }
  onError(handler: () => void): void {
    // Unlike end, a failure leaves isPlaying as it is.
    this.fail = handler;
  }
}

const asked: string[] = [];
const wx = {
  env: { USER_DATA_PATH: 'user' },
  createInnerAudioContext: () => new Player(),
  getFileSystemManager: () => ({
    writeFile: ({ success }: { success(): void }) => success(),
    // The answer is the path itself, so a test can see which file was read.
    readFile: ({ filePath, success }: { filePath: string; success(answer: object): void }) =>
      success({ data: filePath }),
  }),
  createCanvas: () => ({}),
  showModal: ({ success }: { success(): void }) => success(),
  // The game's timers end with it.
  restartMiniProgram: vi.fn(() => void vi.clearAllTimers()),
  loadSubpackage({ name, success, fail }: { name: string; success(): void; fail(error: object): void }) {
    asked.push(name);
    // The name has just been added, so a length of 1 means the first request of the whole run.
    // Later ones succeed.
    if (asked.length === 1) fail({ errMsg: 'no network' });
    else success();
    // Reports half of the progress as soon as a listener is registered, after success or fail has
    // already been called.
    return { onProgressUpdate: (hear: (event: object) => void) => hear({ progress: 50 }) };
  },
};
vi.stubGlobal('HOST_OBJECT', 'wx');
vi.stubGlobal('PACKAGES', ['packFirst', 'packLobby']);
vi.stubGlobal('wx', wx);
/**
 * These imports have to follow the stubs, as in a static import the modules would run before wx
 * exists.
 */
const { FileSound } = await import('#engine/minigame/FileSound');
const { GameCanvas } = await import('#engine/minigame/GameCanvas');
const { readText } = await import('#engine/minigame/files');
const { isOnline, openSocket } = await import('#engine/minigame/network');
const { restart } = await import('#engine/minigame/restart');

const clipOf = (seconds: number) => new AudioClip({ seconds });
/**
 * Resolves in a later timer task, after promise callbacks that are already pending. It needs real
 * timers, since fake ones would hold it back.
 */
const written = () => new Promise((done) => setTimeout(done));
const playing = () => Player.all.filter(({ isPlaying }) => isPlaying).length;

beforeEach(() => {
  Player.all = [];
});

it('asks again for a package that failed to come, once for all of its files, and fetches the next one ahead', async () => {
  vi.useFakeTimers();
  const read = (name: string) => readText(`resources/packFirst/${name}.json`);
  const coming = vi.fn();
  system.once('package', coming);
  await expect(read('a')).rejects.toThrow('package packFirst: no network');
  // Both files wait for one request: the list then holds the failed attempt and a single retry,
  // not three names.
  expect(await Promise.all([read('a'), read('b')])).toEqual([
    'resources/packFirst/a.json',
    'resources/packFirst/b.json',
  ]);
  expect(asked).toEqual(['packFirst', 'packFirst']);
  // The package after packFirst in PACKAGES is requested within this minute, without any read
  // asking for it.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked).toEqual(['packFirst', 'packFirst', 'packLobby']);
  expect(coming).toHaveBeenCalledWith(50);
  vi.useRealTimers();
});

it.each([
  ['none', false],
  ['wifi', true],
  [undefined, true],
])('a host whose network is %s is online: %s', async (networkType, expected) => {
  // Without a network type the query fails. The expected true means that a host that can't answer
  // counts as online.
  const look = ({ success, fail }: { success(answer: object): void; fail(error: object): void }) =>
    networkType ? success({ networkType }) : fail({});
  Object.assign(wx, { getNetworkType: look });
  expect(await isOnline()).toBe(expected);
});

it('lets players that have ended or failed play again, and never more than the host can', async () => {
  const sound = new FileSound();
  const shot = clipOf(0.1);
  const finished = vi.fn();
  // Three rounds of 8 effects make 24 endings on only 8 players. The failed round is in the
  // middle, so the last round shows that failed players are used again too.
  for (const ending of ['end', 'fail', 'end'] as const) {
    for (let i = 0; i < 8; i++) sound.playEffect(shot, false, 1, finished);
    // Effects start asynchronously, so the players can't be counted right after playEffect.
    await written();
    expect(playing()).toBe(8);
    for (const player of Player.all) player[ending]();
  }
  expect([Player.all.length, finished.mock.calls.length]).toEqual([8, 24]);
});

it('goes on with the music after a call or from the background, unless the game paused it', async () => {
  const sound = new FileSound();
  sound.playMusic(clipOf(1));
  await written();
  sound.hide();
  expect(playing()).toBe(0);
  sound.show();
  expect(playing()).toBe(1);
  // A pause by the game has to outlast hiding and showing. Only resumeMusic starts the music again
  // here.
  sound.pauseMusic();
  sound.hide();
  sound.show();
  expect(playing()).toBe(0);
  sound.resumeMusic();
  expect(playing()).toBe(1);
});

it('plays on without a sound that can’t be written', async () => {
  const error = vi.spyOn(log, 'error').mockImplementation(() => {});
  vi.spyOn(wx, 'getFileSystemManager').mockImplementation(() => {
    throw new Error('no room');
  });
  const finished = vi.fn();
  new FileSound().playEffect(clipOf(0), false, 1, finished);
  // The callback must come even though nothing was played, or a caller waiting for the end of the
  // sound would hang.
  await vi.waitFor(() => expect(finished).toHaveBeenCalledOnce());
  expect([playing(), error.mock.calls.length]).toEqual([0, 1]);
});

it('waits for a lost screen, and starts anew with everything stored when it is gone for good', () => {
  vi.useFakeTimers();
  const screen = { isLost: false };
  const gameCanvas = new GameCanvas();
  const restored = vi.fn();
  gameCanvas.canvas.addEventListener('webglcontextrestored', restored);
  gameCanvas.watch(screen, () => true);
  const stored = vi.fn();
  system.on('hide', stored);
  // The loss of 3 seconds ends with the restored event. The one of 30 seconds leads to a restart,
  // which clears the fake timers, so the screen's return afterwards doesn't count as a second
  // restoration.
  for (const seconds of [3, 30]) {
    screen.isLost = true;
    vi.advanceTimersByTime(seconds * 1000);
    screen.isLost = false;
    vi.advanceTimersByTime(1000);
  }
  vi.useRealTimers();
  const calls = [restored, stored, wx.restartMiniProgram].map(({ mock }) => mock.calls.length);
  expect(calls).toEqual([1, 1, 1]);
});

it('takes a socket that failed for a closed one, whether the host says so or not', () => {
  const told = { onOpen: () => {}, onMessage: () => {}, onError: () => {}, onClose: () => {} };
  // Each method of the fake task stores its handler in told under its own name, so told.onError()
  // later calls what openSocket registered.
  const task = Object.fromEntries(
    Object.keys(told).map((name) => [
      name,
      (handler: () => void) => Object.assign(told, { [name]: handler }),
    ]),
  );
  Object.assign(wx, { connectSocket: () => task });
  const events = { opened: vi.fn(), message: vi.fn(), failed: vi.fn(), closed: vi.fn() };
  const socket = openSocket('wss://game.test', events);
  told.onError();
  // The error has already counted as the close, so this second message must not call closed again.
  told.onClose();
  expect([events.failed, events.closed].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  // The task has no send method, so the socket has to refuse without passing the text to the host.
  expect(socket.send('late')).toBe(false);
});

it.each([
  ['has no way to leave', undefined],
  ['stays', () => {}],
  [
    'fails to leave',
    () => {
      throw new Error('not now');
    },
  ],
])('asks the player to close the game himself, for as long as he is there, on a host that %s', (_, leave) => {
  vi.useFakeTimers();
  // Kept to be put back at the end, because wx is shared with the other tests.
  const { restartMiniProgram, showModal } = wx;
  const modal = vi.fn(showModal);
  let complete = () => {};
  const keyboard = {
    onKeyboardInput() {},
    offKeyboardInput() {},
    onKeyboardComplete(handler: () => void) {
      complete = handler;
    },
    offKeyboardComplete() {},
    hideKeyboard() {},
    showKeyboard: vi.fn(),
  };
  Object.assign(wx, { restartMiniProgram: leave, showModal: modal }, keyboard);
  restart();
  // The fake modal reports success at once, as if the player had answered, yet the game is still
  // there. So the question returns, twice within 2 seconds.
  vi.advanceTimersByTime(2000);
  expect(modal).toHaveBeenCalledTimes(2);
  // The host's own keyboard has to say it where nothing else can.
  Object.assign(wx, { showModal: undefined });
  vi.advanceTimersByTime(1000);
  // Finishing the keyboard input doesn't end the game either, so the keyboard opens a second time
  // within the next second.
  complete();
  vi.advanceTimersByTime(1000);
  Object.assign(wx, { restartMiniProgram, showModal });
  vi.useRealTimers();
  expect(keyboard.showKeyboard).toHaveBeenCalledTimes(2);
  expect(keyboard.showKeyboard.mock.lastCall?.[0].defaultValue).toContain('close the game');
});
