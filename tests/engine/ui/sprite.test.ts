/*
 * Checks which rectangles and texture coordinates sprites and masks produce for given node sizes,
 * and where a mask lets touches through. Two frames on one atlas texture serve as input, one with
 * trimmed margins and one with borders for slicing. The drawing tests create a node in a headless
 * game, record its shapes without running a frame, and compare them in the node's own coordinates,
 * whose origin is the node's centre.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import {
  FillType,
  Mask,
  MaskType,
  Rect,
  Size,
  SizeMode,
  Sprite,
  SpriteFrame,
  SpriteType,
  Texture,
} from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { createBox, getDrawnShapes } from './drawnShapes';

const atlasTexture = new Texture({ width: 200, height: 100 });
/** A picture of 100 × 60 pixels. Its transparent margins of 10 pixels on the left and 20 at the top were trimmed. */
const trimmedFrame = new SpriteFrame(atlasTexture, new Rect(0, 0, 90, 40), {
  size: new Size(100, 60),
  contentArea: new Rect(10, 0, 90, 40),
});
/**
 * The frame covers the left half of the atlas, so its u coordinates end at 0.5. A border of 20
 * pixels is 0.1 in u, and one of 10 pixels is 0.1 in v.
 */
const slicedFrame = new SpriteFrame(atlasTexture, new Rect(0, 0, 100, 100), {
  border: { left: 20, right: 20, top: 30, bottom: 10 },
});

let game: HeadlessGame;
beforeEach(() => {
  game = HeadlessGame.create();
});
afterEach(() => game.end());

function createSprite(width: number, height: number, fields: object, frame = slicedFrame): Sprite {
  // The fields are set before the frame, so the size mode is already known when the picture
  // arrives.
  const newSprite = createBox(width, height).addComponent(Sprite).setAttribute(fields);
  newSprite.spriteFrame = frame;
  return newSprite;
}

describe('a sprite', () => {
  // Each row holds the mode, the node's size before, its size after, and the drawn bounds. At 100
  // × 60 the trimmed content spans -40 to 50 and -30 to 10, and a custom size of 50 × 30 halves
  // these numbers. A custom node without size takes the full size of the picture.
  it.each([
    ['custom', SizeMode.CUSTOM, 50, 30, [50, 30], [-20, -15, 25, 5]],
    ['custom on a node without size', SizeMode.CUSTOM, 0, 0, [100, 60], [-40, -30, 50, 10]],
    ['trimmed', SizeMode.TRIMMED, 50, 30, [90, 40], [-45, -20, 45, 20]],
    ['raw', SizeMode.RAW, 50, 30, [100, 60], [-40, -30, 50, 10]],
  ])(
    'in size mode %s gives the node its size, and keeps transparent margins',
    (_name, mode, w, h, size, bounds) => {
      const { node } = createSprite(w, h, { sizeMode: mode }, trimmedFrame);
      expect([node.width, node.height]).toEqual(size);
      expect(getDrawnShapes(node)[0].bounds).toEqual(bounds);
    },
  );

  it("keeps the size of a sliced picture's corners, and only shrinks them when they don't fit", () => {
    const { node } = createSprite(300, 100, { type: SpriteType.SLICED });
    const parts = getDrawnShapes(node);
    // The parts start at the bottom left and end at the top right. v grows downwards, so the
    // bottom border has the v range from 0.9 to 1.
    expect(parts).toHaveLength(9);
    expect(parts[0]).toMatchObject({ bounds: [-150, -50, -130, -40], uv: [0, 0.9, 0.1, 1] });
    expect(parts[8]).toMatchObject({ bounds: [130, 20, 150, 50], uv: [0.4, 0, 0.5, 0.3] });
    // The borders need 20 + 20 units but only 20 are left, so each is halved and the left one ends
    // at 0.
    node.width = 20;
    expect(getDrawnShapes(node).map((part) => part.bounds.slice(0, 3))).toContainEqual([-10, -50, 0]);
  });

  it('crops the middle of a sliced picture when there is less space, instead of squeezing it', () => {
    const { node } = createSprite(60, 100, { type: SpriteType.SLICED });
    // The first three parts form the bottom row. The corners take 40 of 60 units, so 20 remain for
    // a middle that is 60 pixels wide. Its central 20 pixels are shown, which is u 0.2 to 0.3.
    const [left, middle, right] = getDrawnShapes(node).map(({ bounds, uv }) => [
      bounds[0],
      bounds[2],
      uv[0],
      uv[2],
    ]);
    expect([left, middle, right]).toEqual([
      [-30, -10, 0, 0.1],
      [-10, 10, 0.2, 0.3],
      [10, 30, 0.4, 0.5],
    ]);
  });

  it('repeats a tiled picture and crops the last tile', () => {
    const { node } = createSprite(250, 50, { type: SpriteType.TILED });
    // The tiles are 100 units wide, so the third has room for 50 and its u ends at 0.25. The node
    // is half as high as a tile, so only the lower half is drawn, with v starting at 0.5.
    expect(getDrawnShapes(node).map(({ bounds, uv }) => [bounds[0], bounds[2], uv[2], uv[1]])).toEqual([
      [-125, -25, 0.5, 0.5],
      [-25, 75, 0.5, 0.5],
      [75, 125, 0.25, 0.5],
    ]);
  });

  // A negative range fills backwards from the start: from 1 by -0.25 leaves the last quarter. On a
  // circle, 0 points to the right and positive ranges run anticlockwise, so a start of 0.25 is the
  // top.
  it.each([
    ['a quarter from the left', { fillRange: 0.25 }, [-50, -50, -25, 50]],
    ['a quarter from the right', { fillRange: -0.25, fillStart: 1 }, [25, -50, 50, 50]],
    ['half from the bottom', { fillRange: 0.5, fillType: FillType.VERTICAL }, [-50, -50, 50, 0]],
    ['the upper right quarter of a circle', { fillRange: 0.25, fillType: FillType.RADIAL }, [0, 0, 50, 50]],
    [
      'the right half, clockwise from the top',
      { fillRange: -0.5, fillStart: 0.25, fillType: FillType.RADIAL },
      [0, -50, 50, 50],
    ],
  ])('fills %s', (_name, fields, bounds) => {
    const { node } = createSprite(100, 100, { type: SpriteType.FILLED, ...fields });
    expect(getDrawnShapes(node)[0].bounds).toEqual(bounds);
  });

  // The first shape alone must cover the node. The frame has no borders to slice, and exactly one
  // tile fits. A radial range of 0.999 lacks a sliver, but its box still touches all four edges.
  it.each([
    ['filled', { type: SpriteType.FILLED }],
    ['filled radially', { type: SpriteType.FILLED, fillType: FillType.RADIAL, fillRange: 0.999 }],
    ['sliced', { type: SpriteType.SLICED }],
    ['tiled', { type: SpriteType.TILED }],
  ])('covers a node of its trimmed size when it is %s', (_name, fields) => {
    const { node } = createSprite(0, 0, { sizeMode: SizeMode.TRIMMED, ...fields }, trimmedFrame);
    expect(getDrawnShapes(node)[0].bounds).toEqual([-45, -20, 45, 20]);
  });
});

describe('a mask', () => {
  it('only lets its children be touched where they are visible', () => {
    const window = createBox(100, 100, { x: 200, y: 200 });
    const child = createBox(400, 400, { parent: window });
    const mask = window.addComponent(Mask);
    // The window spans 150 to 250, and the child 0 to 400. Both points hit the child, so only the
    // mask can tell them apart.
    expect([child.hitTest({ x: 240, y: 200 }), child.hitTest({ x: 260, y: 200 })]).toEqual([true, false]);
    mask.inverted = true;
    expect([child.hitTest({ x: 240, y: 200 }), child.hitTest({ x: 260, y: 200 })]).toEqual([false, true]);
    mask.inverted = false;
    mask.type = MaskType.SHAPE;
    // The triangle covers the lower left half of the window. (220, 220) is inside the window's
    // square but beyond the slanted edge.
    mask.graphics.moveTo(-50, -50);
    mask.graphics.lineTo(50, -50);
    mask.graphics.lineTo(-50, 50);
    mask.graphics.fill();
    expect([child.hitTest({ x: 180, y: 180 }), child.hitTest({ x: 220, y: 220 })]).toEqual([true, false]);
    mask.enabled = false;
    expect(child.hitTest({ x: 360, y: 200 })).toBe(true);
  });

  it('stretches its picture over the node, and keeps transparent margins', () => {
    const mask = createBox(200, 60).addComponent(Mask);
    mask.setAttribute({ type: MaskType.IMAGE, spriteFrame: trimmedFrame });
    // The picture is stretched by 2 horizontally and 1 vertically, so the content from -40 to 50
    // becomes -80 to 100.
    expect(getDrawnShapes(mask.node)).toMatchObject([{ bounds: [-80, -30, 100, 10], uv: [0, 0, 0.45, 0.4] }]);
  });
});
