import type { Mgr } from './Mgr';

/** The latest bag of each name. */
export const KMap = new Map<string, Mgr>();
