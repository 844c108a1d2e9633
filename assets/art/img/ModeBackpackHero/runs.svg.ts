import { type ChestLook, chest, chests } from '../../style/chest';
import { clip, fill, outline, picture, place, shine, toon } from '../../style/draw';
import { hues } from '../../style/palette';
import { ellipse, polygon } from '../../style/path';

const pictures: Record<string, string> = {};
const i = 'img/ModeBackpackHero/';

/** Boxes along the day's score: common and big, closed and opened. */
const scoreBox = (name: string, look: ChestLook): void => {
  pictures[i + name] = picture(
    60,
    60,
    place(30, 32, 0.56, () => chest(look)),
  );
  pictures[`${i + name}_open`] = picture(
    60,
    60,
    place(30, 35, 0.52, () => chest({ ...look, open: true })),
  );
};
scoreBox('boxicon', chests.blue);
scoreBox('dailychallenge/boxicon_02', chests.gold);

/** On the wheel: the light over a sector, and the hand, which points up. */
const sector = 'M130 256L4 38C80 -8 180 -8 256 38Z';
pictures[`${i}turntable/img_zp_light`] = picture(
  260,
  260,
  clip(sector, fill(sector, '#ffffff', 0.35)) + outline(sector, '#fff3a8', 12),
);
pictures[`${i}turntable/img_zp_hand`] = picture(
  70,
  150,
  toon(polygon('35,4 62,62 48,62 48,130 22,130 22,62 8,62', 5), hues.red, { shade: 8, rim: 4 }) +
    toon(ellipse(35, 122, 24), hues.yellow, { shade: 6, rim: 4 }) +
    shine(28, 112, 7, 4),
);

export default pictures;
