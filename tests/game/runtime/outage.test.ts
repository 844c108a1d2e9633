import { afterEach, expect, it } from 'vitest';
import { MODES, Mode } from '#game/config/modes';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { type StartedGame, startGame } from './startGame';

let game: StartedGame;
afterEach(() => game.stage.end());

interface Case {
  what: string;
  /** What is opened from the lobby; a new player is led into his first fight. */
  mode?: Mode;
  /** Seconds after the start, or the tap, until the network goes: some files have come by then. */
  after?: number;
  /** What the player has after some seconds of the fight. */
  has(world: FightWorld, isOpen: (view: string) => boolean): boolean;
}

const hasCards: Case['has'] = (_, isOpen) => isOpen('ui/ModeChains/M33_FightBuffView');
const hasEnemies: Case['has'] = ({ monsterMap }) => monsterMap.size > 2;
const seesEnemies: Case['has'] = ({ monsterMap }) =>
  monsterMap.size > 1 && [...monsterMap.map.values()].every(({ mySkeleton }) => mySkeleton?.skeletonData);
const isTaught: Case['has'] = (_, isOpen) =>
  ['common/alert/CommonGuide', 'ModeBackpackHero/M20_FightUIView'].every((view) => isOpen(`ui/${view}`));

const CASES: Case[] = [
  { what: 'a first start', after: 0, has: hasCards },
  { what: 'a first fight', has: hasCards },
  { what: 'chapter 1', mode: Mode.CHAINS, has: hasCards },
  { what: 'the lesson of the backpack', mode: Mode.BACKPACKHERO, has: isTaught },
  { what: 'the tide', mode: Mode.TIDEDEFEND, has: hasEnemies },
  { what: 'the attack', mode: Mode.ALLOUTATTACK, after: 0.4, has: seesEnemies },
  { what: 'the middle lane', mode: Mode.GUARDINGMID, has: hasEnemies },
];

/** Who has played before begins in the lobby. */
const RETURNING = new Map([['dragon.userdata', `s${JSON.stringify({ guideIndex: 17, loginCount: 3 })}`]]);

/** Opens the mode's first level from the lobby, or leads a new player into his first fight. */
async function enter(mode?: Mode): Promise<void> {
  game = await startGame({}, mode ? RETURNING : undefined, 'all');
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
    void Game.startOnce(mode, open);
  }
}

/** For how many seconds the fight has run when the player has what he should, though the network was away. */
async function play({ mode, after = 0.3, has }: Case, offline: number): Promise<number> {
  await enter(mode);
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

it.each(CASES)('$what: an outage costs only the wait', async (each) => {
  const seconds = await play(each, 0);
  for (const offline of [5, 15]) expect(await play(each, offline)).toBeCloseTo(seconds, 0);
});

it('figures that fail although the network answers hold a fight up once, not with each who wears them', async () => {
  await enter(Mode.TIDEDEFEND);
  const { stage } = game;
  const { file } = stage.host;
  stage.host.file = async (bundle, name, kind) => {
    if (name.startsWith('bones/monster')) throw new Error('broken');
    return file(bundle, name, kind);
  };
  const { Game } = await import('#game/module/fight/Game');
  await stage.seconds(45);
  expect(Game.mgr!.gameTime).toBeGreaterThan(15);
});

const QUESTION = 'ui/common/alert/SelectAlert';

/** An update takes away what the page hasn't loaded yet of these files, or something answers in their place for a while. */
function takeAway(name: string, seconds = Number.POSITIVE_INFINITY): void {
  const { stage, engine } = game;
  const { file } = stage.host;
  const end = stage.now + seconds * 1000;
  stage.host.file = async (bundle, path, kind) => {
    if (path.includes(name) && stage.now < end) throw new engine.MissingFile(path);
    return file(bundle, path, kind);
  };
}

it.each([
  ['an update has taken away bring the offer of a new page, once', Number.POSITIVE_INFINITY, 1],
  ['are gone for a moment bring none', 3, 0],
])('figures that %s', async (_what, seconds, expected) => {
  await enter(Mode.TIDEDEFEND);
  takeAway('bones/monster', seconds);
  const { UIManager } = await import('#game/manager/UIManager');
  let offers = 0;
  for (let second = 0; second < 45; second++) {
    await game.stage.seconds(1);
    if (!UIManager.getView(QUESTION)) continue;
    offers++;
    UIManager.Close(QUESTION);
  }
  expect(offers).toBe(expected);
});

it('an update that takes everything away leaves the question for a new page', async () => {
  await enter();
  const { UIManager } = await import('#game/manager/UIManager');
  const { Game } = await import('#game/module/fight/Game');
  while (!Game.mgr) await game.stage.frame();
  takeAway('');
  await game.stage.seconds(25);
  expect(UIManager.getView(QUESTION)).not.toBeNull();
});
