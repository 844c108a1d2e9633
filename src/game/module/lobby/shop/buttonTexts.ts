import { formatStr } from '#game/language/formatStr';

export const FREE_TEXT = '免费';
export const SOLD_OUT_TEXT = '已售罄';

/**
 * Returns the label of a button that requires a rewarded ad. `left` is the number of purchases left today, or -1 if
 * there is no limit.
 */
export const getAdButtonText = (left: number): string => (left < 0 ? FREE_TEXT : formatStr('免费(%d)', left));
