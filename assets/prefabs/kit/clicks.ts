import type { HandlerSource } from '#engine/prefab/sourceFields';

/** One handler, or several. */
export type Click = HandlerSource | readonly HandlerSource[];

export const handlers = (click?: Click): readonly HandlerSource[] => (click ? [click].flat() : []);
