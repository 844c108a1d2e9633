import type { GameSettingRow } from '#game/config/GameSettingCfg';
import { GameSettingDefine as Setting } from '#game/config/GameSettingDefine';

const rows: GameSettingRow[] = [
  { id: Setting.tdtime, define: 'tdtime', name: Array(40).fill(60) },
  { id: Setting.tdmonappeardis, define: 'tdmonappeardis', name: [0] },
];
export default rows;
