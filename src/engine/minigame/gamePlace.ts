import { Rect } from '../core/rect';
import { shownWidth } from '../screen/shownWidth';
import { mini } from './api';

/** Where the game stands on the device's screen, in the pixels by which the host counts, from the upper left. */
export function gamePlace(): Rect {
  const { windowWidth, windowHeight } = mini.getSystemInfoSync();
  const width = shownWidth(windowWidth, windowHeight);
  return new Rect((windowWidth - width) / 2, 0, width, windowHeight);
}
