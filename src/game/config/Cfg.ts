import { tableReaders } from './readers';
import { TableLoader } from './TableLoader';

export type { TableName } from './TableLoader';
export { copyRow, TConfig } from './TConfig';

/**
 * All game content and balance data, for example `Cfg.Monster.get(30200)`. It is loaded once at the start and can then
 * be read at any time.
 */
export const Cfg: TableLoader & Readonly<typeof tableReaders> = Object.assign(
  new TableLoader(),
  tableReaders,
);
