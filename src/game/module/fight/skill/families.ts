/** Ids come in blocks of this size, one a family: the first is its level 1. */
const FAMILY = 20;

export const familyOf = (id: number): number => FAMILY * Math.floor(id / FAMILY);
export const levelOf = (id: number): number => (id % FAMILY) + 1;
