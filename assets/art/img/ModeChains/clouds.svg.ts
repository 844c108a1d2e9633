import { createPicture, fill, fillGradient, place } from '../../style/draw';
import { ellipse } from '../../style/path';

/**
 * Ellipses that form a cloud: x, y, horizontal radius, and the vertical radius if it differs. The last one fills the
 * middle.
 */
const PUFF_ELLIPSES = [
  [-86, 8, 22],
  [-58, -10, 30],
  [-20, -20, 36],
  [26, -24, 40],
  [62, -8, 32],
  [88, 10, 20],
  [-62, 22, 25],
  [-26, 32, 27],
  [14, 26, 32],
  [54, 24, 26],
  [0, 4, 60, 30],
] as const;

/** Returns all ellipses as one shape, moved up by `rise` and with radii reduced by `less`. */
const getCloudOutline = (rise: number, less: number): string =>
  PUFF_ELLIPSES.map(([x, y, rx, ry = rx]) => ellipse(x, y - rise, rx - less, ry - less)).join(' ');

/** Draws a cloud that is darker towards its lower edge, so that overlapping clouds remain distinguishable. */
const drawCloud = (light: string, low: string, shade: string): string =>
  fill(getCloudOutline(0, 0), shade) +
  fillGradient(
    getCloudOutline(5, 2),
    [0, -60, 0, 60],
    [
      [0, light],
      [0.45, light],
      [1, low],
    ],
  );

/** Clouds that gather around the boss. They also drift over the road in Dragon War. */
export default {
  'img/ModeChains/bg/yun01': createPicture(
    300,
    180,
    place(150, 90, 1.32, () => drawCloud('#ffffff', '#d3e6fb', '#a9c8ec')),
  ),
  'img/ModeChains/bg/yun02': createPicture(
    300,
    180,
    place(150, 90, 1.32, () => drawCloud('#f6faff', '#c3dbf6', '#9dbfe6'), 0, true),
  ),
};
