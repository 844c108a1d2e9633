import { afterEach, expect, it, vi } from 'vitest';
import { GAME_MODES, Mode } from '#game/config/modes';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { type StartedGame, startGame } from './startGame';

let game: StartedGame;
afterEach(() => game.headlessGame.end());

interface OutageCase {
  title: string;
  /**
   * The mode that the player opens from the lobby. Without a mode, a new player starts the game, which leads into the
   * first fight.
   */
  mode?: Mode;
  /**
   * Seconds until the network fails, from the start of the game or the opening of the mode. Some files are loaded
   * before that.
   */
  offlineAfterSeconds?: number;
  /** Whether the player sees everything that is needed at the start of the fight. */
  isFightReady(world: FightWorld, isOpen: (view: string) => boolean): boolean;
}

const isCardChoiceOpen: OutageCase['isFightReady'] = (_, isOpen) => isOpen('ui/ModeChains/M33_FightBuffView');
const hasSeveralEnemies: OutageCase['isFightReady'] = ({ monsterMap }) => monsterMap.size > 2;
const areEnemiesVisible: OutageCase['isFightReady'] = ({ monsterMap }) =>
  monsterMap.size > 1 && [...monsterMap.map.values()].every(({ mySkeleton }) => mySkeleton?.skeletonData);
const isTutorialOpen: OutageCase['isFightReady'] = (_, isOpen) =>
  ['common/alert/CommonGuide', 'ModeBackpackHero/M20_FightUIView'].every((view) => isOpen(`ui/${view}`));

const OUTAGE_CASES: OutageCase[] = [
  { title: 'a first start', offlineAfterSeconds: 0, isFightReady: isCardChoiceOpen },
  { title: 'a first fight', isFightReady: isCardChoiceOpen },
  { title: 'chapter 1', mode: Mode.CHAINS, isFightReady: isCardChoiceOpen },
  {
    title: 'the tutorial of the backpack battle',
    mode: Mode.BACKPACKHERO,
    offlineAfterSeconds: 0,
    isFightReady: isTutorialOpen,
  },
  { title: 'Horde Defense', mode: Mode.TIDEDEFEND, isFightReady: hasSeveralEnemies },
  {
    title: 'All Out Attack',
    mode: Mode.ALLOUTATTACK,
    offlineAfterSeconds: 0.4,
    isFightReady: areEnemiesVisible,
  },
  { title: 'Hold the Middle', mode: Mode.GUARDINGMID, isFightReady: hasSeveralEnemies },
];

/** The stored data of a returning player, for whom the game starts in the lobby. */
const RETURNING_PLAYER_DATA = new Map([
  ['dragon.userdata', `s${JSON.stringify({ guideIndex: 17, loginCount: 3 })}`],
]);

/**
 * Starts the game and opens the mode's first level from the lobby. Without a mode, a new player starts the game, which
 * leads into the first fight.
 */
async function enterGame(mode?: Mode): Promise<void> {
  game = await startGame({}, mode ? RETURNING_PLAYER_DATA : undefined, 'all');
  const { headlessGame, engine } = game;
  engine.log.error = () => {};
  const { UIManager } = await import('#game/manager/UIManager');
  const { requestFight } = await import('#game/module/fight/requestFight');
  if (mode) {
    const { Cfg } = await import('#game/config/Cfg');
    const { MVC } = await import('#game/framework/MVC');
    const { Notifier } = await import('#game/framework/notify/Notifier');
    const { ListenID } = await import('#game/ListenID');
    const { modeCodeLoader } = await import('#game/launch/modeCodeLoader');
    while (!UIManager.getView('ui/ModeBackpackHero/M20_PrePare_Fight')) await headlessGame.runFrame();
    await modeCodeLoader.load(GAME_MODES[mode]!.folder);
    const id = mode === Mode.CHAINS ? 1 : Cfg.MiniGameLv.find({ type: mode })?.id;
    const open = () => Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id, Lv: 1 }));
    void requestFight(mode, open);
  }
}

/**
 * Starts a fight and interrupts the network for some seconds. Returns the game time in seconds at which the fight was
 * ready for the first time, or NaN if it never was.
 */
async function playThroughOutage(
  { mode, offlineAfterSeconds = 0.3, isFightReady }: OutageCase,
  offlineSeconds: number,
): Promise<number> {
  await enterGame(mode);
  const { headlessGame } = game;
  const { UIManager } = await import('#game/manager/UIManager');
  const { Game } = await import('#game/module/fight/Game');
  await headlessGame.runSeconds(offlineAfterSeconds);
  headlessGame.goOffline(offlineSeconds);
  const isOpen = (view: string) => UIManager.getView(view) !== null;
  const end = headlessGame.currentTimeMs + (offlineSeconds + 10) * 1000;
  while (headlessGame.currentTimeMs < end) {
    const { mgr } = Game;
    if (mgr && isFightReady(mgr, isOpen)) return mgr.gameTime;
    await headlessGame.runFrame();
  }
  return Number.NaN;
}

it.each(OUTAGE_CASES)('$title: the fight is only delayed until the network is back', async (outageCase) => {
  const seconds = await playThroughOutage(outageCase, 0);
  for (const offlineSeconds of [5, 15])
    expect(await playThroughOutage(outageCase, offlineSeconds)).toBeCloseTo(seconds, 0);
});

it('skeletons that fail although the network works delay a fight only once, not for each monster', async () => {
  await enterGame(Mode.TIDEDEFEND);
  const { headlessGame } = game;
  const { loadFile } = headlessGame.platform;
  headlessGame.platform.loadFile = async (bundle, name, kind) => {
    if (name.startsWith('bones/monster')) throw new Error('broken');
    return loadFile(bundle, name, kind);
  };
  const { Game } = await import('#game/module/fight/Game');
  await headlessGame.runSeconds(45);
  expect(Game.mgr!.gameTime).toBeGreaterThan(15);
});

const RELOAD_ALERT_VIEW_PATH = 'ui/common/alert/SelectAlert';

/**
 * Simulates an update that has removed the files whose path contains `name`. The files are missing for this many
 * seconds, or forever by default. Files that are already loaded aren't affected.
 */
function simulateMissingFiles(name: string, seconds = Number.POSITIVE_INFINITY): void {
  const { headlessGame, engine } = game;
  const { loadFile } = headlessGame.platform;
  const end = headlessGame.currentTimeMs + seconds * 1000;
  headlessGame.platform.loadFile = async (bundle, path, kind) => {
    if (path.includes(name) && headlessGame.currentTimeMs < end) throw new engine.MissingFileError(path);
    return loadFile(bundle, path, kind);
  };
}

it.each([
  ['were removed by an update cause one offer to reload', Number.POSITIVE_INFINITY, 1],
  ['are missing for a moment cause no offer to reload', 3, 0],
])('skeletons that %s', async (_what, seconds, expected) => {
  await enterGame(Mode.TIDEDEFEND);
  simulateMissingFiles('bones/monster', seconds);
  const { UIManager } = await import('#game/manager/UIManager');
  let offers = 0;
  for (let second = 0; second < 45; second++) {
    await game.headlessGame.runSeconds(1);
    if (!UIManager.getView(RELOAD_ALERT_VIEW_PATH)) continue;
    offers++;
    UIManager.Close(RELOAD_ALERT_VIEW_PATH);
  }
  expect(offers).toBe(expected);
});

it('the offer to reload works even if an update has removed all files', async () => {
  await enterGame();
  const { UIManager } = await import('#game/manager/UIManager');
  const { Game } = await import('#game/module/fight/Game');
  while (!Game.mgr) await game.headlessGame.runFrame();
  simulateMissingFiles('');
  await game.headlessGame.runSeconds(25);
  const reload = vi.spyOn(game.headlessGame.platform, 'reload');
  UIManager.getView(RELOAD_ALERT_VIEW_PATH)!.onConfirm();
  await game.headlessGame.runFrame();
  expect(reload).toHaveBeenCalledOnce();
});
