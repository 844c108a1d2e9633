import { afterEach, expect, test } from 'vitest';
import { JsonAsset, TextAsset } from '#engine';
import { Stage } from '#engine/headless/stage';
import { Cfg, type TableName } from '#game/config/Cfg';
import { packTable } from '../../../tools/tables/packTables';

let stage: Stage;
afterEach(() => stage.end());

const tableNames = Object.keys(Cfg.keyJson) as TableName[];

function createTextAsset(text: string): TextAsset {
  const asset = new TextAsset();
  asset.text = text;
  return asset;
}

test('every table loads from its packed text, and the progress bar reaches ten percent', async () => {
  stage = Stage.create({
    resources: Object.fromEntries(
      tableNames.map((name) => [`config/${name}`, createTextAsset(packTable(name))]),
    ),
  });
  const caption = { string: '' };
  const bar = { progress: 0 };
  const shown: string[] = [];
  const loads = tableNames.map((name) =>
    Cfg.initByBaseConfig(name, caption, bar).then(() => shown.push(caption.string)),
  );
  await stage.idle();
  await Promise.all(loads);

  expect(tableNames).toHaveLength(54);
  expect(Cfg.cfgLoadNum).toBe(54);
  expect([caption.string, bar.progress]).toEqual(['10%', 0.1]);
  expect(tableNames.filter((name) => Cfg[name].getArray().length === 0)).toEqual([]);
  expect(Cfg.Monster.get(30200)?.spine).toBe('bones/monster/m30200');
});

test.each([
  ['is missing', {}],
  ['has no rows', { 'config/Buff': createTextAsset('AAAA') }],
])('a table that %s stops the start with an error that names it', async (_, resources) => {
  stage = Stage.create({ resources });
  stage.expectError(/Cfg.initByMergeJson error/);
  const failure = expect(Cfg.initByBaseConfig('Buff')).rejects.toThrow('table "Buff" cannot be loaded');
  await stage.idle();
  await failure;
});

test.each([
  ['replaces the local one', { status: 200, text: '{"7":{"id":7}}' }, 7],
  ["is ignored if the server doesn't have it", { status: 404, text: '' }, 1],
])('a remote table %s', async (_, answer, id) => {
  const local = new JsonAsset();
  local.json = { 1: { id: 1 } };
  stage = Stage.create({ resources: { 'config/Tower': local }, http: async () => answer });
  const load = Cfg.initRemoteJson('https://tables.test/v1/Tower');
  await stage.idle();
  await load;
  expect(Cfg.Tower.getArray()).toEqual([{ id }]);
});
