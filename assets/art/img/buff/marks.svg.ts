import { album, fill, place } from '../../style/draw';
import { hues } from '../../style/palette';
import { star } from '../../style/path';
import { badge } from '../../style/signs';

/** Marks on buff cards. */
const { pictures, draw } = album('img/buff');

/** The weapon belongs to one hero alone. */
draw('exclusive', 56, 56, () => place(0, 0, 0.62, () => badge('star', hues.purple)));
/** Twinkles on rare ones. */
draw('glint', 36, 36, () => fill(star(0, 0, 17, 4, 4), '#ffffff'));

export default pictures;
