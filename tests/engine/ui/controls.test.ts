import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import {
  Button,
  ButtonTransition,
  Component,
  component,
  director,
  EditBox,
  EventHandler,
  instantiate,
  Label,
  type Node,
  ProgressBar,
  ProgressMode,
  ScrollView,
  Sprite,
  Toggle,
  ToggleContainer,
  tween,
} from '#engine';
import { Stage } from '#engine/headless/stage';
import { box } from './scenery';

const notes: string[] = [];

@component('Notes')
class Notes extends Component {
  onClick(_event: unknown, data: string): void {
    notes.push(`handler ${data}`);
  }

  onCheck(toggle: Toggle, data: string): void {
    notes.push(`${toggle.node.name} ${toggle.isChecked} ${data}`);
  }

  onTextChange(text: string): void {
    notes.push(`handler ${text}`);
  }

  onScroll(_view: ScrollView, event: string): void {
    notes.push(event);
  }
}

let stage: Stage;
let root: Node;
beforeEach(() => {
  stage = Stage.create();
  notes.length = 0;
  root = box(750, 1334, { x: 375, y: 667 });
  root.addComponent(Notes);
});
afterEach(() => stage.end());

const handler = (name: string, data = '') => new EventHandler(root, 'Notes', name, data);

describe('a button', () => {
  let button: Button;
  beforeEach(() => {
    button = box(100, 100, { parent: root }).addComponent(Button);
    button.clickEvents = [handler('onClick', 'ok')];
    button.node.on('click', (clicked) => notes.push(`event ${clicked === button}`));
    root.on('touchend', () => notes.push('root'));
    director.gameManager = { audio: { playAudio: (id) => notes.push(`sound ${id}`) } };
  });

  it('runs its handlers, then the node event, then its sound, and keeps the touch', async () => {
    await stage.tap(button.node);
    expect(notes).toEqual(['handler ok', 'event true', 'sound 104']);
    expect(button.pressed).toBe(false);
  });

  it('shrinks quickly while pressed, and accepts a release where it was before', async () => {
    stage.touchStart(375, 667);
    await stage.seconds(0.15);
    expect([button.pressed, button.node.scale]).toEqual([true, 0.9]);
    stage.touchEnd(375 + 49, 667);
    expect(notes).toHaveLength(3);
    await stage.seconds(0.15);
    expect(button.node.scale).toBe(1);
  });

  it('gives a copy that is made while it is pressed its full size', async () => {
    stage.touchStart(375, 667);
    await stage.seconds(0.15);
    const copy = root.addChild(instantiate(button.node));
    expect([copy.scale, copy.pressZoom, copy.getComponent(Button)!.pressed]).toEqual([1, 1, false]);
  });

  it('does not click when the finger leaves it', () => {
    stage.touchStart(375, 667);
    stage.touchEnd(600, 667);
    expect([notes, button.pressed]).toEqual([[], false]);
  });

  it('where the player steers is tapped by a short touch that stays only', async () => {
    button.enabled = false;
    button.isStrict = true;
    button.enabled = true;
    const isTappedBy = async (seconds: number, ...way: number[]) => {
      stage.touchStart(375, 667);
      for (const x of way) {
        stage.touchMove(x, 667);
        await stage.frame();
      }
      await stage.seconds(seconds);
      stage.touchEnd();
      return notes.splice(0).length > 0;
    };
    expect(await isTappedBy(0.1, 390)).toBe(true);
    expect(await isTappedBy(0.1, 350)).toBe(false);
    expect(await isTappedBy(0.1, 300, 375)).toBe(false);
    expect(await isTappedBy(1, 375)).toBe(false);
  });

  it('is hit by fingers, which are wide, when it is small', async () => {
    button.node.setContentSize(40, 40);
    const hits = [40, 44].map((x) => button.node.hitTest({ x: 375 + x, y: 667 }));
    expect(hits).toEqual([true, false]);
  });

  it('is grey with all its pictures while it cannot be used', () => {
    const icon = box(10, 10, { parent: button.node }).addComponent(Sprite);
    button.interactable = false;
    expect(icon.grey).toBe(1);
    button.interactable = true;
    expect(icon.grey).toBe(0);
  });

  it('lets the touch through while it cannot be used', async () => {
    button.interactable = false;
    await stage.tap(button.node);
    button.interactable = true;
    button.enabled = false;
    await stage.tap(button.node);
    expect(notes).toEqual(['root', 'root']);
  });

  it('looks usable again although it became so while it was hidden', () => {
    button.transition = ButtonTransition.COLOR;
    const sprite = button.addComponent(Sprite);
    button.interactable = false;
    expect(sprite.grey).toBe(1);
    button.node.active = false;
    button.interactable = true;
    button.node.active = true;
    expect(sprite.grey).toBe(0);
  });

  it('comes back to the size that another tween gives it meanwhile', async () => {
    const { node } = button;
    node.scale = 0.2;
    tween(node).to(0.3, { scale: 1 }).start();
    await stage.seconds(0.1);
    await stage.tap(node);
    await stage.seconds(0.5);
    expect([notes.length, node.scale]).toEqual([3, 1]);
  });

  it('is at rest at once when it is switched off', async () => {
    stage.touchStart(375, 667);
    await stage.seconds(0.15);
    button.enabled = false;
    expect([button.pressed, button.node.scale, button.node.pressZoom]).toEqual([false, 1, 1]);
  });
});

describe('toggles in a container', () => {
  let toggles: Toggle[];
  beforeEach(() => {
    toggles = ['a', 'b', 'c'].map((name, index) => {
      const node = box(50, 50, { parent: null, name, x: index * 60 });
      const toggle = node.addComponent(Toggle);
      toggle.checkMark = box(10, 10, { parent: node });
      toggle.checkEvents = [handler('onCheck', String(index))];
      node.parent = root;
      return toggle;
    });
    root.addComponent(ToggleContainer);
  });
  const marks = () => toggles.map((toggle) => toggle.checkMark!.active);

  it('keep exactly one checked; only taps tell the handlers', async () => {
    expect(marks()).toEqual([true, false, false]);
    toggles[1].isChecked = true;
    expect([marks(), notes]).toEqual([[false, true, false], []]);
    await stage.tap(toggles[2].node);
    await stage.tap(toggles[2].node);
    expect([marks(), notes]).toEqual([[false, false, true], ['c true 2']]);
    root.active = false;
    toggles[0].isChecked = true;
    expect(marks(), 'in a view that is not shown yet').toEqual([true, false, false]);
  });

  it('stay so when code unchecks the last one, or adds copies of it', () => {
    toggles[0].isChecked = false;
    root.findOrAddChild(3);
    const all = root.getComponent(ToggleContainer)!.toggleItems;
    expect(all.map((toggle) => toggle.isChecked)).toEqual([true, false, false, false]);
  });
});

describe('a scroll view', () => {
  let view: ScrollView;
  let cell: Node;
  beforeEach(() => {
    const frame = box(200, 300, { parent: root });
    const window = box(200, 300, { parent: frame, anchorX: 0, anchorY: 1, x: -100, y: 150 });
    const content = box(200, 1000, { parent: window, anchorX: 0, anchorY: 1 });
    cell = box(200, 100, { parent: content, x: 100, y: -650 });
    view = frame.addComponent(ScrollView);
    view.content = content;
    view.scrollEvents = [handler('onScroll')];
  });

  it('scrolls to offsets, fractions and children within its limits', async () => {
    const offsets = [
      () => view.scrollToOffset({ x: 0, y: 120 }),
      () => view.scrollToPercentVertical(0),
      () => view.scrollToPercentVertical(0.5),
      () => view.scrollToNode(cell),
      () => view.scrollToOffset({ x: 50, y: 5000 }),
      () => view.scrollToTop(),
    ].map((scroll) => {
      scroll();
      return view.getScrollOffset().y;
    });
    expect(offsets).toEqual([120, 700, 350, 600, 700, 0]);
    expect(notes).toEqual(Array(6).fill('scrolling'));
    view.scrollToBottom(0.2);
    await stage.seconds(0.3);
    expect([view.content!.x, view.content!.y]).toEqual([0, 700]);
  });

  it('takes a finger over once it has moved along the scrolled direction', async () => {
    const heard: string[] = [];
    const target = box(200, 300, { parent: view.content, x: 100, y: -150 });
    for (const type of ['touchstart', 'touchmove', 'touchend', 'touchcancel']) {
      target.on(type, (event) => heard.push(event.takenByScroll ? `${type} by scroll` : type));
    }
    stage.touchStart(375, 667);
    stage.touchMove(420, 675);
    await stage.frame();
    stage.touchMove(420, 685);
    await stage.frame();
    stage.touchMove(420, 725);
    await stage.frame();
    expect(heard).toEqual(['touchstart', 'touchmove', 'touchcancel by scroll']);
    expect(view.getScrollOffset().y).toBe(50);
    stage.touchEnd(420, 725);
    await stage.seconds(0.1);
    expect(view.getScrollOffset().y).toBeGreaterThan(60);
    await stage.seconds(4);
    expect(view.isScrolling()).toBe(false);
    expect(notes.filter((note) => note !== 'scrolling')).toEqual(['touch-up', 'scroll-ended']);
  });

  it('is stopped by a finger, which then taps nothing', async () => {
    const button = box(200, 1000, { parent: view.content, x: 100, y: -500 }).addComponent(Button);
    view.scrollToBottom(1);
    await stage.seconds(0.5);
    stage.touchStart(375, 667);
    const stopped = view.getScrollOffset().y;
    await stage.seconds(0.5);
    expect([button.pressed, view.getScrollOffset().y]).toEqual([false, stopped]);
  });

  it('can be pulled beyond its end and springs back', async () => {
    stage.touchStart(375, 667);
    stage.touchMove(375, 567);
    await stage.frame();
    stage.touchMove(375, 467);
    await stage.frame();
    expect(view.getScrollOffset().y).toBeLessThan(-50);
    stage.touchEnd(375, 467);
    await stage.seconds(1);
    expect(view.getScrollOffset().y).toBe(0);
  });

  it('leaves fingers alone when there is nothing to scroll', async () => {
    view.content!.height = 200;
    const button = box(200, 100, { parent: view.content, x: 100, y: -50 }).addComponent(Button);
    stage.touchStart(375, 767);
    stage.touchMove(375, 787);
    await stage.frame();
    expect(button.pressed).toBe(true);
  });
});

describe('a progress bar', () => {
  it.each([
    ['by width', ProgressMode.HORIZONTAL, false, [-100, 50]],
    ['by width from the right', ProgressMode.HORIZONTAL, true, [50, 50]],
  ])('shows its part %s', (_name, mode, reverse, expected) => {
    const bar = box(200, 20, { parent: root });
    const progress = box(200, 20, { parent: null }).addComponent(ProgressBar);
    progress.setAttribute({ barSprite: bar.addComponent(Sprite), mode, reverse, progress: 0.25 });
    progress.node.parent = root;
    expect([bar.x - bar.anchorX * bar.width, bar.width]).toEqual(expected);
    progress.progress = 2;
    expect(bar.width).toBe(200);
  });

  it('may get its bar while it is shown', () => {
    const barSprite = box(200, 20, { parent: root }).addComponent(Sprite);
    box(200, 20, { parent: root }).addComponent(ProgressBar).setAttribute({ progress: 0.25, barSprite });
    expect(barSprite.node.width).toBe(50);
  });
});

describe('an edit box', () => {
  it('shows its placeholder, hands over to the host until it is hidden, and keeps what was written', async () => {
    const edit = box(200, 40, { parent: null }).addComponent(EditBox);
    edit.textLabel = box(0, 0, { parent: edit.node }).addComponent(Label);
    edit.placeholderLabel = box(0, 0, { parent: edit.node }).addComponent(Label);
    edit.placeholder = '您的建议';
    edit.textChanged = [handler('onTextChange')];
    edit.node.parent = root;
    const shown = () => [edit.textLabel, edit.placeholderLabel].map((label) => label!.node.active);
    for (const event of ['text-changed', 'editing-did-ended']) {
      edit.node.on(event, () => notes.push(`${event} ${edit.string}`));
    }
    expect([shown(), edit.placeholderLabel.string]).toEqual([[false, true], '您的建议']);

    stage.host.editText = ({ box: place, changed, ended }) => {
      expect([place.x, place.y, place.width]).toEqual([275, 647, 200]);
      changed('a');
      return () => ended('ab');
    };
    await stage.tap(edit.node);
    expect(notes.splice(0)).toEqual(['text-changed a', 'handler a']);
    root.active = false;
    root.active = true;
    expect(notes).toEqual(['text-changed ab', 'handler ab', 'editing-did-ended ab']);
    expect([shown(), edit.textLabel.string]).toEqual([[true, false], 'ab']);
  });
});

it('a button that comes under quick taps that meant another one waits until they are over', async () => {
  const clicks: string[] = [];
  const [next, first] = ['next', 'first'].map((name) => {
    const node = box(100, 100, { parent: root });
    node.addComponent(Button);
    node.on('click', () => clicks.push(name));
    return node;
  });
  first.on('click', () => {
    first.active = false;
  });
  for (let tap = 0; tap < 3; tap++) {
    await stage.tap(next);
    await stage.seconds(0.2);
  }
  // What was tapped while the screen stood still, too.
  await stage.frame(2);
  await stage.tap(next);
  expect(clicks).toEqual(['first']);
  await stage.seconds(0.4);
  for (let tap = 0; tap < 2; tap++) await stage.tap(next);
  expect(clicks).toEqual(['first', 'next', 'next']);
});
