import { formatStr } from '#game/language/formatStr';

export const FREE = '免费';
export const SOLD_OUT = '已售罄';

/** What a button says that costs a video, with what is left of the day. */
export const videoText = (left: number): string =>
  Number.isFinite(left) ? formatStr('免费(%d)', left) : FREE;
