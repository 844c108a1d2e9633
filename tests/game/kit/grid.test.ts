/*
 * Tests the grid view in two stages: first the arithmetic of its layout objects without any nodes,
 * then a complete grid with a scroll view and a cell prefab in the panel layer. Loading a list or
 * scrolling changes which entries are visible, the cells are filled over the following frames, and
 * each cell writes its number into a label. The tests read these labels back to learn which
 * entries are on the screen, so they have to let time pass before they check a full page.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { component, Label, Node, Prefab, ScrollView, Vec2 } from '#engine';
import { GRID_TYPE } from '#game/component/gridview/GRID_TYPE';
import { GridView } from '#game/component/gridview/GridView';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import { AutoScaleComponent } from '#game/component/gridview/layout/AutoScaleComponent';
import { TwoDHorizontalLayoutObject } from '#game/component/gridview/layout/TwoDHorizontalLayoutObject';
import { LAYOUT_HORIZONTAL_TYPE, TwoDLayoutObject } from '#game/component/gridview/layout/TwoDLayoutObject';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
afterAll(() => game.end());

describe('the cell layout of a grid', () => {
  // The given fields come last and override the defaults. Seven cells in three columns make three
  // rows, so the content measures 3 × 100 + 2 × 10 = 320 by 3 × 50 + 2 × 20 = 190.
  const createLayout = (fields: Partial<TwoDLayoutObject>, layout = new TwoDLayoutObject()) =>
    Object.assign(layout, {
      key_count: 3,
      count: 7,
      item_size: new Vec2(100, 50),
      space: new Vec2(10, 20),
      item_anchor_point: new Vec2(0.5, 0.5),
      parent_size: new Vec2(400, 190),
      ...fields,
    });
  const getCellPosition = (layout: TwoDLayoutObject, index: number) => {
    const { x, y } = layout.getPosByIndex(index);
    return [x, y];
  };
  const { CENTER, RIGHT } = LAYOUT_HORIZONTAL_TYPE;

  it('aligns cells to the left or to the right, or spreads them over the width', () => {
    const { x, y } = createLayout({}).getBoundingRect();
    expect([x, y]).toEqual([320, 190]);
    // Index 4 is in row 1 and column 1. Its centre is at x = 110 + 50 = 160 and y = -(70 + 25) =
    // -95, as y decreases downwards.
    expect(getCellPosition(createLayout({}), 4)).toEqual([160, -95]);
    expect(getCellPosition(createLayout({ horizontal_layout_type: CENTER }), 4)).toEqual([200, -95]);
    expect(getCellPosition(createLayout({ horizontal_layout_type: CENTER, key_count: 1 }), 4)[0]).toBe(200);
    // The last of the two cells ends at the right edge of 400, with its centre at 350. The first
    // is one cell and one gap further left: 350 - 110 = 240.
    expect(getCellPosition(createLayout({ horizontal_layout_type: RIGHT, count: 2 }), 0)[0]).toBe(240);
  });

  it('fills columns in a horizontal grid', () => {
    // Here key_count is the number of rows. Five cells fill three columns from top to bottom, so
    // index 3 is the second cell of the second column.
    const layout = createLayout({ key_count: 2, count: 5 }, new TwoDHorizontalLayoutObject());
    expect([layout.rows(), layout.columns()]).toEqual([2, 3]);
    expect([layout.getRowByIndex(3), layout.getColumnByIndex(3)]).toEqual([1, 1]);
  });

  it("only shrinks cells if a row of them doesn't fit", () => {
    const autoScale = Object.assign(new AutoScaleComponent(), {
      type: GRID_TYPE.GRID_VERTICAL,
      keyCount: 3,
      itemSize: new Vec2(220, 100),
      parentSize: new Vec2(600, 800),
    });
    // Each column gets 600 / 3 = 200 for a cell of 220. At 700 it gets about 233, and the scale
    // stays at 1 instead of growing.
    expect(autoScale.getScale()).toBeCloseTo(600 / 3 / 220);
    autoScale.parentSize = new Vec2(700, 800);
    expect(autoScale.getScale()).toBe(1);
  });
});

/**
 * The prefab below refers to this component by its class name, so the registered name must be the
 * same.
 */
@component('NumberCell')
class NumberCell extends GridViewCell<number> {
  override onRefresh(data: number): void {
    this.getComponent(Label)!.string = data;
  }
}

describe('a grid with a height of 800 and rows of three cells of 200 × 200', () => {
  const template = new Prefab({
    name: 'cell',
    root: {
      name: 'cell',
      fields: { width: 200, height: 200 },
      components: [{ class: 'Label', fields: { overflow: 2 } }, { class: NumberCell.name }],
    },
  });
  const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
  const list = range(0, 999);
  let node: Node;
  let view: Node;
  let content: Node;
  let scroll: ScrollView;
  let grid: GridView<number>;
  beforeEach(() => {
    node = new Node('grid');
    node.setContentSize(600, 800);
    view = new Node('view');
    content = new Node('content');
    // With the anchor at the top left, the view's position of (-300, 400) is the corner of the 600
    // × 800 grid node, whose origin is its centre.
    for (const part of [view, content]) part.setAnchorPoint(0, 1);
    view.setContentSize(600, 800);
    view.position = new Vec2(-300, 400);
    view.parent = node;
    content.parent = view;
    scroll = node.addComponent(ScrollView);
    scroll.content = content;
    grid = node.addComponent(GridView<number>);
    grid.setAttribute({ scrollview: scroll, content, templete: template, key_count: 3 });
    node.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
    grid.loadData(list);
  });
  afterEach(() => node.destroy());

  // Cells that aren't needed stay as inactive children and are skipped. Reused cells aren't in the
  // order of their entries, hence the numeric sort.
  const getVisibleNumbers = () =>
    content.children
      .filter((cell) => cell.active)
      .map((cell) => Number(cell.getComponent(Label)!.string))
      .sort((a, b) => a - b);

  it('fills its visible cells one after another', async () => {
    expect(getVisibleNumbers()).toEqual([0]);
    await game.runSeconds(0.5);
    // Four rows of 200 fill the height of 800, which makes 12 cells. The content is still as high
    // as all 334 rows.
    expect(getVisibleNumbers()).toEqual(range(0, 11));
    expect([content.height, content.childCount]).toEqual([Math.ceil(1000 / 3) * 200, 12]);
  });

  it('shows other entries in the same few cells when it is scrolled', async () => {
    await game.runSeconds(0.5);
    scroll.scrollToOffset(new Vec2(0, 300));
    await game.runSeconds(0.5);
    // The visible area from 300 to 1100 touches rows 1 to 5, so 15 cells are needed for the
    // entries 3 to 17.
    expect(getVisibleNumbers()).toEqual(range(3, 17));
    scroll.scrollToOffset(new Vec2(0, 60_000));
    await game.runSeconds(0.5);
    // Row 60,000 / 200 = 300 begins with entry 900. Only four rows are visible now, so three of
    // the 15 cells remain unused.
    expect(getVisibleNumbers()).toEqual(range(900, 911));
    expect(content.childCount).toBe(15);
  });

  it('adds cells when its visible area gets higher', async () => {
    scroll.scrollToOffset(new Vec2(0, 60_000));
    await game.runSeconds(0.5);
    for (const part of [node, view]) part.height = 1400;
    await game.runSeconds(0.8);
    // A height of 1400 shows seven rows, which is 21 cells.
    expect(getVisibleNumbers()).toEqual(range(900, 920));
  });

  it('starts from the top with a shorter list, and shows no cells for an empty one', async () => {
    scroll.scrollToOffset(new Vec2(0, 60_000));
    await game.runSeconds(0.5);
    grid.loadData([7, 8]);
    // Only the first cell is certain to be filled right after loading; the others follow within
    // the next frames.
    expect(getVisibleNumbers()).toContain(7);
    await game.runSeconds(0.2);
    expect(getVisibleNumbers()).toEqual([7, 8]);
    grid.loadData([]);
    expect([getVisibleNumbers(), content.height]).toEqual([[], 0]);
  });

  it('shows the remaining entries if the list is shortened while the cells are being filled', async () => {
    // A copy, because the test shortens the array and the other tests share the original.
    const shrinkingList = [...list];
    grid.loadData(shrinkingList);
    scroll.scrollToVerticalFraction(0);
    grid.dataCallBack = () => {
      // Removed first, so that the reload inside the callback doesn't trigger it again.
      grid.dataCallBack = null;
      shrinkingList.length = 2;
      grid.loadData(shrinkingList);
    };
    await game.runSeconds(0.5);
    expect([getVisibleNumbers(), content.y]).toEqual([[0, 1], 0]);
  });

  it('scrolls to a cell, vertically and horizontally', async () => {
    for (const type of [GRID_TYPE.GRID_VERTICAL, GRID_TYPE.GRID_HORIZONTAL]) {
      grid.grid_view_type = type;
      grid.loadData(list, true);
      grid.scrollToCell(300);
      await game.runSeconds(1);
      // Entry 300 starts row 100 of the vertical grid and, with three cells per column, also
      // column 100 of the horizontal one, so it is the first visible number in both.
      expect(getVisibleNumbers()[0]).toBe(300);
    }
  });
});
