import { createPicture, fillPath, fillWithGradient, place } from '../../style/draw';
import { ellipse } from '../../style/path';

/**
 * Ellipses that form a cloud: [x, y, horizontal radius, vertical radius]. Without a vertical radius, the ellipse is a
 * circle. The last ellipse fills the middle of the cloud.
 */
const CLOUD_ELLIPSES = [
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

/** Returns the outline of a cloud that is moved up by `rise`. All radii are reduced by `inset`. */
const getCloudOutline = (rise: number, inset: number): string =>
  CLOUD_ELLIPSES.map(([x, y, rx, ry = rx]) => ellipse(x, y - rise, rx - inset, ry - inset)).join(' ');

/** Draws a cloud that is darker towards its lower edge, so that overlapping clouds remain distinguishable. */
const drawCloud = (topColor: string, bottomColor: string, edgeColor: string): string =>
  fillPath(getCloudOutline(0, 0), edgeColor) +
  fillWithGradient(
    getCloudOutline(5, 2),
    [0, -60, 0, 60],
    [
      [0, topColor],
      [0.45, topColor],
      [1, bottomColor],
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
