import { readers } from './readers';
import { TableLoader } from './TableLoader';

export type { TableName } from './TableLoader';
export { copyRow, TConfig } from './TConfig';

/** All balance and content of the game: `Cfg.Monster.get(30200)`. Loaded once at the start, then read at any time. */
export const Cfg: TableLoader & Readonly<typeof readers> = Object.assign(new TableLoader(), readers);
