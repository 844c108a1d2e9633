import { assets, JsonAsset, log, platform, TextAsset } from '#engine';
import { tableReaders } from './readers';
import type { RowMap, TConfig } from './TConfig';
import { unpackTable } from './unpackTable';

export type TableName = keyof typeof tableReaders;

/** Label that displays the loading progress, if there is one. */
type ProgressLabel = { string: string } | null;
type ProgressIndicator = { progress: number } | null;

const REQUEST_TIMEOUT_MS = 5000;

/**
 * The part of `Cfg` that loads the tables. At startup, the game requests all tables in `keyJson` at once and waits for
 * them.
 */
export class TableLoader {
  readonly keyJson = Object.fromEntries(Object.keys(tableReaders).map((name) => [name, 1])) as Record<
    TableName,
    1
  >;
  /** Number of tables loaded so far. */
  cfgLoadNum = 0;

  /** Loads a table from its packed asset. If this fails, the error message contains the name of the table. */
  async initByBaseConfig(
    name: TableName,
    progressLabel?: ProgressLabel,
    progressBar?: ProgressIndicator,
  ): Promise<void> {
    let asset: TextAsset | undefined;
    try {
      asset = await assets.load(`config/${name}`, TextAsset);
      this.storeTable(name, unpackTable(asset.text), progressLabel, progressBar);
    } catch (cause) {
      // Release the damaged file. Otherwise, the next attempt would get it from the cache again.
      if (asset) assets.release(asset);
      log.error('Cfg.initByMergeJson error', name, cause);
      throw new Error(`table "${name}" cannot be loaded: ${getErrorMessage(cause)}`, { cause });
    }
  }

  /** Displays the loading progress. The displayed value never decreases. */
  showProgress(percent: number, progressLabel?: ProgressLabel, progressBar?: ProgressIndicator): void {
    const percentShown = Math.max(Math.floor(percent), Math.round((progressBar?.progress ?? 0) * 100));
    if (progressLabel) progressLabel.string = `${percentShown}%`;
    if (progressBar) progressBar.progress = percentShown / 100;
  }

  HasTag(row: { tags?: string[] }, tag: string): boolean {
    return row.tags?.includes(tag) ?? false;
  }

  selectArray<Value>(
    lists: Record<string, Value[]>,
    key: string | number,
    index: number,
    fallback: Value,
  ): Value {
    return lists[key]?.[index] || fallback;
  }

  // The following methods are for builds that contain their tables as plain JSON or load them from a server.

  /** Loads all tables from the JSON files in the folder `config`. */
  async initBySingleJson(): Promise<void> {
    const tables = await new Promise<JsonAsset[]>((resolve, reject) => {
      assets.resources.loadDir('config', JsonAsset, null, (error, found) =>
        error ? reject(error) : resolve(found),
      );
    }).catch((error) => {
      log.error('Cfg.initBySingleJson error', error);
      throw error;
    });
    for (const { name, json } of tables) {
      const reader = findTableReader(name);
      if (reader) reader.initByMap(json);
      else log.warn('Cfg.initBySingleJson null, ', name);
    }
  }

  async initLocalJson(
    name: string,
    progressLabel?: ProgressLabel,
    progressBar?: ProgressIndicator,
  ): Promise<void> {
    const asset = await assets.load(`config/${name}`, JsonAsset);
    this.storeTable(name, asset.json, progressLabel, progressBar);
  }

  /**
   * Loads a table from a server. If the server doesn't respond, the local table is used. The URL has no file extension.
   */
  async initRemoteJson(
    url: string,
    progressLabel?: ProgressLabel,
    progressBar?: ProgressIndicator,
  ): Promise<void> {
    const text = await downloadText(`${url}.json`, 'application/json');
    const name = getTableName(url);
    if (text === null) await this.initLocalJson(name, progressLabel, progressBar);
    else this.storeTable(name, JSON.parse(text), progressLabel, progressBar);
  }

  /**
   * Loads a packed table from a server. If the server doesn't respond, the local table is used. The URL has no file
   * extension.
   */
  async initRemoteConfig(
    url: string,
    progressLabel?: ProgressLabel,
    progressBar?: ProgressIndicator,
  ): Promise<void> {
    const text = await downloadText(`${url}.config`, 'text/plain');
    const name = getTableName(url);
    const packed = text ?? (await assets.load(`config/${name}`, TextAsset)).text;
    this.storeTable(name, unpackTable(packed), progressLabel, progressBar);
  }

  private storeTable(
    name: string,
    rows: RowMap<object>,
    progressLabel?: ProgressLabel,
    progressBar?: ProgressIndicator,
  ): void {
    const reader = findTableReader(name);
    if (!reader) throw new Error(`there is no table "${name}"`);
    reader.initByMap(rows);
    this.cfgLoadNum++;
    // Loading the tables only fills ten percent of the progress bar. The login fills the rest.
    this.showProgress(Math.min(this.cfgLoadNum, 10), progressLabel, progressBar);
  }
}

function findTableReader(name: string): TConfig<object> | undefined {
  return Object.hasOwn(tableReaders, name)
    ? (tableReaders[name as TableName] as unknown as TConfig<object>)
    : undefined;
}

const getTableName = (url: string): string => url.slice(url.lastIndexOf('/') + 1);
const getErrorMessage = (error: unknown): string => (error instanceof Error ? error.message : String(error));

/** Returns the body of a successful response, or null if the request failed. */
async function downloadText(url: string, contentType: string): Promise<string | null> {
  const headers = { 'content-type': contentType };
  const response = await platform.http({ url, headers, timeoutMs: REQUEST_TIMEOUT_MS }).catch(() => null);
  return response?.status === 200 ? response.text : null;
}
