import { createNamedBuffRow } from './buff';

const ids = [
  30000, 30011, 30012, 30020, 30021, 30022, 30023, 30030, 30031, 30032, 30040, 30041, 30043, 30050, 30051,
  30052, 30053,
];

/** Weather buffs. They have no effect yet. */
export const weather = ids.map((id) => createNamedBuffRow(id, 'weather'));
