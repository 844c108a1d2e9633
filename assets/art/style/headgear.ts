import { line, shine, toon } from './draw';
import type { Haircut, HeroLook } from './heroLook';
import { blob, ellipse, polygon } from './path';

const band = (look: HeroLook): string =>
  toon(blob('-35,-15! -20,-21 0,-23 20,-21 35,-15! 35,-5! 20,-11 0,-13 -20,-11 -35,-5!'), look.cloth, {
    shade: 3,
    rim: 2,
  }) + toon(polygon('0,-26 9,-17 0,-8 -9,-17', 2), look.trim, { shade: 3, rim: 2 });

/** Hair and hats, behind the face and over it; `behind` = the whole head from the back. */
export const headgear: Record<
  Haircut,
  { back: (l: HeroLook) => string; front: (l: HeroLook) => string; behind: (l: HeroLook) => string }
> = {
  spiky: {
    back: (l) =>
      toon(
        blob(
          '-38,12! -46,-8 -54,-26! -40,-26 -40,-48! -22,-42 -12,-62! 2,-46 22,-58! 26,-42 46,-44! 40,-24 54,-14! 42,-2 38,12!',
          0.3,
        ),
        l.hair,
        { shade: 7, rim: 4 },
      ),
    front: (l) =>
      toon(
        blob(
          '-38,-8! -40,-28 -24,-44 2,-48 28,-42 40,-26 38,-8! 30,-24 20,-12! 12,-25 0,-11! -8,-26 -22,-12! -28,-24',
          0.3,
        ),
        l.hair,
        { shade: 5, rim: 4 },
      ) +
      band({ ...l, cloth: l.cloth }).replace(/^/, '<g transform="translate(0 -13)">') +
      '</g>',
    behind: (l) =>
      toon(
        blob(
          '-36,20! -46,-4 -52,-24! -40,-26 -40,-48! -22,-42 -12,-62! 2,-46 22,-58! 26,-42 46,-44! 40,-24 52,-12! 44,4 36,20! 24,28 14,38! 4,30 -8,40! -18,28',
          0.3,
        ),
        l.hair,
        { shade: 8, rim: 4 },
      ) +
      toon(blob('-42,-12! -20,-5 20,-5 42,-12! 43,0! 20,7 -20,7 -43,0!'), l.cloth, { shade: 3, rim: 2 }) +
      toon(blob('2,2! 18,14 14,32! 5,26 -4,34! -8,18'), l.cloth, { shade: 4, rim: 2 }) +
      toon(ellipse(0, 2, 7, 6), l.cloth, { shade: 2, rim: 2 }),
  },
  ponytail: {
    back: (l) =>
      toon(blob('26,-30 52,-40 66,-14 58,16 66,36! 44,28 40,0'), l.hair, { shade: 8, rim: 4 }) +
      toon(blob('-40,24! -46,-10 -34,-40 0,-52 34,-40 46,-10 40,24! 20,10 -20,10'), l.hair, {
        shade: 7,
        rim: 4,
      }),
    front: (l) =>
      toon(
        blob('-38,10! -42,-22 -24,-44 4,-48 30,-41 42,-20 38,10! 32,-8 24,-20 -2,-26! -14,-14 -30,-10', 0.3),
        l.hair,
        { shade: 5, rim: 4 },
      ) + toon(blob('28,-44! 40,-62 52,-50 38,-40 50,-30 38,-22 28,-34'), l.cloth, { shade: 4, rim: 2 }),
    behind: (l) =>
      toon(blob('-40,22! -46,-10 -34,-40 0,-52 34,-40 46,-10 40,22! 22,32 0,30 -22,32'), l.hair, {
        shade: 8,
        rim: 4,
      }) +
      toon(blob('-10,-22 12,-22 22,10 14,40 2,58! -14,38 -20,8'), l.hair, { shade: 8, rim: 4 }) +
      toon(blob('0,-22! -18,-36 -24,-20 -18,-8 0,-20! 18,-8 24,-20 18,-36'), l.cloth, { shade: 4, rim: 2 }),
  },
  hood: {
    back: (l) =>
      toon(blob('-42,28! -50,-10 -34,-44 0,-58! 34,-44 50,-10 42,28! 0,44'), l.cloth, { shade: 8, rim: 4 }),
    front: (l) =>
      toon(blob('-30,-12! -22,-28 0,-30 22,-28 30,-12! 18,-20 8,-8! -2,-22 -14,-10!', 0.3), l.hair, {
        shade: 3,
        rim: 2,
      }) +
      toon(
        `${blob('-44,26! -50,-10 -34,-44 0,-58! 34,-44 50,-10 44,26! 34,22 34,-6 24,-30 0,-37 -24,-30 -34,-6 -34,22')}`,
        l.cloth,
        { shade: 6, rim: 4 },
      ),
    behind: (l) =>
      toon(blob('-42,26! -50,-10 -34,-44 0,-60! 34,-44 50,-10 42,26! 20,40 0,46! -20,40'), l.cloth, {
        shade: 9,
        rim: 4,
        inside: line('0,-56 -3,-20 0,10', l.cloth.dark, 3),
      }),
  },
  helmet: {
    back: () => '',
    front: (l) =>
      toon(blob('-40,2! -42,-28 -24,-48 0,-52 24,-48 42,-28 40,2! 30,-6 30,-16 -30,-16 -30,-6'), l.hair, {
        shade: 7,
        rim: 4,
      }) +
      toon(blob('-40,-20! 0,-26 40,-20! 41,-9! 0,-15 -41,-9!'), l.trim, { shade: 3, rim: 2 }) +
      toon(blob('-5,-50! -10,-66 8,-72 22,-62! 10,-60 5,-50!'), l.cloth, { shade: 4, rim: 2 }) +
      shine(-22, -36, 8, 4),
    behind: (l) =>
      toon(blob('-40,18! -44,-20 -24,-48 0,-52 24,-48 44,-20 40,18! 0,28'), l.hair, { shade: 9, rim: 4 }) +
      toon(blob('-42,-8! 0,0 42,-8! 42,4! 0,12 -42,4!'), l.trim, { shade: 3, rim: 2 }) +
      toon(blob('-5,-44! -12,-66 8,-74 22,-62! 10,-58 5,-44!'), l.cloth, { shade: 4, rim: 2 }) +
      shine(-22, -34, 8, 4),
  },
  hat: {
    back: (l) =>
      toon(blob('-38,30! -44,-4 -30,-36 30,-36 44,-4 38,30! 20,22 -20,22'), l.hair, { shade: 6, rim: 4 }),
    front: (l) =>
      toon(blob('-36,4! -34,-24 34,-24 36,4! 26,-12 10,-6! 0,-16 -14,-6! -26,-14', 0.3), l.hair, {
        shade: 3,
        rim: 2,
      }) + wizardHat(l),
    behind: (l) =>
      toon(blob('-38,28! -44,-4 -30,-36 30,-36 44,-4 38,28! 20,38 0,32 -20,38'), l.hair, {
        shade: 8,
        rim: 4,
      }) + wizardHat(l),
  },
};

function wizardHat(l: HeroLook): string {
  return (
    toon(blob('-32,-26! -18,-54 -2,-80 20,-86 34,-74! 20,-70 22,-50 32,-26!'), l.cloth, {
      shade: 8,
      rim: 4,
    }) +
    toon(blob('-56,-18 -30,-32 0,-35 30,-32 56,-18 30,-12 0,-15 -30,-12'), l.cloth, { shade: 5, rim: 3 }) +
    toon(blob('-30,-38! 0,-44 30,-38! 32,-27! 0,-33 -32,-27!'), l.trim, { shade: 3, rim: 2 })
  );
}
