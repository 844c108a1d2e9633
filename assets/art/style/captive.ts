import { line, outline, toon } from './draw';
import { hues, INK } from './palette';
import { blob, box } from './path';

/** What a captive is tied to, 190 tall. */
export const post = (): string =>
  toon(box(-15, -78, 30, 172, 5), hues.wood, {
    shade: 8,
    rim: 4,
    inside: line('-5,-70 -3,-20 -6,20', hues.wood.dark, 3) + line('7,-50 5,10 8,80', hues.wood.dark, 3),
  }) + toon(blob('-20,-74! -13,-96 13,-96 20,-74!'), hues.wood, { shade: 5, rim: 3 });

/** Wound three times around the arms and the trunk. */
export const rope = (): string => {
  const turns = [-12, 0, 12].map((y) => `M-29 ${y - 3}C-14 ${y + 5} 14 ${y + 5} 29 ${y - 3}`).join('');
  return (
    outline(turns, INK, 13) +
    outline(turns, hues.cream.dark, 8) +
    outline(turns, hues.cream.base, 3.5) +
    toon(blob('-7,-6 7,-6 8,8 -8,8'), hues.cream, { shade: 3, rim: 0 })
  );
};

export const sweat = (): string => toon(blob('0,-10! 6,2 0,8 -6,2'), hues.ice, { shade: 2, rim: 1 });
