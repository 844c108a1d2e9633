import type { HandlerSource } from '#engine/prefab/sourceFields';

export type ClickHandlers = HandlerSource | readonly HandlerSource[];

export const handlers = (click?: ClickHandlers): readonly HandlerSource[] => (click ? [click].flat() : []);
