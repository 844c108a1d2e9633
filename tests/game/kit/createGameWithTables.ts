import type { HeadlessGame, HeadlessGameOptions } from '#engine/headless/HeadlessGame';
import '#game/language/initlang';
import { Cfg } from '#game/config/Cfg';
import { LanguageFun } from '#game/language/LanguageFun';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { loadTablesFromSource } from '../../../tools/tables/packTables';
import { createGameWithViews } from '../runtime/createGameWithViews';

/**
 * Creates a `HeadlessGame` with the built assets, the tables and the UI layers. Only the classes that a test imports
 * are available.
 */
export async function createGameWithTables(
  language = 'zh',
  options: HeadlessGameOptions = {},
): Promise<HeadlessGame> {
  const game = createGameWithViews('built', options);
  await loadTablesFromSource();
  globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
  initlang('mokw');
  await LanguageFun.init(language);
  Manager.vo.isGetData = true;
  Manager.vo.knapsackVo = new KnapsackVo.Mgr(false, StorageID.VIruRiza);
  return game;
}
