import { assets, host, JsonAsset, log, TextAsset } from '#engine';
import { readers } from './readers';
import type { RowMap, TConfig } from './TConfig';
import { unpackTable } from './unpack';

export type TableName = keyof typeof readers;

/** Where the start shows how far it is; either may be missing. */
type Caption = { string: string } | null;
type Bar = { progress: number } | null;

const REQUEST_TIMEOUT = 5000;

/** The loading half of `Cfg`: the start asks for every table of `keyJson` at once and waits for all. */
export class TableLoader {
  readonly keyJson = Object.fromEntries(Object.keys(readers).map((name) => [name, 1])) as Record<
    TableName,
    1
  >;
  /** Tables loaded so far. */
  cfgLoadNum = 0;

  /** Loads a table's packed asset. A failure names the table, so that the start can say what is missing. */
  async initByBaseConfig(name: TableName, caption?: Caption, bar?: Bar): Promise<void> {
    let asset: TextAsset | undefined;
    try {
      asset = await assets.load(`config/${name}`, TextAsset);
      this.install(name, unpackTable(asset.text), caption, bar);
    } catch (cause) {
      // A half file would be found again by whoever tries again.
      if (asset) assets.release(asset);
      log.error('Cfg.initByMergeJson error', name, cause);
      throw new Error(`table "${name}" cannot be loaded: ${messageOf(cause)}`, { cause });
    }
  }

  /** Never back. */
  showLoaded(percent: number, caption?: Caption, bar?: Bar): void {
    const shown = Math.max(Math.floor(percent), Math.round((bar?.progress ?? 0) * 100));
    if (caption) caption.string = `${shown}%`;
    if (bar) bar.progress = shown / 100;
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

  // The loaders below serve builds that ship their tables as plain JSON or keep them on a server.

  /** Every JSON asset of the folder. */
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
      const reader = readerOf(name);
      if (reader) reader.initByMap(json);
      else log.warn('Cfg.initBySingleJson null, ', name);
    }
  }

  async initLocalJson(name: string, caption?: Caption, bar?: Bar): Promise<void> {
    const asset = await assets.load(`config/${name}`, JsonAsset);
    this.install(name, asset.json, caption, bar);
  }

  /** The address has no extension; without an answer the local table serves. */
  async initRemoteJson(address: string, caption?: Caption, bar?: Bar): Promise<void> {
    const text = await download(`${address}.json`, 'application/json');
    const name = tableAt(address);
    if (text === null) await this.initLocalJson(name, caption, bar);
    else this.install(name, JSON.parse(text), caption, bar);
  }

  /** As `initRemoteJson`, in the packed form. */
  async initRemoteConfig(address: string, caption?: Caption, bar?: Bar): Promise<void> {
    const text = await download(`${address}.config`, 'text/plain');
    const name = tableAt(address);
    const packed = text ?? (await assets.load(`config/${name}`, TextAsset)).text;
    this.install(name, unpackTable(packed), caption, bar);
  }

  private install(name: string, rows: RowMap<object>, caption?: Caption, bar?: Bar): void {
    const reader = readerOf(name);
    if (!reader) throw new Error(`no table is called "${name}"`);
    reader.initByMap(rows);
    this.cfgLoadNum++;
    // The other ninety percent belong to the login.
    this.showLoaded(Math.min(this.cfgLoadNum, 10), caption, bar);
  }
}

function readerOf(name: string): TConfig<object> | undefined {
  return Object.hasOwn(readers, name)
    ? (readers[name as TableName] as unknown as TConfig<object>)
    : undefined;
}

const tableAt = (address: string): string => address.slice(address.lastIndexOf('/') + 1);
const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

/** The body of a good answer, else null. */
async function download(url: string, contentType: string): Promise<string | null> {
  const headers = { 'content-type': contentType };
  const answer = await host.http({ url, headers, timeout: REQUEST_TIMEOUT }).catch(() => null);
  return answer?.status === 200 ? answer.text : null;
}
