import { formatStr } from '#game/language/formatStr';

export const FREE = '免费';
export const SOLD_OUT = '已售罄';

/** What a button says that costs a video, with what is left of the day; -1 = without a limit. */
export const videoText = (left: number): string => (left < 0 ? FREE : formatStr('免费(%d)', left));
