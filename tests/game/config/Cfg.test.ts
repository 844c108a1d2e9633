import { afterEach, beforeEach, expect, test } from 'vitest';
import { JsonAsset, TextAsset } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Cfg, type TableName } from '#game/config/Cfg';
import { compressTable } from '../../../tools/tables/packTables';

let game: HeadlessGame;
beforeEach(() => {
  Cfg.cfgLoadNum = 0;
});
afterEach(() => game.end());

const tableNames = Object.keys(Cfg.keyJson) as TableName[];

function createTextAsset(text: string): TextAsset {
  const asset = new TextAsset();
  asset.text = text;
  return asset;
}

test('every table loads from its packed text, and the progress bar reaches ten percent', async () => {
  game = HeadlessGame.create({
    resources: Object.fromEntries(
      tableNames.map((name) => [`config/${name}`, createTextAsset(compressTable(name))]),
    ),
  });
  const progressLabel = { string: '' };
  const progressBar = { progress: 0 };
  const displayedCaptions: string[] = [];
  const loads = tableNames.map((name) =>
    Cfg.initByBaseConfig(name, progressLabel, progressBar).then(() =>
      displayedCaptions.push(progressLabel.string),
    ),
  );
  await game.runUntilIdle();
  await Promise.all(loads);

  expect(Cfg.cfgLoadNum).toBe(tableNames.length);
  expect([progressLabel.string, progressBar.progress]).toEqual(['10%', 0.1]);
  expect(tableNames.filter((name) => Cfg[name].getArray().length === 0)).toEqual([]);
  expect(Cfg.Monster.get(30200)?.spine).toBe('bones/monster/m30200');
});

test.each([
  ['is missing', {}],
  ['has no rows', { 'config/Buff': createTextAsset('AAAA') }],
])('a table that %s stops the start with an error that names it', async (_, resources) => {
  game = HeadlessGame.create({ resources });
  game.expectError(/Cfg.initByMergeJson error/);
  const failure = expect(Cfg.initByBaseConfig('Buff')).rejects.toThrow('table "Buff" cannot be loaded');
  await game.runUntilIdle();
  await failure;
});

test.each([
  ['replaces the local one', { status: 200, text: '{"7":{"id":7}}' }, 7],
  ["is ignored if the server doesn't have it", { status: 404, text: '' }, 1],
])('a remote table %s', async (_, response, id) => {
  const local = new JsonAsset();
  local.json = { 1: { id: 1 } };
  game = HeadlessGame.create({ resources: { 'config/Tower': local }, http: async () => response });
  const load = Cfg.initRemoteJson('https://tables.test/v1/Tower');
  await game.runUntilIdle();
  await load;
  expect(Cfg.Tower.getArray()).toEqual([{ id }]);
});
