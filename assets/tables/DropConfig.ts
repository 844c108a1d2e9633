import type { DropConfigRow } from '#game/config/DropConfigCfg';
import { DropConfigDefine as PickUp } from '#game/config/DropConfigDefine';

const ids = Object.values(PickUp).filter((id) => typeof id === 'number');

const rows: DropConfigRow[] = ids.map((id) => ({ id, define: PickUp[id] }));
export default rows;
