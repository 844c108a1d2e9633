import { Rect } from '../core/rect';
import { getGameWidth } from '../screen/getGameWidth';
import { miniAppApi } from './api';

/** Returns the part of the screen that the game covers, in CSS pixels from the upper left corner. */
export function getGameArea(): Rect {
  const { windowWidth, windowHeight } = miniAppApi.getSystemInfoSync();
  const width = getGameWidth(windowWidth, windowHeight);
  return new Rect((windowWidth - width) / 2, 0, width, windowHeight);
}
