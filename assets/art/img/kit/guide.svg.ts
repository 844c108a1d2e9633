import { outline, picture } from '../../style/draw';
import { box } from '../../style/path';

/** The same darkness as around the hole, in its corners. */
const corners = `<path fill-rule="evenodd" fill="#000" opacity="0.6" d="M0 0H80V80H0Z ${box(4, 4, 72, 72, 22)}"/>`;

export default {
  /** The rim of the guide's hole: makes it round. */
  'img/kit/focus': picture(
    80,
    80,
    corners + outline(box(4, 4, 72, 72, 22), '#ffffff', 8) + outline(box(4, 4, 72, 72, 22), '#ffc83d', 5),
    { border: 34 },
  ),
};
