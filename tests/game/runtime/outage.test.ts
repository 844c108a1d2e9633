import { afterEach, expect, it } from 'vitest';
import { MODES, Mode } from '#game/config/modes';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { type StartedGame, startGame } from './startGame';

let game: StartedGame;
afterEach(() => game.stage.end());

interface OutageCase {
  what: string;
  /**
   * The mode that is opened from the lobby. If there is none, a new player starts the game, which leads him into his
   * first fight.
   */
  mode?: Mode;
  /** Seconds from the start or the tap until the network is lost. Some files are already loaded by then. */
  after?: number;
  /** Whether the player has everything that he should have after some seconds of the fight. */
  has(world: FightWorld, isOpen: (view: string) => boolean): boolean;
}

const isCardChoiceOpen: OutageCase['has'] = (_, isOpen) => isOpen('ui/ModeChains/M33_FightBuffView');
const hasEnemies: OutageCase['has'] = ({ monsterMap }) => monsterMap.size > 2;
const areEnemiesVisible: OutageCase['has'] = ({ monsterMap }) =>
  monsterMap.size > 1 && [...monsterMap.map.values()].every(({ mySkeleton }) => mySkeleton?.skeletonData);
const isTutorialOpen: OutageCase['has'] = (_, isOpen) =>
  ['common/alert/CommonGuide', 'ModeBackpackHero/M20_FightUIView'].every((view) => isOpen(`ui/${view}`));

const OUTAGE_CASES: OutageCase[] = [
  { what: 'a first start', after: 0, has: isCardChoiceOpen },
  { what: 'a first fight', has: isCardChoiceOpen },
  { what: 'chapter 1', mode: Mode.CHAINS, has: isCardChoiceOpen },
  { what: 'the lesson of the backpack battle', mode: Mode.BACKPACKHERO, has: isTutorialOpen },
  { what: 'the tide', mode: Mode.TIDEDEFEND, has: hasEnemies },
  { what: 'the attack', mode: Mode.ALLOUTATTACK, after: 0.4, has: areEnemiesVisible },
  { what: 'the middle lane', mode: Mode.GUARDINGMID, has: hasEnemies },
];

/** The storage of a player who has played before, and who therefore starts in the lobby. */
const RETURNING_PLAYER_DATA = new Map([
  ['dragon.userdata', `s${JSON.stringify({ guideIndex: 17, loginCount: 3 })}`],
]);

/** Opens the mode's first level from the lobby, or leads a new player into his first fight. */
async function enterGame(mode?: Mode): Promise<void> {
  game = await startGame({}, mode ? RETURNING_PLAYER_DATA : undefined, 'all');
  const { stage, engine } = game;
  engine.log.error = () => {};
  const { UIManager } = await import('#game/manager/UIManager');
  const { Game } = await import('#game/module/fight/Game');
  if (mode) {
    const { Cfg } = await import('#game/config/Cfg');
    const { MVC } = await import('#game/framework/MVC');
    const { Notifier } = await import('#game/framework/notify/Notifier');
    const { ListenID } = await import('#game/ListenID');
    const { modeCode } = await import('#game/launch/modeCode');
    while (!UIManager.getView('ui/ModeBackpackHero/M20_PrePare_Fight')) await stage.frame();
    await modeCode.load(MODES[mode]!.folder);
    const id = mode === Mode.CHAINS ? 1 : Cfg.MiniGameLv.find({ type: mode })?.id;
    const open = () => Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id, Lv: 1 }));
    void Game.requestFight(mode, open);
  }
}

/**
 * Starts a fight and interrupts the network for some seconds. Returns how many seconds the fight has run when `has` is
 * met, or NaN if this never happens.
 */
async function playThroughOutage({ mode, after = 0.3, has }: OutageCase, offline: number): Promise<number> {
  await enterGame(mode);
  const { stage } = game;
  const { UIManager } = await import('#game/manager/UIManager');
  const { Game } = await import('#game/module/fight/Game');
  await stage.seconds(after);
  stage.goOffline(offline);
  const isOpen = (view: string) => UIManager.getView(view) !== null;
  const end = stage.now + (offline + 30) * 1000;
  while (stage.now < end) {
    const { mgr } = Game;
    if (mgr && has(mgr, isOpen)) return mgr.gameTime;
    await stage.frame();
  }
  return Number.NaN;
}

it.each(OUTAGE_CASES)('$what: the fight is only delayed until the network is back', async (each) => {
  const seconds = await playThroughOutage(each, 0);
  for (const offline of [5, 15]) expect(await playThroughOutage(each, offline)).toBeCloseTo(seconds, 0);
});

it('skeletons that fail although the network works delay a fight only once, not for each monster', async () => {
  await enterGame(Mode.TIDEDEFEND);
  const { stage } = game;
  const { loadFile } = stage.host;
  stage.host.loadFile = async (bundle, name, kind) => {
    if (name.startsWith('bones/monster')) throw new Error('broken');
    return loadFile(bundle, name, kind);
  };
  const { Game } = await import('#game/module/fight/Game');
  await stage.seconds(45);
  expect(Game.mgr!.gameTime).toBeGreaterThan(15);
});

const QUESTION_VIEW = 'ui/common/alert/SelectAlert';

/**
 * Simulates that an update has removed these files. With `seconds`, they are only missing for this time. Files that are
 * already loaded aren't affected.
 */
function removeFiles(name: string, seconds = Number.POSITIVE_INFINITY): void {
  const { stage, engine } = game;
  const { loadFile } = stage.host;
  const end = stage.now + seconds * 1000;
  stage.host.loadFile = async (bundle, path, kind) => {
    if (path.includes(name) && stage.now < end) throw new engine.MissingFileError(path);
    return loadFile(bundle, path, kind);
  };
}

it.each([
  ['were removed by an update cause one offer to reload', Number.POSITIVE_INFINITY, 1],
  ['are missing for a moment cause no offer to reload', 3, 0],
])('skeletons that %s', async (_what, seconds, expected) => {
  await enterGame(Mode.TIDEDEFEND);
  removeFiles('bones/monster', seconds);
  const { UIManager } = await import('#game/manager/UIManager');
  let offers = 0;
  for (let second = 0; second < 45; second++) {
    await game.stage.seconds(1);
    if (!UIManager.getView(QUESTION_VIEW)) continue;
    offers++;
    UIManager.Close(QUESTION_VIEW);
  }
  expect(offers).toBe(expected);
});

it('the offer to reload works even if an update has removed all files', async () => {
  await enterGame();
  const { UIManager } = await import('#game/manager/UIManager');
  const { Game } = await import('#game/module/fight/Game');
  while (!Game.mgr) await game.stage.frame();
  removeFiles('');
  await game.stage.seconds(25);
  expect(UIManager.getView(QUESTION_VIEW)).not.toBeNull();
});
