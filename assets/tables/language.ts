import type { LanguageRow } from '#game/config/languageCfg';

const rows: LanguageRow[] = [];
export default rows;
