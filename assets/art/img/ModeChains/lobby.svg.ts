import { createPicture, drawGlow, fillPath, fillWithGradient, place, withPenWidth } from '../../style/draw';
import { drawGrassOrRipples, type Landscape, landscapes } from '../../style/landscapes';
import { INK_COLOR } from '../../style/palette';
import { box, ellipse, getSunburstOutline, taperedLine } from '../../style/path';
import { createRandomGenerator } from '../../style/random';
import { drawCastle, drawCloud, drawHill, drawMountain, drawPine } from '../../style/scenery';

const BACKGROUND_WIDTH = 750;
const BACKGROUND_HEIGHT = 1700;

/**
 * Draws the background of the chapter page. The meadow below the sky has little detail, so that the cards and buttons
 * on it stand out.
 */
function drawLobbyPageBackground(land: Landscape, glowColor: string): string {
  const random = createRandomGenerator(4);
  const [top, middle, bottom] = land.sky;
  const tallObjects = (
    [
      [50, 1010],
      [705, 1030],
      [20, 1130],
      [738, 1170],
      [34, 1290],
      [716, 1330],
    ] as const
  )
    .map(
      ([x, y], i) =>
        fillPath(ellipse(x + 6, y + 2, 46, 12), INK_COLOR, 0.2) +
        place(x, y, 1.25 + i * 0.08, land.tallDecorationPainters[i % land.tallDecorationPainters.length]),
    )
    .join('');
  const pineHue = {
    light: land.middleHillsHue.base,
    base: land.middleHillsHue.dark,
    dark: land.distantHillsHue.dark,
  };
  const road = (points: Parameters<typeof taperedLine>[0]): string =>
    fillPath(taperedLine(points), land.groundHue.dark, 0.5) +
    fillPath(taperedLine(points.map(([x, y, width]) => [x, y, width * 0.84])), land.groundHue.light);
  return (
    fillWithGradient(
      box(0, 0, BACKGROUND_WIDTH, 1000),
      [0, 0, 0, 900],
      [
        [0, top],
        [0.55, middle],
        [1, bottom],
      ],
    ) +
    fillPath(getSunburstOutline(375, 760, 1500, 14, 0.2), '#ffffff', 0.1) +
    drawGlow(375, 760, 420, [
      [0, glowColor, 0.85],
      [1, glowColor, 0],
    ]) +
    (
      [
        [130, 250, 1.1],
        [620, 330, 1],
        [60, 520, 0.8],
        [690, 600, 0.7],
        [400, 130, 0.8],
      ] as const
    )
      .map(([x, y, s]) => place(x, y, s, () => drawCloud(...(land.cloudColors ?? []))))
      .join('') +
    drawMountain(120, 900, 420, 260, land.distantHillsHue, land.peakColors) +
    drawMountain(620, 900, 460, 320, land.distantHillsHue, land.peakColors) +
    drawHill('-20,880 160,850 340,872 520,850 770,866', land.distantHillsHue, 12) +
    place(560, 862, 1.3, () => drawCastle()) +
    [150, 176, 202]
      .map((x, i) => place(x, 868 + (i % 2) * 5, 0.36, () => drawPine(pineHue, false)))
      .join('') +
    drawHill('-20,944 190,920 400,938 600,916 770,936', land.middleHillsHue, 14) +
    road([
      [556, 866, 12],
      [520, 900, 18],
      [440, 930, 26],
      [424, 962, 34],
      [486, 990, 42],
      [500, 1024, 48],
    ]) +
    drawHill('-20,1020 190,996 400,1014 600,996 770,1016', land.groundHue, 16) +
    road([
      [500, 1006, 50],
      [486, 1036, 58],
      [436, 1082, 74],
      [392, 1150, 98],
      [382, 1240, 126],
      [398, 1350, 160],
      [396, 1500, 206],
      [360, 1760, 280],
    ]) +
    Array.from({ length: 26 }, (_, i) =>
      place(40 + random() * (BACKGROUND_WIDTH - 80), 1060 + (i + random()) * 25, 1, () =>
        drawGrassOrRipples(land),
      ),
    ).join('') +
    Array.from({ length: 18 }, (_, i) => {
      // Distance from the side of the picture. It is limited, to keep the road in the middle clear.
      const sideDistance = 30 + random() * 170;
      return withPenWidth(3, () =>
        place(
          i % 2 ? sideDistance : BACKGROUND_WIDTH - sideDistance,
          1080 + (i + random()) * 34,
          1,
          land.smallDecorationPainters[i % land.smallDecorationPainters.length],
        ),
      );
    }).join('') +
    tallObjects
  );
}

/** Backgrounds of the chapter page, one for each difficulty. */
export default {
  'img/ModeChains/bg/bg_ptms': createPicture(
    BACKGROUND_WIDTH,
    BACKGROUND_HEIGHT,
    drawLobbyPageBackground(landscapes[0], '#fffbe0'),
    { excludeFromAtlas: true },
  ),
  'img/ModeChains/bg/bg_knms': createPicture(
    BACKGROUND_WIDTH,
    BACKGROUND_HEIGHT,
    drawLobbyPageBackground(landscapes[5], '#ffd8f0'),
    { excludeFromAtlas: true },
  ),
  'img/ModeChains/bg/bg_dyms': createPicture(
    BACKGROUND_WIDTH,
    BACKGROUND_HEIGHT,
    drawLobbyPageBackground(landscapes[7], '#ffb060'),
    { excludeFromAtlas: true },
  ),
};
