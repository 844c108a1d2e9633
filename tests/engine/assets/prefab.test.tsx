/*
 * Compiles prefabs from JSX, creates nodes from the result and checks how component fields get
 * their values. compilePrefab turns a tree of tags into data or throws an error that lists the
 * mistakes, Prefab wraps the data, and instantiate builds nodes and components from it. Fields
 * bind by node name unless the tag gives a path or a value. The last test is about types alone and
 * has no run-time expectation.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  assets,
  Component,
  component,
  EventHandler,
  field,
  instantiate,
  Label,
  Node,
  Prefab,
  Sprite,
  SpriteFrame,
  Vec2,
} from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import { findAssetPaths } from '#engine/prefab/findAssetPaths';

let game: HeadlessGame;
beforeEach(() => {
  game = HeadlessGame.create();
});
afterEach(() => game.end());

@component('TestView')
class TestView extends Component {
  @field(Label) title: Label | null = null;
  @field([Node]) nodeArr: (Node | null)[] = [];
  @field(Sprite) icon: Sprite | null = null;
  @field(SpriteFrame) frame: SpriteFrame | null = null;
  @field([EventHandler]) clicks: EventHandler[] = [];
  @field(Vec2) offset = new Vec2();
  @field(Number) speed = 1;
  undecoratedField = 0;

  /**
   * Belongs to one instance, so a test can see which component a click has reached.
   */
  receivedArguments: unknown[] = [];
  onBtn(event: unknown, data: string): void {
    this.receivedArguments.push(event, data);
  }
}

/** The field of this component is required, so a prefab without a node called "panel" is invalid. */
@component('RequiredFieldView')
class RequiredFieldView extends Component {
  @field(Node) panel!: Node;
}

/** A row that the prefab contains twice. In each copy, `title` has to bind to the label of that copy. */
const LabelRow = ({ text }: { text: string }) => (
  <node name={`row_${text}`}>
    <TestView clicks={[{ handler: 'onBtn', data: text }]} />
    <node name="title">
      <Label string={text} />
    </node>
  </node>
);

test('fields bind to the nearest node with their own name, or with the name that the prefab specifies', () => {
  // The "title" inside "box" comes first in the tree but lies deeper, so a plain search in tree
  // order would bind the wrong label. Passing undefined for nodeArr counts as leaving it out, and
  // the false at the end adds no node.
  const data = compilePrefab(
    'ui/Test',
    <node name="Test" size={[750, 1334]} position={[3, 4]} anchor={[0, 1]}>
      <TestView icon="box/face" offset={[5, 6]} speed={2} nodeArr={undefined} />
      <node name="box">
        <node name="title">
          <Label string="deep" />
        </node>
        <node name="face" color="#ff0000">
          <Sprite />
        </node>
        <node name="nodeArr2" />
      </node>
      <node name="title">
        <Label string="near" />
      </node>
      <node name="nodeArr0" active={false} />
      {['a', 'b'].map((text) => (
        <LabelRow text={text} />
      ))}
      {false}
    </node>,
  );
  const root = instantiate(new Prefab(data));
  const view = root.getComponent(TestView)!;
  expect(root).toMatchObject({ x: 3, y: 4, width: 750, height: 1334, anchorX: 0, anchorY: 1 });
  expect(view.title?.string).toBe('near');
  expect(view.icon?.node.name).toBe('face');
  // The number after the field name is the array index, so the absent nodeArr1 leaves a gap.
  // Neither being inactive (nodeArr0) nor lying deeper (nodeArr2) keeps a node out.
  expect(view.nodeArr.map((node) => node?.name)).toEqual(['nodeArr0', undefined, 'nodeArr2']);
  expect(view.offset).toMatchObject({ x: 5, y: 6 });
  expect(view.speed).toBe(2);

  const rows = root.getComponentsInChildren(TestView).filter((one) => one !== view);
  expect(rows.map((row) => row.title?.string)).toEqual(['a', 'b']);
  EventHandler.invokeAll(rows[1].clicks, 'tap');
  // The click of row "b" reaches the root's component and not the row's own: a handler without a
  // target calls a method on the prefab's root node. The event comes first, then the handler's
  // data.
  expect(view.receivedArguments).toEqual(['tap', 'b']);
});

test('a prefab that was created in memory loads the assets that it refers to', async () => {
  const data = compilePrefab(
    'ui/Test',
    <node name="Test">
      <TestView frame="img/a" />
    </node>,
  );
  expect(findAssetPaths(data)).toEqual(['img/a']);
  const frame = new SpriteFrame();
  const prefab = new Prefab(data);
  // Both assets are registered under their paths before the load, so "img/a" leads to this very
  // frame object.
  assets.resources.addAsset('ui/Test', prefab);
  assets.resources.addAsset('img/a', frame);
  assets.resources.load('ui/Test', Prefab, null, null);
  // The load has no callbacks to wait for, so the game runs until nothing is pending.
  await game.runUntilIdle();
  expect(instantiate(prefab).getComponent(TestView)?.frame).toBe(frame);
});

test('the error for a broken prefab lists all of its mistakes, each with class and field', () => {
  const source = (
    <node name="Test">
      <TestView icon="nowhere" undecoratedField={1} clicks={[{ handler: 'onNothing' }]} />
      <node name="title" />
      <node name="strict">
        <RequiredFieldView />
      </node>
    </node>
  );
  // The lines are compared as one string, so their order counts: the unknown field first, then the
  // fields in the order of their declaration, then the component further down. nodeArr is absent
  // because an array without matching nodes is no mistake.
  const lines = [
    'Prefab "ui/Test": TestView.undecoratedField: is not a prefab field (@field)',
    'Prefab "ui/Test": TestView.title: node "title" has no Label',
    'Prefab "ui/Test": TestView.icon: there is no node "nowhere"',
    'Prefab "ui/Test": TestView.clicks: no component of node "Test" has a method "onNothing"',
    'Prefab "ui/Test": RequiredFieldView.panel: there is no node "panel"',
  ];
  expect(() => compilePrefab('ui/Test', source)).toThrow(new Error(lines.join('\n')));
});

test("the type checker reports fields and values that a prefab tag doesn't accept", () => {
  // @ts-expect-error: an unknown field
  <TestView sped={2} />;
  // @ts-expect-error: a picture is specified by its path
  <Sprite spriteFrame={3} />;
  // @ts-expect-error: a colour must have the form "#rrggbb"
  <node color="red" />;
});
