import { readdirSync } from 'node:fs';
import { afterAll, expect, it } from 'vitest';
import { Label } from '#engine';
import { MVC } from '#game/framework/MVC';
import { modeCode } from '#game/launch/modeCode';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { gameStage } from '../kit/gameStage';

const stage = await gameStage();
afterAll(() => stage.end());

const tips = () =>
  UIManager.layerRoots(MVC.eUILayer.Guide)
    .getComponentsInChildren(Label)
    .map(({ string }) => string);

/** The scene comes with the frames. */
async function prepare(mode: Game.Mode): Promise<boolean> {
  const answer = Game.prepare(mode);
  await stage.seconds(0.5);
  return answer;
}

it('a fight can be paid for once it can be opened; a tip says when it cannot come', async () => {
  const asked: string[] = [];
  const has = () => true;
  Manager.code = { has, load: async (folder) => void asked.push(folder) };
  expect([await prepare(Game.Mode.CHAINS), asked]).toEqual([true, ['ModeChains']]);

  Manager.code = { has, load: () => Promise.reject(new Error('offline')) };
  stage.expectError('CHAINS could not be loaded');
  expect(await prepare(Game.Mode.CHAINS)).toBe(false);
  expect(tips()).toEqual(['加载失败，请检查网络']);

  Manager.code = { has: () => false, load: async () => {} };
  expect(await prepare(Game.Mode.TOWER)).toBe(false);
  expect(tips()).toContain('敬请期待');
});

it('every mode with code of its own is loaded by its folder; the lobby comes with the features', () => {
  const hasCode = (folder: string) =>
    readdirSync(`src/game/module/${folder}`).some((file) => file !== 'events.ts');
  const modes = readdirSync('src/game/module').filter((name) => name.startsWith('Mode') && hasCode(name));
  expect(modes.filter((folder) => !modeCode.has(folder))).toEqual([]);
  expect(modeCode.loadFor('ui/ModeBackpackHero/M20_PrePare_Fight')).toBeNull();
});
