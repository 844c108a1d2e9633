/*
 * Builds small node trees around single interface components and checks how they behave as game
 * time passes. Most widgets are put together outside the scene and then attached to the panel
 * layer, which starts them with their fields already set. The tests share one game and that layer,
 * which is emptied after each test, so a test need not remove its own nodes. Expected positions
 * and counts follow from the sizes, speeds and durations set in the same test.
 */
import { afterAll, afterEach, describe, expect, it } from 'vitest';
import {
  Animation,
  AnimationClip,
  type Component,
  type GameTouchEvent,
  Label,
  LayoutAxis,
  Node,
  ScrollView,
  Vec2,
} from '#engine';
import { Drawer } from '#game/component/drawer/Drawer';
import { DrawerItem } from '#game/component/drawer/DrawerItem';
import { DataAdapter } from '#game/component/gridview/DataAdapter';
import { ListItem } from '#game/component/gridview/ListItem';
import { ListView } from '#game/component/gridview/ListView';
import { ComNavagent } from '#game/component/navigation/ComNavagent';
import { SelectObjType } from '#game/component/paramRows/SelectObjType';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { NumberDance } from '#game/component/UI/NumberDance';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
const panelLayer = UIManager.layerRoots(MVC.eUILayer.Panel);
afterAll(() => game.end());
afterEach(() => panelLayer.destroyAllChildren());

/** Adds a node with one component. The component's fields are set before its `onLoad` runs. */
function addComponentToNewNode<T extends Component>(type: new () => T, fields: object): T {
  const node = new Node('widget');
  const addedWidget = node.addComponent(type).setAttribute(fields);
  // Joining the active layer is what makes `onLoad` run, so this has to come after the fields are
  // set.
  node.parent = panelLayer;
  return addedWidget;
}

describe('a preset animation', () => {
  it('floats up and down, by a default distance if none is given', async () => {
    const { node } = addComponentToNewNode(AutoAmTool, {
      AmType: AutoAmType.Float,
      toValue: [0, 0],
      amTime: 1,
    });
    // The rise takes `amTime`, 1 s, so the node is near the top just after that and back at 0 one
    // second later. As `toValue` is [0, 0], the 50 is the default distance.
    await game.runSeconds(1.05);
    expect(node.y).toBeCloseTo(50, 0);
    await game.runSeconds(1);
    expect(node.y).toBeCloseTo(0, 0);
  });

  it('that was replaced before it started never starts', async () => {
    // The first animation would start after 0.5 s. Being at the top after 1.02 s means that the
    // one set by `resetType` began at once and that the first didn't disturb it.
    const tool = addComponentToNewNode(AutoAmTool, { AmType: AutoAmType.Float, amTime: 1, delayTime: 0.5 });
    tool.resetType(AutoAmType.Float);
    await game.runSeconds(1.02);
    expect(tool.node.y).toBeCloseTo(50, 0);
  });

  it('fades its node in each time it appears', async () => {
    const { node } = addComponentToNewNode(AutoAmTool, { AmType: AutoAmType.FadeIn });
    expect(node.opacity).toBe(0);
    await game.runSeconds(0.4);
    expect(node.opacity).toBe(255);
    // Switching the node off and on counts as a new appearance. The opacity must be 0 at once,
    // without a frame in which the node is fully visible.
    node.active = false;
    node.active = true;
    expect(node.opacity).toBe(0);
  });
});

// Rising by 5 takes five steps of 1, rising by 1000 takes ten steps of 100, and a fall from 95 to
// 90 shows the new number in one step.
it.each([
  [95, 100, ['96', '97', '98', '99', '100']],
  [95, 90, ['90']],
  [0, 1000, Array.from({ length: 10 }, (_, i) => String(100 * (i + 1)))],
])('a number counts from %d to %d', async (from, to, shown) => {
  const label = addComponentToNewNode(Label, { string: from });
  label.addComponent(NumberDance);
  // Gives `NumberDance` a frame with the old number before the label changes.
  await game.runFrame();
  label.string = to;
  const texts: string[] = [];
  // Takes one sample per frame until the target appears, so an entry in `shown` is what one frame
  // displayed. A number that never arrives would end in a timeout.
  while (label.string !== String(to)) {
    await game.runFrame();
    texts.push(label.string);
  }
  expect(texts).toEqual(shown);
});

describe('a list view', () => {
  // Builds a scroll view with a window 600 high. An entry is 100 high with a spacing of 20, so it
  // takes up 120, and five entries fill the window.
  const createListView = (count: number) => {
    const node = new Node('list');
    node.setContentSize(200, 600);
    const view = node.addComponent(ScrollView);
    const window = node.addChild(new Node('view'));
    window.setContentSize(200, 600);
    view.content = window.addChild(new Node('content'));
    const itemPrefab = new Node('ListItem');
    itemPrefab.setContentSize(200, 100);
    itemPrefab.addComponent(ListItem);
    const list = node
      .addComponent(ListView<number>)
      .setAttribute({ itemPrefab, scrollView: view, spacing: 20 });
    node.parent = panelLayer;
    const adapter = new DataAdapter<number>();
    adapter.setDataSet(Array.from({ length: count }, (_, i) => i));
    list.setAdapter(adapter);
    return { list, view };
  };
  // Nodes are reused while scrolling, so sorting makes the check independent of which node holds
  // which entry.
  const getItemIds = (list: ListView<number>) =>
    list.items.map((item) => item.getComponent(ListItem)!.itemID).sort((a, b) => a - b);

  it('shows a list of any length with the few nodes that fit', async () => {
    const { list, view } = createListView(100);
    // Five entries fill the window and a sixth covers the one that is partly scrolled in. The
    // content is 100 * 120 + 20 = 12020 high, with one extra spacing.
    expect([list.items.length, view.content!.height]).toEqual([6, 100 * 120 + 20]);
    // Moves by half an entry at a time, so entries are exchanged one by one. At 1200, 1200 / 120 =
    // 10 entries have been passed: 10 to 14 fill the window, and the sixth node still holds 9.
    for (let offset = 0; offset <= 1200; offset += 60) {
      view.scrollToOffset(new Vec2(0, offset));
      await game.runSeconds(0.2);
    }
    expect(getItemIds(list)).toEqual([9, 10, 11, 12, 13, 14]);
    for (let offset = 1200; offset >= 0; offset -= 60) {
      view.scrollToOffset(new Vec2(0, offset));
      await game.runSeconds(0.2);
    }
    expect(getItemIds(list)).toEqual([0, 1, 2, 3, 4, 5]);
  });

  // Four entries need four nodes although six would fit; with 50 entries in a new adapter, the
  // list grows to that limit of six.
  it('creates no more nodes than there are entries, and adds nodes for a longer list', () => {
    const { list } = createListView(4);
    expect(list.items).toHaveLength(4);
    const adapter = new DataAdapter<number>();
    adapter.setDataSet([...Array(50).keys()]);
    list.setAdapter(adapter);
    expect(list.items).toHaveLength(6);
  });
});

it('a drawer collapses to its first item, and can hide items and show them again', async () => {
  const node = new Node('drawer');
  const box = node.addChild(new Node('Box'));
  node.addChild(new Node('btnGuide')).addChild(new Node('arrow'));
  // The items are added in the order 3, 1, 2, so finding them as 1, 2, 3 later shows that the
  // drawer sorts them by `sort`.
  const items = [3, 1, 2].map((sort) => {
    const item = box.addChild(new Node(`item${sort}`));
    item.addComponent(DrawerItem).sort = sort;
    return item;
  });
  const drawer = node.addComponent(Drawer);
  drawer.stype = LayoutAxis.VERTICAL;
  node.parent = panelLayer;
  await game.runSeconds(0.4);
  drawer.onClickShowFunc();
  await game.runSeconds(0.4);
  // Collapsed items stay children of the box with a scale of 0; only the first keeps its size.
  expect(box.children.map(({ name, scale }) => [name, scale])).toEqual([
    ['item1', 1],
    ['item2', 0],
    ['item3', 0],
  ]);
  // Once all its items are hidden, the drawer itself shrinks to 0, and showing a single item
  // brings it back.
  for (const { name } of items) drawer.setHide(name);
  expect(node.scale).toBe(0);
  // The array is evaluated from left to right, so `node.scale` is read after 'item2' has been
  // shown. An unknown name gives null.
  expect([drawer.setShow('nobody'), drawer.setShow('item2')?.name, node.scale]).toEqual([null, 'item2', 1]);
});

it('a node follows a drawn path at a constant speed', async () => {
  const clip = new AnimationClip();
  // A straight line from x = 0 to 600 by way of 300, which takes 6 s at a speed of 100.
  clip.motionPaths = {
    path: [{ value: [0, 0], motionPath: [[300, 0, 200, 0, 400, 0]] }, { value: [600, 0] }],
  };
  const node = new Node('walker');
  node.addComponent(Animation).clips = [clip];
  const agent = node.addComponent(ComNavagent);
  node.parent = panelLayer;
  let ended = 0;
  // The node has a single clip, so 1 is refused and 0 is accepted.
  expect([agent.initNavagent(1, 100), agent.initNavagent(0, 100, () => ended++)]).toEqual([false, true]);
  await game.runSeconds(1.5);
  // 1.5 s at a speed of 100 gives 150; a precision of -1 allows a deviation of less than 5.
  expect(node.x).toBeCloseTo(150, -1);
  await game.runSeconds(1.5);
  expect(node.x).toBeGreaterThan(280);
  agent.pauseNav();
  const { x } = node;
  await game.runSeconds(1);
  expect(node.x).toBe(x);
  agent.continueNav();
  // About 300 of the path is left, which takes 3 s. The fourth second shows that the node stops
  // exactly at 600 and that the callback runs once.
  await game.runSeconds(4);
  expect([node.x, ended]).toEqual([600, 1]);
});

it('a drop-down list keeps the old value if the new one is rejected', () => {
  const row = new Node('row');
  const value = row.addChild(new Node('box')).addChild(new Node('line'));
  value.addChild(new Node('arrow'));
  const numLabel = value.addChild(new Node('value')).addComponent(Label);
  const list = row.addChild(new Node('list')).addComponent(ScrollView);
  list.content = list.node.addChild(new Node('content'));
  const tempSelectItem = new Node('entry');
  tempSelectItem.addChild(new Node('text')).addComponent(Label);
  const typeName = row.addChild(new Node('title')).addComponent(Label);
  const select = row
    .addComponent(SelectObjType)
    .setAttribute({ typeName, numLabel, selectNodeScroll: list, tempSelectItem });
  // The row joins the layer before `init`, so the component has been loaded when it gets its
  // options.
  row.parent = panelLayer;
  select.init('speed', ['slow', 'fast', 'hidden'], 0);
  // Returning false rejects a choice, here the one at index 2.
  select.setChangeCall((index) => index !== 2);
  const selectEntry = (index: number) => {
    select.onClickOpen();
    // `current` is all that this stand-alone event carries: the entry that was clicked.
    select.onClickSelect({ current: list.content!.children[index] } as unknown as GameTouchEvent);
    return [numLabel.string, select.curSelectIndex, list.node.active];
  };
  // Both choices close the list. After the rejected one, the label and the index still belong to
  // 'fast'.
  expect([selectEntry(1), selectEntry(2)]).toEqual([
    ['fast', 1, false],
    ['fast', 1, false],
  ]);
});
