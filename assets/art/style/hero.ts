/*
 * Builds front and rear views of a hero as strings of SVG markup. The part painters draw around a
 * local origin, such as the neck, shoulder or hip, and drawHero moves and turns the parts into
 * place. Strings are joined in painting order, so whatever comes later in a sum covers what came
 * before. Colours and headgear come from the HeroAppearance passed down through the calls, while
 * the mood only reaches drawFace. No state is kept between calls.
 */
import { clip, drawShadedShape, fillPath, line, place, strokePath } from './draw';
import { headgearPainters } from './headgear';
import { type Headgear, type HeroAppearance, heroAppearances } from './heroAppearance';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, curvedLine, ellipse, polygon } from './path';
import { drawHeldSword } from './weapons';

const drawEye = (x: number, iris: Hue): string => {
  // The iris reaches down to y = 11 + 7 = 18, but the eye ends at 6 + 10 = 16, so the iris is
  // clipped to the eye shape. The white glints come after the clip and sit on the same sides in
  // both eyes, as if lit from one direction.
  const d = ellipse(x, 6, 7.5, 10);
  return (
    fillPath(d, INK_COLOR) +
    clip(d, fillPath(ellipse(x, 11, 6, 7), iris.base) + fillPath(ellipse(x, 14.5, 4, 3.5), iris.light)) +
    fillPath(ellipse(x - 2.2, 1.5, 3, 3.4), '#ffffff') +
    fillPath(ellipse(x + 2.6, 9, 1.5, 1.7), '#ffffff')
  );
};

type Mood = 'happy' | 'sad' | 'brave' | 'scared';

/** Draws a wide-open eye with a small iris. */
const drawWideEye = (x: number): string => {
  const d = ellipse(x, 4, 9.5, 12);
  // The pupil ends well inside the white on all sides, so no clip is needed here. The outline
  // comes last to stay on top of the fill.
  return fillPath(d, '#ffffff') + fillPath(ellipse(x, 5, 3.6, 4.4), INK_COLOR) + strokePath(d, INK_COLOR, 3);
};

/**
 * Builds the variants for all moods on each call and then picks by mood. Eyes and brows may lack
 * an entry and fall back to the normal ones, but a new Mood does not compile until it has a mouth.
 */
function drawFace(appearance: HeroAppearance, mood: Mood): string {
  const skin = appearance.skinHue ?? hues.skin;
  const ear = (x: number): string =>
    drawShadedShape(ellipse(x, 8, 7, 8), skin, { shadeWidth: 3, highlightWidth: 0 });
  // Happy and brave have no entry, so they get the normal eyes, the only ones that show eyeHue.
  const eyes: Partial<Record<Mood, string>> = {
    sad: strokePath('M-20 2L-10 8L-20 13M20 2L10 8L20 13'),
    scared: drawWideEye(-14) + drawWideEye(14),
  };
  // Happy and sad have no entry and use the gently arched default brows.
  const brows: Partial<Record<Mood, string>> = {
    brave: line('-23,-9 -8,-5', INK_COLOR, 4.5) + line('23,-9 8,-5', INK_COLOR, 4.5),
    scared: line('-25,-10 -16,-17 -9,-17', INK_COLOR, 4) + line('25,-10 16,-17 9,-17', INK_COLOR, 4),
  };
  // The open mouths pass the same dark red as light, base and dark, which keeps them flat.
  const mouths: Record<Mood, string> = {
    happy: drawShadedShape(
      closedCurve('-8,19! 8,19! 6,27 0,30 -6,27'),
      { light: hues.red.dark, base: hues.red.dark, dark: hues.red.dark },
      { shadeWidth: 0, highlightWidth: 0, innerDrawing: fillPath(ellipse(0, 29, 5, 4), hues.pink.base) },
    ),
    brave: line('-7,21 1,23 9,18'),
    sad: line('-7,26 0,21 7,26'),
    scared: drawShadedShape(
      closedCurve('-12,25! -8,19 0,17 8,19 12,25! 6,28 0,26 -6,28'),
      { light: hues.red.dark, base: hues.red.dark, dark: hues.red.dark },
      { shadeWidth: 0, highlightWidth: 0 },
    ),
  };
  // The ears come first so that the face covers their inner halves. The parentheses around each ??
  // matter: + binds tighter, so without them everything after the ?? would become part of the
  // fallback and vanish for moods that have an entry.
  return (
    ear(-34) +
    ear(34) +
    drawShadedShape(closedCurve('-34,-4 -28,-30 0,-38 28,-30 34,-4 30,18 16,32 0,35 -16,32 -30,18'), skin, {
      shadeWidth: 6,
      highlightWidth: 0,
    }) +
    fillPath(ellipse(-22, 18, 6, 3.5), hues.pink.base, 0.65) +
    fillPath(ellipse(22, 18, 6, 3.5), hues.pink.base, 0.65) +
    (eyes[mood] ?? drawEye(-14, appearance.eyeHue) + drawEye(14, appearance.eyeHue)) +
    (brows[mood] ?? line('-22,-8 -15,-11 -8,-9', INK_COLOR, 4) + line('22,-8 15,-11 8,-9', INK_COLOR, 4)) +
    mouths[mood]
  );
}

/** Draws the head around (0, 0). It is about 90 px wide. */
export function drawHeroHead(appearance: HeroAppearance, mood: Mood = 'brave'): string {
  const headgear = headgearPainters[appearance.headgear];
  // The face lies between the two headgear layers: hair at the back must not hide it, while the
  // front layer may overlap it.
  return headgear.back(appearance) + drawFace(appearance, mood) + headgear.front(appearance);
}

/** Scale and vertical offset of the portrait for each haircut, because some haircuts extend far beyond the face. */
const portraitPlacements: Record<Headgear, readonly [scale: number, y: number]> = {
  spiky: [0.84, 9],
  ponytail: [0.78, 6],
  hood: [0.73, 9],
  helmet: [0.82, 14],
  hat: [0.74, 21],
  tricorn: [0.74, 17],
  crown: [0.78, 17],
};

/** Draws the head around (0, 0), scaled to fit a slot of 100 × 100 px. */
export function drawHeroPortrait(appearance: HeroAppearance, mood: Mood = 'brave'): string {
  const [scale, y] = portraitPlacements[appearance.headgear];
  // The table holds only a vertical offset, so the sideways shift for the ponytail is made here.
  // With spiky hair, a head 90 px wide shrinks to about 90 × 0.84 = 76 px.
  return place(appearance.headgear === 'ponytail' ? -8 : 0, y, scale, () => drawHeroHead(appearance, mood));
}

/**
 * Takes no mood because no face is visible. Only the ears are drawn here, so the headgear's behind
 * painter has to fill in the rest of the head.
 */
export function drawHeroHeadFromBehind(appearance: HeroAppearance): string {
  const skin = appearance.skinHue ?? hues.skin;
  return (
    drawShadedShape(ellipse(-36, 8, 7, 8), skin, { shadeWidth: 3, highlightWidth: 0 }) +
    drawShadedShape(ellipse(36, 8, 7, 8), skin, { shadeWidth: 3, highlightWidth: 0 }) +
    headgearPainters[appearance.headgear].behind(appearance)
  );
}

/** Draws the torso with the neck at (0, 0). */
export function drawHeroBody(appearance: HeroAppearance, isFromBehind = false): string {
  const d = closedCurve('-16,0! -24,20 -25,44! 0,49 25,44! 24,20 16,0!');
  // The dark belt strip covers y 29 to 37 and the lighter one 27 to 35, which leaves a 2 px shadow
  // along the lower edge. The neckline and the buckle exist only on the front.
  return (
    drawShadedShape(d, appearance.shirtHue, {
      shadeWidth: 6,
      highlightWidth: 3,
      innerDrawing:
        (isFromBehind
          ? ''
          : fillPath(polygon('-9,-2 9,-2 0,14'), appearance.skinHue?.base ?? hues.skin.base)) +
        fillPath(box(-30, 29, 60, 8), appearance.trimHue.dark) +
        fillPath(box(-30, 27, 60, 8), appearance.trimHue.base),
    }) +
    (isFromBehind
      ? ''
      : drawShadedShape(box(-7, 25, 14, 13, 4), appearance.trimHue, { shadeWidth: 3, highlightWidth: 2 }))
  );
}

/** Draws an arm from the shoulder at (0, 0) down to the fist. */
export function drawHeroArm(appearance: HeroAppearance): string {
  // The fist is centred at (0, 25). drawHero puts the held item at that same point, so both must
  // change together.
  return (
    drawShadedShape(closedCurve('-8,-5 8,-5 10,18! -10,18!'), appearance.shirtHue, {
      shadeWidth: 4,
      highlightWidth: 2,
    }) + drawShadedShape(ellipse(0, 25, 9.5, 9), appearance.trimHue, { shadeWidth: 4, highlightWidth: 2 })
  );
}

/** Draws a leg from the hip at (0, 0) down to the sole. */
export function drawHeroLeg(appearance: HeroAppearance): string {
  // The boot starts at y = 10 and overlaps the trousers, which end at 16, so no gap shows. The
  // sole at 31 brings the hero to the ground, because drawHero sets the hip at y = -30.
  return (
    drawShadedShape(box(-8, -6, 16, 22, 4), hues.night, { shadeWidth: 3, highlightWidth: 0 }) +
    drawShadedShape(closedCurve('-10,10! 9,10! 11,22 14,28 8,31 -10,31 -12,24'), appearance.trimHue, {
      shadeWidth: 4,
      highlightWidth: 2,
    })
  );
}

/** Draws a cape that the wind blows to the left. Its clasp is at (0, 0). */
export function drawCape(hue: Hue, wind = 1): string {
  // Wind squeezes only the points left of the clasp. At 1 the outline keeps its full width; at 0.3
  // the factor is 0.35 + 0.65 × 0.3 = 0.545, so x = -96 becomes about -52. The folds scale by wind
  // alone and so shrink faster than the outline.
  return drawShadedShape(
    closedCurve(
      [
        [16, -2],
        [-18, 0],
        [-46, 10],
        [-74, 2],
        [-96, 16],
        [-84, 32],
        [-92, 54],
        [-62, 58],
        [-40, 74],
        [-10, 62],
        [18, 68],
        [24, 20],
      ].map(([x, y]) => [x! < 0 ? x! * (0.35 + 0.65 * wind) : x!, y!] as const),
    ),
    hue,
    {
      shadeWidth: 10,
      highlightWidth: 4,
      innerDrawing:
        strokePath(
          curvedLine([
            [-14, 12],
            [-34 * wind, 30],
            [-70 * wind, 34],
          ]),
          hue.dark,
          4,
        ) +
        strokePath(
          curvedLine([
            [-4, 24],
            [-20 * wind, 46],
            [-44 * wind, 56],
          ]),
          hue.dark,
          4,
        ),
    },
  );
}

export interface HeroPose {
  /** Clockwise rotation of the left arm in degrees. At 0, the arm hangs straight down. */
  left?: number;
  /** Clockwise rotation of the right arm in degrees. At 0, the arm hangs straight down. */
  right?: number;
  /** Clockwise rotation of the head in degrees. */
  head?: number;
  /**
   * Has no effect when the hero is seen from behind.
   */
  mood?: Mood;
  isSeenFromBehind?: boolean;
  /**
   * SVG markup whose (0, 0) lands in the centre of the right fist. An empty string means an empty
   * hand.
   */
  heldItemDrawing?: string;
  /**
   * Added to the arm's rotation, not measured from the screen: an arm at -60 and an item at 72
   * give 12 degrees clockwise in total.
   */
  heldItemAngle?: number;
  hasCape?: boolean;
}

/**
 * Draws the whole hero for portraits, the title and the result screens. The hero stands on (0, 0) and is about 150 px
 * tall.
 */
export function drawHero(appearance: HeroAppearance, pose: HeroPose = {}): string {
  const {
    left = 20,
    right = -24,
    head = 0,
    mood = 'brave',
    isSeenFromBehind = false,
    heldItemDrawing = '',
    heldItemAngle = 0,
    hasCape = false,
  } = pose;
  // At -90 the right arm points straight out to the side; below that it rises towards the head and
  // has to be painted over it.
  const isArmRaised = right < -90;
  // Limbs are drawn with their joint at (0, 0), so the angle swings them around the shoulder or
  // hip.
  const drawLimb = (x: number, y: number, angle: number, art: () => string): string =>
    place(x, y, 1, art, angle);
  // The item comes before the arm so that the fist closes over its grip.
  const rightArm = drawLimb(
    21,
    -68,
    right,
    () =>
      (heldItemDrawing
        ? `<g transform="translate(0 25) rotate(${heldItemAngle})">${heldItemDrawing}</g>`
        : '') + drawHeroArm(appearance),
  );
  // Seen from the front, the cape hangs behind everything; from behind, it covers the torso and a
  // lowered right arm. The torso hides the tops of the left arm and the legs. The right arm
  // appears in exactly one of its two places.
  return (
    (hasCape && !isSeenFromBehind ? place(-2, -72, 1, () => drawCape(appearance.capeHue)) : '') +
    drawLimb(-21, -68, left, () => drawHeroArm(appearance)) +
    drawLimb(-11, -30, 4, () => drawHeroLeg(appearance)) +
    drawLimb(11, -30, -4, () => drawHeroLeg(appearance)) +
    place(0, -75, 1, () => drawHeroBody(appearance, isSeenFromBehind)) +
    (isArmRaised ? '' : rightArm) +
    (hasCape && isSeenFromBehind ? place(0, -74, 1, () => drawCape(appearance.capeHue, 0.3)) : '') +
    place(
      0,
      -106,
      1,
      () => (isSeenFromBehind ? drawHeroHeadFromBehind(appearance) : drawHeroHead(appearance, mood)),
      head,
    ) +
    (isArmRaised ? rightArm : '')
  );
}

/** Draws the player's hero from behind, with his sword raised against the enemy. */
export const drawHeroFromBehind = (): string =>
  drawHero(heroAppearances.shuai, {
    isSeenFromBehind: true,
    hasCape: true,
    right: -60,
    heldItemDrawing: drawHeldSword(),
    heldItemAngle: 72,
  });
