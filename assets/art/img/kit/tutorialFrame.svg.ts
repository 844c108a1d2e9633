import { createPicture, strokePath } from '../../style/draw';
import { box } from '../../style/path';

/**
 * Darkens the corners of the area that the tutorial highlights, so that the area looks rounded. The colour and opacity
 * are those of the dark layer around the area.
 */
const darkenedCorners = `<path fill-rule="evenodd" fill="#22104d" opacity="0.49" d="M0 0H80V80H0Z ${box(4, 4, 72, 72, 22)}"/>`;

export default {
  /** Frame around the area that the tutorial highlights. */
  'img/kit/focus': createPicture(
    80,
    80,
    darkenedCorners +
      strokePath(box(4, 4, 72, 72, 22), '#ffffff', 8) +
      strokePath(box(4, 4, 72, 72, 22), '#ffc83d', 5),
    { border: 34 },
  ),
};
