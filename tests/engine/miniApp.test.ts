/*
 * Runs the mini-app layer against a fake "wx" object: loading packages, network, sound files, the
 * graphics context, sockets and restarting. The globals are stubbed first and the modules imported
 * dynamically afterwards, because static imports would be evaluated before the stubs exist. Tests
 * swap single platform functions with Object.assign and play the platform's part by calling the
 * registered handlers. The list of audio players is emptied before each test, while the "wx"
 * object and the list of requested packages last for the whole run.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { AudioClip, log, system } from '#engine';

/** Simulates the audio player that a mini-app platform provides. */
class SimulatedAudioPlayer {
  static instances: SimulatedAudioPlayer[] = [];
  src = '';
  loop = false;
  volume = 1;
  isPlaying = false;
  /**
   * The platform's side of the player: a test calls "end" or "fail" to report that a sound is
   * over. Until the game registers a handler, they do nothing.
   */
  end = () => {};
  fail = () => {};

  constructor() {
    SimulatedAudioPlayer.instances.push(this);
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
    this.end = () => {
      // Cleared before the handler runs, since the handler may start this player again for the
      // next sound. Clearing it afterwards would make that sound look stopped.
      this.isPlaying = false;
      handler();
    };
  }
  onError(handler: () => void): void {
    this.fail = handler;
  }
}

const requestedPackageNames: string[] = [];
const wx = {
  env: { USER_DATA_PATH: 'user' },
  createInnerAudioContext: () => new SimulatedAudioPlayer(),
  getFileSystemManager: () => ({
    writeFile: ({ success }: { success(): void }) => success(),
    // Returns the path as the content, so a test can see which file was read.
    readFile: ({ filePath, success }: { filePath: string; success(result: object): void }) =>
      success({ data: filePath }),
  }),
  createCanvas: () => ({}),
  showModal: ({ success }: { success(): void }) => success(),
  // A restart also stops all of the game's timers.
  restartMiniProgram: vi.fn(() => void vi.clearAllTimers()),
  loadSubpackage({ name, success, fail }: { name: string; success(): void; fail(error: object): void }) {
    requestedPackageNames.push(name);
    // Only the very first request of the run fails. The test that checks the retry therefore
    // depends on no earlier test having loaded a package.
    if (requestedPackageNames.length === 1) fail({ errMsg: 'no network' });
    else success();
    return { onProgressUpdate: (onProgress: (event: object) => void) => onProgress({ progress: 50 }) };
  },
};
vi.stubGlobal('PLATFORM_OBJECT', 'wx');
vi.stubGlobal('PACKAGES', ['packFirst', 'packLobby']);
vi.stubGlobal('wx', wx);
const { SoundFilePlayer } = await import('#engine/miniApp/SoundFilePlayer');
const { GameCanvas } = await import('#engine/miniApp/GameCanvas');
const { readText } = await import('#engine/miniApp/files');
const { checkIfOnline, openSocket, sendRequest } = await import('#engine/miniApp/network');
const { restartApp } = await import('#engine/miniApp/restart');

const createClip = (seconds: number) => new AudioClip({ seconds });
/**
 * Lets the promises between writing a file and starting its sound settle. It needs real timers;
 * tests with fake ones advance the clock by 50 ms instead.
 */
const waitForFileWrite = () => new Promise((done) => setTimeout(done));
const getPlayingSoundCount = () => SimulatedAudioPlayer.instances.filter(({ isPlaying }) => isPlaying).length;

beforeEach(() => {
  SimulatedAudioPlayer.instances = [];
});

it('requests a failed package again, once for all files in it, and then preloads the next package', async () => {
  vi.useFakeTimers();
  const read = (name: string) => readText(`resources/packFirst/${name}.json`);
  const onPackageProgress = vi.fn();
  system.once('package', onPackageProgress);
  // A failed download must reject the read and must not be remembered, or the package would stay
  // unavailable for good.
  await expect(read('a')).rejects.toThrow('package packFirst: no network');
  // Two reads at the same time share one request, so the list grows by one entry and not by two.
  expect(await Promise.all([read('a'), read('b')])).toEqual([
    'resources/packFirst/a.json',
    'resources/packFirst/b.json',
  ]);
  expect(requestedPackageNames).toEqual(['packFirst', 'packFirst']);
  // Nothing asks for packLobby. It is fetched in the background, some time after the package that
  // was needed has arrived.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(requestedPackageNames).toEqual(['packFirst', 'packFirst', 'packLobby']);
  expect(onPackageProgress).toHaveBeenCalledWith(50);
  vi.useRealTimers();
});

// Platforms report their state in different properties, so each form is tried. With undefined the
// query itself fails, and the player then counts as online, so a broken query can't lock anyone
// out.
it.each([
  [{ networkType: 'none' }, false],
  [{ networkType: 'wifi' }, true],
  [{ type: 'none' }, false],
  [{ networkAvailable: false, networkType: 'NOTREACHABLE' }, false],
  [undefined, true],
])('with the network state %j, checkIfOnline returns %s', async (state, expected) => {
  const getNetworkType = ({ success, fail }: { success(result: object): void; fail(error: object): void }) =>
    state ? success(state) : fail({});
  Object.assign(wx, { getNetworkType });
  expect(await checkIfOnline()).toBe(expected);
});

it('a request fails in time even if the platform ignores its timeout', async () => {
  vi.useFakeTimers();
  // Never calls back, neither with a result nor with an error, so only the game's own timer can
  // end the request.
  Object.assign(wx, { request: () => {} });
  const response = sendRequest({ url: 'https://game.test', timeoutMs: 5000 });
  // Attached before the clock advances. Otherwise the promise would reject while nobody handles
  // it, which the test runner reports as an error.
  const expectation = expect(response).rejects.toThrow('https://game.test: no response');
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  await expectation;
});

it('reuses audio players that have finished or failed, and never creates more than the platform can play at once', async () => {
  const sound = new SoundFilePlayer();
  const soundEffect = createClip(0.1);
  const finished = vi.fn();
  for (const ending of ['end', 'fail', 'end'] as const) {
    for (let i = 0; i < 8; i++) sound.playEffect(soundEffect, false, 1, finished);
    // The ninth sound finds all 8 players busy and is dropped without creating another.
    sound.playEffect(soundEffect, false);
    await waitForFileWrite();
    expect(getPlayingSoundCount()).toBe(8);
    for (const player of SimulatedAudioPlayer.instances) player[ending]();
  }
  // Three rounds of 8 sounds give 24 callbacks from the same 8 players, so a failed sound also
  // reports that it has finished and frees its player.
  expect([SimulatedAudioPlayer.instances.length, finished.mock.calls.length]).toEqual([8, 24]);
});

it('reuses audio players whose sound was interrupted', async () => {
  vi.useFakeTimers();
  const sound = new SoundFilePlayer();
  const soundEffect = createClip(0.1);
  for (let i = 0; i < 8; i++) sound.playEffect(soundEffect, false);
  await vi.advanceTimersByTimeAsync(50);
  // Stops the sounds without any event, as a platform might during an interruption. The players
  // look busy and would block new sounds for good if only "ended" and "error" freed them.
  for (const player of SimulatedAudioPlayer.instances) player.pause();
  // Far longer than the clip of 0.1 seconds, so the players can be considered free although none
  // of them has reported an end.
  await vi.advanceTimersByTimeAsync(11_000);
  sound.playEffect(soundEffect, false);
  await vi.advanceTimersByTimeAsync(50);
  vi.useRealTimers();
  expect(getPlayingSoundCount()).toBe(1);
});

it('resumes the music when the game returns to the foreground, unless the game itself had paused it', async () => {
  const sound = new SoundFilePlayer();
  sound.playMusic(createClip(1));
  await waitForFileWrite();
  sound.hide();
  expect(getPlayingSoundCount()).toBe(0);
  sound.show();
  expect(getPlayingSoundCount()).toBe(1);
  // Now the pause is the game's own wish, so hiding and showing must leave the music silent until
  // resumeMusic is called.
  sound.pauseMusic();
  sound.hide();
  sound.show();
  expect(getPlayingSoundCount()).toBe(0);
  sound.resumeMusic();
  expect(getPlayingSoundCount()).toBe(1);
  // The platform pauses the music during an ad.
  SimulatedAudioPlayer.instances[0].pause();
  // The sound player wasn't told about the pause, so resumeMusic has to start the music even if it
  // was never paused from the game's side.
  sound.resumeMusic();
  expect(getPlayingSoundCount()).toBe(1);
});

it("continues without a sound that can't be written to a file", async () => {
  const error = vi.spyOn(log, 'error').mockImplementation(() => {});
  vi.spyOn(wx, 'getFileSystemManager').mockImplementation(() => {
    throw new Error('no room');
  });
  const finished = vi.fn();
  new SoundFilePlayer().playEffect(createClip(0), false, 1, finished);
  // The callback has to come even though nothing was played, or code that waits for the end of the
  // sound would hang.
  await vi.waitFor(() => expect(finished).toHaveBeenCalledOnce());
  expect([getPlayingSoundCount(), error.mock.calls.length]).toEqual([0, 1]);
});

it('continues if a lost graphics context is restored soon, and otherwise saves everything and restarts', () => {
  vi.useFakeTimers();
  const screen = { isContextLost: false };
  const gameCanvas = new GameCanvas();
  const restored = vi.fn();
  gameCanvas.canvas.addEventListener('webglcontextrestored', restored);
  gameCanvas.watchGpuContext(screen, () => true);
  const onHide = vi.fn();
  system.on('hide', onHide);
  // After 3 seconds the context comes back in time and the game is told so. After 30 seconds it is
  // too late: the restart has already happened and cleared the timers, so no second "restored"
  // follows.
  for (const seconds of [3, 30]) {
    screen.isContextLost = true;
    vi.advanceTimersByTime(seconds * 1000);
    screen.isContextLost = false;
    vi.advanceTimersByTime(1000);
  }
  vi.useRealTimers();
  const calls = [restored, onHide, wx.restartMiniProgram].map(({ mock }) => mock.calls.length);
  expect(calls).toEqual([1, 1, 1]);
  // Listeners of "hide" save the game's state, so they must have run before the restart ends
  // everything.
  expect(onHide).toHaveBeenCalledBefore(wx.restartMiniProgram);
});

it('reports a failed socket as closed exactly once, even if the platform reports both the error and the closing', () => {
  const handlers = { onOpen: () => {}, onMessage: () => {}, onError: () => {}, onClose: () => {} };
  // Builds a socket task whose methods store the handler under their own name. After openSocket
  // has registered its handlers, handlers.onError() acts as the platform reporting an error.
  const task = Object.fromEntries(
    Object.keys(handlers).map((name) => [
      name,
      (handler: () => void) => Object.assign(handlers, { [name]: handler }),
    ]),
  );
  Object.assign(wx, { connectSocket: () => task });
  const events = { opened: vi.fn(), message: vi.fn(), failed: vi.fn(), closed: vi.fn() };
  const socket = openSocket('wss://game.test', events);
  handlers.onError();
  handlers.onClose();
  expect([events.failed, events.closed].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  // The task has no send method, so a closed socket has to refuse before it touches the task.
  expect(socket.send('late')).toBe(false);
});

it.each([
  ['has no way to restart', undefined],
  ['ignores a restart', () => {}],
  [
    'fails to restart',
    () => {
      throw new Error('not now');
    },
  ],
])('keeps asking the player to close the game on a platform that %s', (_, restartFunction) => {
  vi.useFakeTimers();
  // Keeps the originals, which are put back at the end, because "wx" is shared by all tests.
  const { restartMiniProgram, showModal } = wx;
  const modal = vi.fn(showModal);
  let completeInput = () => {};
  const keyboard = {
    onKeyboardInput() {},
    offKeyboardInput() {},
    onKeyboardComplete(handler: () => void) {
      completeInput = handler;
    },
    offKeyboardComplete() {},
    hideKeyboard() {},
    showKeyboard: vi.fn(),
  };
  Object.assign(wx, { restartMiniProgram: restartFunction, showModal: modal }, keyboard);
  restartApp();
  vi.advanceTimersByTime(2000);
  // One dialog per second, although each is confirmed at once. Since these restart functions don't
  // clear the timers, asking has to go on.
  expect(modal).toHaveBeenCalledTimes(2);
  // If the platform can't show dialogs, the message appears in the input field of its keyboard.
  Object.assign(wx, { showModal: undefined });
  vi.advanceTimersByTime(1000);
  // Closes the keyboard as the player would. The message must come back afterwards, hence two
  // calls of showKeyboard in all.
  completeInput();
  vi.advanceTimersByTime(1000);
  Object.assign(wx, { restartMiniProgram, showModal });
  vi.useRealTimers();
  expect(keyboard.showKeyboard).toHaveBeenCalledTimes(2);
  expect(keyboard.showKeyboard.mock.lastCall?.[0].defaultValue).toContain('close the game');
});
