/*
 * Draws the game's icon as SVG text, once, when the module is first imported. Later pieces of the
 * joined string cover earlier ones, so the order runs from the sky through the rays and glow to
 * the dragon and finally the hero.
 */
import { dragonColors, drawDragonHead } from '../../assets/art/style/dragon';
import { createPicture, drawGlow, fillPath, fillWithGradient, place } from '../../assets/art/style/draw';
import { drawHero } from '../../assets/art/style/hero';
import { heroAppearances } from '../../assets/art/style/heroAppearance';
import { box, polygon } from '../../assets/art/style/path';
import { drawHeroSword } from '../../assets/art/style/weapons';

/** Width and height of the game's icon in pixels. */
export const ICON_SIZE = 192;
/**
 * The rays and the glow share this centre, so moving it moves both.
 */
const SUN_POSITION = [84, 104] as const;

const sunRaysSvg = Array.from({ length: 10 }, (_, i) => {
  // At 1.5 times the icon's size, a ray ends 288 pixels from the sun. The farthest corner is about
  // 150 away, so the outer edges stay outside the picture.
  const getRayPoint = (angle: number): [number, number] => [
    SUN_POSITION[0] + Math.cos(angle) * ICON_SIZE * 1.5,
    SUN_POSITION[1] + Math.sin(angle) * ICON_SIZE * 1.5,
  ];
  // Rays start π/5 (about 0.63) radians apart and are 0.3 wide, which leaves gaps of about 0.33.
  const startAngle = (i * Math.PI) / 5 + 0.1;
  return fillPath(
    polygon([[...SUN_POSITION], getRayPoint(startAngle), getRayPoint(startAngle + 0.3)]),
    '#ffffff',
    0.22,
  );
}).join('');

const heroSwordSvg = `<g transform="translate(0 -32)">${drawHeroSword()}</g>`;

/** The game's icon on the player's phone, with the hero in front of the dragon. Platforms round its corners. */
export const icon = createPicture(
  ICON_SIZE,
  ICON_SIZE,
  fillWithGradient(
    box(0, 0, ICON_SIZE, ICON_SIZE),
    [0, 0, 0, ICON_SIZE],
    [
      [0, '#2a62d8'],
      [0.55, '#3fa4f5'],
      [1, '#9fe0ff'],
    ],
  ) +
    sunRaysSvg +
    drawGlow(...SUN_POSITION, 110, [
      [0, '#fffbe0', 1],
      [0.35, '#ffe98a', 0.7],
      [1, '#ffe98a', 0],
    ]) +
    place(104, 70, 0.86, () => drawDragonHead(dragonColors.red, true), 4, true) +
    place(66, 244, 0.86, () =>
      drawHero(heroAppearances.shuai, {
        right: -118,
        heldItemDrawing: heroSwordSvg,
        heldItemAngle: 146,
        hasCape: true,
      }),
    ),
);
