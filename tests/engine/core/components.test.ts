/*
 * Checks when the engine calls the lifecycle methods of components, and what happens to nodes that
 * are attached, moved, deactivated or destroyed. LifecycleRecorder writes its calls as "node.hook"
 * into the shared recordedCalls list. takeRecordedCalls returns and empties that list, so an
 * expectation covers just the calls since it was last emptied. The tests build small trees with
 * createRecorderNode and run single frames of a HeadlessGame, which is created before each test
 * and ended after it.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Component, component, director, instantiate, Node } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';

let game: HeadlessGame;
let recordedCalls: string[];

beforeEach(() => {
  game = HeadlessGame.create();
  recordedCalls = [];
});
afterEach(() => game.end());

@component('LifecycleRecorder')
class LifecycleRecorder extends Component {
  override onLoad(): void {
    this.recordCall('load');
  }
  override onEnable(): void {
    this.recordCall('enable');
  }
  override start(): void {
    this.recordCall('start');
  }
  override update(): void {
    this.recordCall('update');
  }
  override lateUpdate(): void {
    this.recordCall('late');
  }
  override onDisable(): void {
    this.recordCall('disable');
  }
  override onDestroy(): void {
    this.recordCall('destroy');
  }
  protected recordCall(hook: string): void {
    recordedCalls.push(`${this.node.name}.${hook}`);
  }
}

/**
 * The lower order moves start, update and lateUpdate ahead of components with the default order.
 * Loading and enabling still follow the tree.
 */
@component('HighPriorityRecorder', { order: -1 })
class HighPriorityRecorder extends LifecycleRecorder {}

function createRecorderNode(
  name: string,
  parent?: Node,
  type: new () => LifecycleRecorder = LifecycleRecorder,
): Node {
  const node = new Node(name);
  // The component comes before the parent, so attaching the node is what triggers onLoad and
  // onEnable, at once if the parent is active.
  node.addComponent(type);
  if (parent) node.parent = parent;
  return node;
}

function takeRecordedCalls(): string {
  // splice(0) takes all entries out of the list, so the next expectation starts from an empty one.
  return recordedCalls.splice(0).join(' ');
}

it('calls onLoad for all components of a tree as soon as it is attached, then onEnable, parents first', async () => {
  const parent = createRecorderNode('a');
  createRecorderNode('b', parent);
  createRecorderNode('c', parent, HighPriorityRecorder);
  expect(takeRecordedCalls()).toBe('');
  director.scene.addChild(parent);
  expect(takeRecordedCalls()).toBe('a.load b.load c.load a.enable b.enable c.enable');
  await game.runFrame();
  // "c" goes first in each phase because of its order -1, and a phase ends for all components
  // before the next one begins.
  expect(takeRecordedCalls()).toBe('c.start a.start b.start c.update a.update b.update c.late a.late b.late');
  parent.active = false;
  expect(takeRecordedCalls()).toBe('a.disable b.disable c.disable');
  await game.runFrame();
  expect(takeRecordedCalls()).toBe('');
  parent.active = true;
  // onLoad isn't repeated: a component that is already loaded just gets onEnable.
  expect(takeRecordedCalls()).toBe('a.enable b.enable c.enable');
});

it("doesn't call onEnable if onLoad deactivates the node, and calls nothing when a node moves between active parents", () => {
  class Hidden extends LifecycleRecorder {
    override onLoad(): void {
      super.onLoad();
      // This happens in the middle of the node's activation, so the engine has to check the active
      // state again between onLoad and onEnable.
      this.node.active = false;
    }
  }
  const node = createRecorderNode('a', director.scene, Hidden);
  expect(takeRecordedCalls()).toBe('a.load');
  node.active = true;
  expect(takeRecordedCalls()).toBe('a.enable');
  node.parent = director.scene.addChild(new Node('other'));
  // Both parents are active, so the node's state in the hierarchy doesn't change and no hook is
  // due.
  expect(takeRecordedCalls()).toBe('');
});

it('enables a node whose new parent is activated while the node is leaving its old parent', () => {
  const [from, to] = ['from', 'to'].map((name) => director.scene.addChild(new Node(name)));
  to.active = false;
  class Opener extends LifecycleRecorder {
    override onDisable(): void {
      super.onDisable();
      // Runs while the node is being moved. At that moment "to" turns from inactive to active, so
      // a decision made before onDisable would leave the node disabled under an active parent.
      to.active = true;
    }
  }
  const node = createRecorderNode('a', from, Opener);
  takeRecordedCalls();
  node.parent = to;
  expect(takeRecordedCalls()).toBe('a.disable a.enable');
});

it('calls start in the next frame for components that were added during an update, whatever their order', async () => {
  @component('FirstRecorder', { order: -7 })
  class FirstRecorder extends LifecycleRecorder {}
  class Adder extends LifecycleRecorder {
    override update(): void {
      super.update();
      // Without this check, each update would add one more component.
      if (!this.getComponent(FirstRecorder)) this.addComponent(FirstRecorder);
    }
  }
  createRecorderNode('a', director.scene, Adder);
  await game.runFrame();
  // The new component is loaded and enabled at once, but the single "a.late" is the Adder's: the
  // newcomer gets no start, update or lateUpdate in this frame.
  expect(takeRecordedCalls()).toBe('a.load a.enable a.start a.update a.load a.enable a.late');
  await game.runFrame();
  // With order -7 the new component now starts and updates before the Adder does.
  expect(takeRecordedCalls()).toBe('a.start a.update a.update a.late a.late');
});

it('keeps a destroyed node in its parent until the frame ends', async () => {
  const parent = director.scene.addChild(new Node('parent'));
  const node = createRecorderNode('a', parent);
  createRecorderNode('b', node);
  await game.runFrame();
  takeRecordedCalls();

  node.destroy();
  // The node is already invalid and can't be found by name, but it still counts as a child until
  // the frame ends.
  expect([node.isValid, parent.childCount, parent.getChildByName('a')]).toEqual([false, 1, null]);
  await game.runFrame();
  expect(takeRecordedCalls()).toBe('a.disable b.disable a.destroy b.destroy');
  // "b" was destroyed along with "a" and stays attached to it; just the link between "a" and its
  // living parent is cut.
  expect([parent.childCount, node.childCount, node.parent]).toEqual([0, 1, null]);
});

it('keeps a child alive that leaves its destroyed parent before the frame ends', async () => {
  const parent = director.scene.addChild(new Node('parent'));
  const child = createRecorderNode('a', parent);
  parent.destroy();
  child.parent = director.scene;
  await game.runFrame();
  expect(child.isValid).toBe(true);
  // The list has no disable: neither destroying the parent nor moving the child away has
  // interrupted the child.
  expect(takeRecordedCalls()).toBe('a.load a.enable a.start a.update a.late');
});

it('removes a destroyed component immediately', () => {
  const node = createRecorderNode('a', director.scene);
  const old = node.getComponent(LifecycleRecorder)!;
  takeRecordedCalls();
  old.destroy();
  // No frame has run here: unlike a node, a component doesn't wait for the end of the frame.
  expect(takeRecordedCalls()).toBe('a.disable a.destroy');
  expect([node.getComponent(LifecycleRecorder), old.isValid]).toEqual([null, false]);
});

it('reports an error in a lifecycle method with node and class, and continues with the other components', async () => {
  class Broken extends LifecycleRecorder {
    override update(): void {
      throw new Error('out of luck');
    }
  }
  component('Broken')(Broken);
  const parent = director.scene.addChild(new Node('parent'));
  createRecorderNode('a', parent, Broken);
  createRecorderNode('b', parent);
  game.expectError(/parent\/a \(Broken\), update: .*out of luck/);
  await game.runFrame();
  // "b" comes after the broken component in the same frame, so its update shows that the error
  // didn't end the phase.
  expect(takeRecordedCalls()).toContain('b.update');
});

it('creates an active copy of a node that is being deactivated', () => {
  let copy: Node | undefined;
  class Leaving extends Component {
    override onDisable(): void {
      // The copy is made while its source is being switched off, and mustn't take over that state.
      // `??=` keeps the first copy if the hook runs again.
      copy ??= instantiate(this.node);
    }
  }
  const node = director.scene.addChild(new Node('a'));
  node.addComponent(Leaving);
  node.active = false;
  expect([node.active, copy?.active]).toEqual([false, true]);
});
