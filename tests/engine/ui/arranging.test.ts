/*
 * Checks the coordinates and sizes that layouts and widgets give to nodes in a headless game. Each
 * test builds boxes in a new game, then either runs a frame or calls updateLayout or
 * updateAlignment, and compares the result with exact numbers. Boxes are positioned by their
 * centre relative to the centre of their parent, so a parent that is 200 wide reaches from -100 to
 * 100. The last two tests combine texts, layouts and widgets, whose results depend on each other.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import {
  director,
  Label,
  Layout,
  LayoutAxis,
  LayoutType,
  type Node,
  Overflow,
  ResizeMode,
  Widget,
} from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { createBox } from './drawnShapes';

let game: HeadlessGame;
beforeEach(() => {
  game = HeadlessGame.create();
});
afterEach(() => game.end());

const getChildPositions = (parent: Node) => parent.children.map(({ x, y }) => [x, y]);

/** Creates a layout with a size of 200 × 100 and five children of 40 × 20. */
function createLayout(fields: object): Layout {
  const layoutComponent = createBox(200, 100).addComponent(Layout).setAttribute(fields);
  // The position of 1, 1 isn't one that the tested layouts would calculate, so a coordinate that
  // is still 1 shows that the layout has left it alone.
  for (let i = 0; i < 5; i++) createBox(40, 20, { parent: layoutComponent.node, x: 1, y: 1 });
  return layoutComponent;
}

describe('a layout', () => {
  it('lines up its active children in drawing order, and only changes one of their coordinates', async () => {
    // The first child is drawn last because of its zIndex, and the second is skipped, so the order
    // is 2, 3, 4, 0. The first of them is centred at -100 + 10 + 20 = -70, and each further one 40
    // - 5 = 35 to the right.
    const { node } = createLayout({ type: LayoutType.HORIZONTAL, paddingLeft: 10, spacingX: -5 });
    node.children[0].zIndex = 1;
    node.children[1].active = false;
    await game.runFrame();
    expect(getChildPositions(node)).toEqual([
      [35, 1],
      [1, 1],
      [-70, 1],
      [-35, 1],
      [0, 1],
    ]);
  });

  it('stacks children from the top, and makes its node as high as they need', async () => {
    // The height is 5 + 5 × 20 + 4 × 10 + 15 = 160, so the top edge is at 80. The first child is
    // centred at 80 - 5 - 10 = 65, and the fifth 4 × 30 lower, at -55.
    const fields = { type: LayoutType.VERTICAL, paddingTop: 5, paddingBottom: 15, spacingY: 10 };
    const { node } = createLayout({ ...fields, resizeMode: ResizeMode.FIT_CHILDREN });
    await game.runFrame();
    expect([node.width, node.height]).toEqual([200, 160]);
    expect(getChildPositions(node)[0]).toEqual([1, 65]);
    expect(getChildPositions(node)[4]).toEqual([1, -55]);
  });

  it.each([
    [
      'rows',
      LayoutAxis.HORIZONTAL,
      [200, 50],
      [
        [-80, 15],
        [-30, 15],
        [20, 15],
        [70, 15],
        [-80, -15],
      ],
    ],
    [
      'columns',
      LayoutAxis.VERTICAL,
      [90, 100],
      [
        [-25, 40],
        [-25, 10],
        [-25, -20],
        [25, 40],
        [25, 10],
      ],
    ],
  ])('fills a grid in %s', async (_name, startAxis, size, expected) => {
    // A row holds four children, as 4 × 40 + 3 × 10 = 190 fits into 200 but a fifth doesn't. A
    // column holds three, as 3 × 20 + 2 × 10 = 80 fits into 100 but a fourth would need 110. The
    // size along the start axis is kept, and the other one shrinks to two lines: 2 × 20 + 10 = 50
    // or 2 × 40 + 10 = 90.
    const fields = { type: LayoutType.GRID, resizeMode: ResizeMode.FIT_CHILDREN, spacingX: 10, spacingY: 10 };
    const { node } = createLayout({ ...fields, startAxis });
    await game.runFrame();
    expect([node.width, node.height]).toEqual(size);
    expect(getChildPositions(node)).toEqual(expected);
  });

  it('only considers the scale of its children if affectedByScale is set', async () => {
    const layoutComponent = createLayout({ type: LayoutType.HORIZONTAL });
    // Without affectedByScale, the invisible child still occupies 40, which puts the next one at
    // -100 + 40 + 20 = -40. With it, the child occupies nothing and the next one moves up to -80.
    layoutComponent.node.children[0].scale = 0;
    await game.runFrame();
    expect(layoutComponent.node.children[1].x).toBe(-40);
    layoutComponent.affectedByScale = true;
    layoutComponent.updateLayout();
    expect(layoutComponent.node.children[1].x).toBe(-80);
  });

  it('takes new texts and nested layouts into account when updateLayout is called', () => {
    const fields = { type: LayoutType.HORIZONTAL, resizeMode: ResizeMode.FIT_CHILDREN };
    const outer = createBox(10, 60).addComponent(Layout).setAttribute(fields);
    const inner = createBox(10, 60, { parent: outer.node });
    inner.addComponent(Layout).setAttribute(fields);
    createBox(0, 0, { parent: inner }).addComponent(Label).setAttribute({ string: '你好', fontSize: 20 });
    // No frame has run yet, so this call has to measure the text first (two characters of 20),
    // then the inner layout, and then the outer one. In another order, a width of 10 or 0 would be
    // passed on.
    outer.updateLayout();
    expect([outer.node.width, inner.width]).toEqual([40, 40]);
  });

  it('moves its children back into place while it is enabled, but not while it is disabled', async () => {
    const layoutComponent = createLayout({ type: LayoutType.HORIZONTAL });
    await game.runFrame();
    layoutComponent.node.children[0].x = 500;
    await game.runFrame();
    expect(layoutComponent.node.children[0].x).toBe(-80);
    layoutComponent.enabled = false;
    layoutComponent.node.children[0].x = 500;
    await game.runFrame();
    expect(layoutComponent.node.children[0].x).toBe(500);
  });
});

describe('a widget', () => {
  // With right: 10, the centre is at 100 - 10 - 25 = 65. Opposite margins stretch the node
  // instead: 200 - 10 - 30 = 160 wide, centred at -100 + 10 + 80 = -10.
  it.each([
    ['an edge', { right: 10, top: 20 }, [65, 10, 50, 40]],
    ['opposite edges', { left: 10, right: 30, bottom: 0 }, [-10, -30, 160, 40]],
    ['the middle', { horizontalCenter: 5, verticalCenter: -5 }, [5, -5, 50, 40]],
  ])('aligns its node to %s', async (_name, margins, expected) => {
    const parent = createBox(200, 100, { anchorX: 0.5 });
    const node = createBox(50, 40, { parent });
    node.addComponent(Widget).setAttribute(margins);
    await game.runFrame();
    expect([node.x, node.y, node.width, node.height]).toEqual(expected);
  });

  it('only aligns its node again when the parent changes, so that animations can move the node', async () => {
    const parent = createBox(200, 100);
    const node = createBox(50, 40, { parent });
    node.addComponent(Widget).left = 0;
    await game.runFrame();
    // The widget had put the node at -100 + 25 = -75. The new position must survive until the
    // parent's width changes, which moves the left edge to -150.
    node.x = 0;
    await game.runFrame();
    expect(node.x).toBe(0);
    parent.width = 300;
    await game.runFrame();
    expect(node.x).toBe(-125);
  });

  it('aligns a node that is still being scaled up as if it had its full size', async () => {
    const parent = createBox(200, 100, { parent: null });
    const popup = createBox(10, 10, { parent });
    const corner = createBox(40, 40, { parent });
    popup.addComponent(Widget).setAttribute({ left: 0, right: 0 });
    corner.addComponent(Widget).right = 0;
    parent.parent = director.scene;
    // If the scale were considered, the popup would become 200 / 0.1 = 2000 wide, and the corner
    // would be centred at 100 - 2 = 98 rather than at 100 - 20 = 80.
    popup.scale = corner.scale = 0.1;
    await game.runFrame();
    expect([popup.width, corner.x]).toEqual([200, 80]);
  });

  it('aligns its ancestors first when updateAlignment is called', () => {
    const middle = createBox(10, 10, { parent: createBox(200, 100) });
    middle.addComponent(Widget).setAttribute({ left: 0, right: 0 });
    const inner = createBox(10, 10, { parent: middle }).addComponent(Widget);
    // The middle box must grow from 10 to 200 first, which leaves 200 - 20 - 20 = 160 for the
    // inner one. Measured against the old width of 10, the margins would leave no room.
    inner.setAttribute({ left: 20, right: 20 }).updateAlignment();
    expect(inner.node.width).toBe(160);
  });
});

it('wraps a text again when a widget changes its width, within the same frame', async () => {
  const parent = createBox(60, 100);
  const text = createBox(200, 10, { parent }).addComponent(Label);
  // Four characters need 80, but the widget narrows the text to 60. Three fit into the first line,
  // so there are two lines of 24.
  text.setAttribute({ string: '一二三四', fontSize: 20, lineHeight: 24, overflow: Overflow.RESIZE_HEIGHT });
  text.addComponent(Widget).setAttribute({ left: 0, right: 0 });
  await game.runFrame();
  expect([text.node.width, text.node.height]).toEqual([60, 48]);
  parent.active = false;
  // The width changes while the text is hidden, and must still lead to a new wrapping once it is
  // shown. The widget is removed because it would set the width to 60 again.
  text.node.width = 200;
  parent.active = true;
  text.getComponent(Widget)!.destroy();
  await game.runFrame();
  expect(text.node.height).toBe(24);
});

it('updates texts, layouts and widgets that depend on each other within one frame', async () => {
  const bubble = createBox(10, 60);
  const fields = { type: LayoutType.HORIZONTAL, resizeMode: ResizeMode.FIT_CHILDREN, paddingRight: 20 };
  bubble.addComponent(Layout).setAttribute(fields);
  createBox(0, 0, { parent: bubble }).addComponent(Label).setAttribute({ string: '你好', fontSize: 20 });
  // The parent of the tail has no width, so the bubble only needs 40 for the text and 20 for the
  // padding. Its height of 60 comes from the bubble through a widget, and the tail's own widget
  // needs that height to arrive at 30 - 5 = 25.
  const tail = createBox(10, 10, { parent: createBox(0, 0, { parent: bubble }) });
  const stretched = tail.parent!;
  stretched.addComponent(Widget).setAttribute({ top: 0, bottom: 0 });
  tail.addComponent(Widget).top = 0;
  await game.runFrame();
  expect([bubble.width, stretched.height, tail.y]).toEqual([60, 60, 25]);
});
