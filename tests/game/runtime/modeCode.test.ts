import { readdirSync } from 'node:fs';
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Label, Node } from '#engine';
import { MissingFile } from '#engine/core/host';
import { MVC } from '#game/framework/MVC';
import { modeCode } from '#game/launch/modeCode';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { gameStage } from '../kit/gameStage';

const stage = await gameStage();
SdkAlertAdapter.setAdapter(AlertManager);
afterAll(() => stage.end());

const tips = () =>
  [MVC.eUILayer.Guide, MVC.eUILayer.Tips]
    .flatMap((layer) => UIManager.layerRoots(layer).getComponentsInChildren(Label))
    .map(({ string }) => string);

/** The scene comes with the frames. */
async function prepare(mode: Game.Mode): Promise<boolean> {
  const answer = Game.prepare(mode);
  await stage.seconds(0.5);
  return answer;
}

it('a fight can be paid for once it can be opened; a tip says when there is none yet', async () => {
  const asked: string[] = [];
  Manager.code = { has: () => true, load: async (folder) => void asked.push(folder) };
  expect([await prepare(Game.Mode.CHAINS), asked]).toEqual([true, ['ModeChains']]);

  Manager.code = { has: () => false, load: async () => {} };
  expect(await prepare(Game.Mode.TOWER)).toBe(false);
  expect(tips()).toContain('敬请期待');
});

it('offers a new page when an update has taken the fight’s files away', async () => {
  stage.expectError('TIDEDEFEND could not be loaded');
  Manager.code = { has: () => true, load: async () => {} };
  const { file } = stage.host;
  stage.host.file = async (bundle, name, kind) => {
    if (name.includes('ModeTideDefend')) throw new MissingFile(name);
    return file(bundle, name, kind);
  };
  expect(await prepare(Game.Mode.TIDEDEFEND)).toBe(false);
  expect(UIManager.isAsked('ui/common/alert/SelectAlert')).toBe(true);
  UIManager.Close('ui/common/alert/SelectAlert');
  stage.host.file = file;
  await stage.seconds(1);
});

it('tells of a view whose code an update has taken away that it has gone', async () => {
  const load = vi.spyOn(modeCode, 'load').mockRejectedValue(new Error('Failed to fetch'));
  await expect(modeCode.loadFor('ui/ModeTideDefend/M34_Unmade')).rejects.toBeInstanceOf(MissingFile);
  load.mockRestore();
});

describe('while a fight is on its way', () => {
  const QUESTION = 'ui/common/alert/SelectAlert';
  let arrive = () => {};
  let answers: boolean[] = [];
  /** The player taps "Play". */
  const ask = () => void Game.prepare(Game.Mode.CHAINS).then((answer) => answers.push(answer));
  beforeEach(() => {
    answers = [];
    const load = () =>
      new Promise<void>((resolve) => {
        arrive = resolve;
      });
    Manager.code = { has: () => true, load };
  });

  it('code that never answers is given up with an offer to begin anew', async () => {
    stage.expectError('CHAINS could not be loaded');
    const reload = vi.spyOn(stage.host, 'reload');
    ask();
    await stage.seconds(11);
    UIManager.getView(QUESTION)!.onConfirm();
    await stage.seconds(1);
    expect([answers, reload.mock.calls.length]).toEqual([[false], 1]);
    // It comes after all.
    arrive();
    Manager.code = { has: () => true, load: async () => {} };
    await stage.frame();
    expect(await prepare(Game.Mode.CHAINS)).toBe(true);
  });

  it.each([
    { title: 'is refused for some seconds comes all the same', offline: 5, tip: false, question: false },
    { title: 'is refused for long is given up', offline: 30, tip: true, question: false },
    { title: 'fails although the network answers wants a new page', offline: 5, tip: false, question: true },
  ])('code that $title', async ({ offline, tip, question }) => {
    const isThere = !tip && !question;
    if (!isThere) stage.expectError('CHAINS could not be loaded');
    stage.goOffline(offline);
    // Some browsers never ask again for what failed once.
    const load = async () => {
      if (question || !(await stage.host.isOnline())) throw new Error('offline');
    };
    Manager.code = { has: () => true, load };
    ask();
    await stage.seconds(11);
    const isTold = tips().includes('加载失败，请检查网络');
    expect([answers, isTold, UIManager.isAsked(QUESTION)]).toEqual([[isThere], tip, question]);
    if (question) UIManager.Close(QUESTION);
    await stage.seconds(25);
    Manager.code = { has: () => true, load: async () => {} };
    expect(await prepare(Game.Mode.CHAINS)).toBe(true);
  });

  it.each([
    ['the player opens something else', true, false],
    ['the game opens something by itself', false, true],
  ])('and %s', async (_what, isPlayer, isWanted) => {
    const button = new Node('button');
    button.setContentSize(100, 100);
    button.parent = UIManager.layerRoots(MVC.eUILayer.Main);
    const open = () => UIManager.Open('ui/common/alert/CommonAlert');
    button.on('touchend', open);
    ask();
    if (isPlayer) await stage.tap(button);
    else open();
    arrive();
    await stage.seconds(1);
    expect(answers).toEqual([isWanted]);
    UIManager.Close('ui/common/alert/CommonAlert');
    button.destroy();
    await stage.seconds(1);
  });

  it('another one that the player taps takes its place', async () => {
    const started: number[] = [];
    const tap = (mode: Game.Mode, level: number) => void Game.startOnce(mode, () => started.push(level));
    tap(Game.Mode.BACKPACKHERO, 1);
    const arriveFirst = arrive;
    for (const level of [2, 3]) tap(Game.Mode.CHAINS, level);
    arriveFirst();
    await stage.seconds(0.5);
    expect(started).toEqual([]);
    arrive();
    await stage.seconds(0.5);
    expect(started).toEqual([3]);
  });
});

it('every mode with code of its own is loaded by its folder; the lobby comes with the features', () => {
  const hasCode = (folder: string) =>
    readdirSync(`src/game/module/${folder}`).some((file) => file !== 'events.ts');
  const modes = readdirSync('src/game/module').filter((name) => name.startsWith('Mode') && hasCode(name));
  expect(modes.filter((folder) => !modeCode.has(folder))).toEqual([]);
  expect(modeCode.loadFor('ui/ModeBackpackHero/M20_PrePare_Fight')).toBeNull();
});
