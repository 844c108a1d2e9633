import { afterEach, beforeEach, expect, it } from 'vitest';
import { Component, component, director, instantiate, Node } from '#engine';
import { Stage } from '#engine/headless/stage';

let stage: Stage;
let calls: string[];

beforeEach(() => {
  stage = Stage.create();
  calls = [];
});
afterEach(() => stage.end());

@component('Recorder')
class Recorder extends Component {
  override onLoad(): void {
    this.note('load');
  }
  override onEnable(): void {
    this.note('enable');
  }
  override start(): void {
    this.note('start');
  }
  override update(): void {
    this.note('update');
  }
  override lateUpdate(): void {
    this.note('late');
  }
  override onDisable(): void {
    this.note('disable');
  }
  override onDestroy(): void {
    this.note('destroy');
  }
  protected note(hook: string): void {
    calls.push(`${this.node.name}.${hook}`);
  }
}

@component('EarlyRecorder', { order: -1 })
class EarlyRecorder extends Recorder {}

function recorder(name: string, parent?: Node, type: new () => Recorder = Recorder): Node {
  const node = new Node(name);
  node.addComponent(type);
  if (parent) node.parent = parent;
  return node;
}

function taken(): string {
  return calls.splice(0).join(' ');
}

it('runs all loads of an attached tree, then all enables, parents first and within the attach', async () => {
  const parent = recorder('a');
  recorder('b', parent);
  recorder('c', parent, EarlyRecorder);
  expect(taken()).toBe('');
  director.scene.addChild(parent);
  expect(taken()).toBe('a.load b.load c.load a.enable b.enable c.enable');
  await stage.frame();
  expect(taken()).toBe('c.start a.start b.start c.update a.update b.update c.late a.late b.late');
  parent.active = false;
  expect(taken()).toBe('a.disable b.disable c.disable');
  await stage.frame();
  expect(taken()).toBe('');
  parent.active = true;
  expect(taken()).toBe('a.enable b.enable c.enable');
});

it('gives no enable to a node that its load switches off, and no hook to a move between active parents', () => {
  class Hidden extends Recorder {
    override onLoad(): void {
      super.onLoad();
      this.node.active = false;
    }
  }
  const node = recorder('a', director.scene, Hidden);
  expect(taken()).toBe('a.load');
  node.active = true;
  expect(taken()).toBe('a.enable');
  node.parent = director.scene.addChild(new Node('other'));
  expect(taken()).toBe('');
});

it('runs below a new parent that was shown only while the node left its old one', () => {
  const [from, to] = ['from', 'to'].map((name) => director.scene.addChild(new Node(name)));
  to.active = false;
  class Opener extends Recorder {
    override onDisable(): void {
      super.onDisable();
      to.active = true;
    }
  }
  const node = recorder('a', from, Opener);
  taken();
  node.parent = to;
  expect(taken()).toBe('a.disable a.enable');
});

it('lets what is enabled within an update begin in the next frame, whatever its order', async () => {
  @component('FirstRecorder', { order: -7 })
  class FirstRecorder extends Recorder {}
  class Adder extends Recorder {
    override update(): void {
      super.update();
      if (!this.getComponent(FirstRecorder)) this.addComponent(FirstRecorder);
    }
  }
  recorder('a', director.scene, Adder);
  await stage.frame();
  expect(taken()).toBe('a.load a.enable a.start a.update a.load a.enable a.late');
  await stage.frame();
  expect(taken()).toBe('a.start a.update a.update a.late a.late');
});

it('keeps a destroyed node in its place until the frame ends', async () => {
  const parent = director.scene.addChild(new Node('parent'));
  const node = recorder('a', parent);
  recorder('b', node);
  await stage.frame();
  taken();

  node.destroy();
  expect([node.isValid, parent.childrenCount, parent.getChildByName('a')]).toEqual([false, 1, null]);
  await stage.frame();
  expect(taken()).toBe('a.disable b.disable a.destroy b.destroy');
  expect([parent.childrenCount, node.childrenCount, node.parent]).toEqual([0, 1, null]);
});

it('lets a child live on that is taken out of a destroyed parent in time', async () => {
  const parent = director.scene.addChild(new Node('parent'));
  const child = recorder('a', parent);
  parent.destroy();
  child.parent = director.scene;
  await stage.frame();
  expect(child.isValid).toBe(true);
  expect(taken()).toBe('a.load a.enable a.start a.update a.late');
});

it('removes a single component at once', () => {
  const node = recorder('a', director.scene);
  const old = node.getComponent(Recorder)!;
  taken();
  old.destroy();
  expect(taken()).toBe('a.disable a.destroy');
  expect([node.getComponent(Recorder), old.isValid]).toEqual([null, false]);
});

it('reports a failing hook with node and class and goes on', async () => {
  class Broken extends Recorder {
    override update(): void {
      throw new Error('out of luck');
    }
  }
  component('Broken')(Broken);
  const parent = director.scene.addChild(new Node('parent'));
  recorder('a', parent, Broken);
  recorder('b', parent);
  stage.expectError(/parent\/a \(Broken\), update: .*out of luck/);
  await stage.frame();
  expect(taken()).toContain('b.update');
});

it('keeps a copy active that is made while the original is being switched off', () => {
  let copy: Node | undefined;
  class Leaving extends Component {
    override onDisable(): void {
      copy ??= instantiate(this.node);
    }
  }
  const node = director.scene.addChild(new Node('a'));
  node.addComponent(Leaving);
  node.active = false;
  expect([node.active, copy?.active]).toEqual([false, true]);
});
