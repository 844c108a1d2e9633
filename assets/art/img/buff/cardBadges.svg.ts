import { createPictureSet, fillPath, place } from '../../style/draw';
import { hues } from '../../style/palette';
import { star } from '../../style/path';
import { drawSymbolBadge } from '../../style/symbols';

/** Badges and sparkles on buff cards. */
const { pictures, draw } = createPictureSet('img/buff');

/** Star badge on the cards of weapons that only one hero can use. */
draw('exclusive', 56, 56, () => place(0, 0, 0.62, () => drawSymbolBadge('star', hues.purple)));
/** Sparkle on rare cards. */
draw('glint', 36, 36, () => fillPath(star(0, 0, 17, 4, 4), '#ffffff'));

export default pictures;
