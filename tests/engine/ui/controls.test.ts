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
import { box } from './drawnShapes';

const recordedEvents: string[] = [];

@component('EventRecorder')
class EventRecorder extends Component {
  onClick(_event: unknown, data: string): void {
    recordedEvents.push(`handler ${data}`);
  }

  onCheck(toggle: Toggle, data: string): void {
    recordedEvents.push(`${toggle.node.name} ${toggle.isChecked} ${data}`);
  }

  onTextChange(text: string): void {
    recordedEvents.push(`handler ${text}`);
  }

  onScroll(_view: ScrollView, event: string): void {
    recordedEvents.push(event);
  }
}

let stage: Stage;
let root: Node;
beforeEach(() => {
  stage = Stage.create();
  recordedEvents.length = 0;
  root = box(750, 1334, { x: 375, y: 667 });
  root.addComponent(EventRecorder);
});
afterEach(() => stage.end());

const handler = (name: string, data = '') => new EventHandler(root, 'EventRecorder', name, data);

describe('a button', () => {
  let button: Button;
  beforeEach(() => {
    button = box(100, 100, { parent: root }).addComponent(Button);
    button.clickEvents = [handler('onClick', 'ok')];
    button.node.on('click', (clicked) => recordedEvents.push(`event ${clicked === button}`));
    root.on('touchend', () => recordedEvents.push('root'));
    director.gameManager = { audio: { playAudio: (id) => recordedEvents.push(`sound ${id}`) } };
  });

  it("runs its handlers, then the node event, then its sound, and doesn't pass the touch on", async () => {
    await stage.tap(button.node);
    expect(recordedEvents).toEqual(['handler ok', 'event true', 'sound 104']);
    expect(button.pressed).toBe(false);
  });

  it('shrinks while it is pressed, but can be released anywhere within its full size', async () => {
    stage.touchStart(375, 667);
    await stage.seconds(0.15);
    expect([button.pressed, button.node.scale]).toEqual([true, 0.9]);
    stage.touchEnd(375 + 49, 667);
    expect(recordedEvents).toHaveLength(3);
    await stage.seconds(0.15);
    expect(button.node.scale).toBe(1);
  });

  it('gives its full size to a copy that is made while it is pressed', async () => {
    stage.touchStart(375, 667);
    await stage.seconds(0.15);
    const copy = root.addChild(instantiate(button.node));
    expect([copy.scale, copy.pressedScale, copy.getComponent(Button)!.pressed]).toEqual([1, 1, false]);
  });

  it("doesn't click when the finger leaves it", () => {
    stage.touchStart(375, 667);
    stage.touchEnd(600, 667);
    expect([recordedEvents, button.pressed]).toEqual([[], false]);
  });

  it('only reacts to short taps without movement if requiresShortTap is set', async () => {
    button.enabled = false;
    button.requiresShortTap = true;
    button.enabled = true;
    const isTappedBy = async (seconds: number, ...way: number[]) => {
      stage.touchStart(375, 667);
      for (const x of way) {
        stage.touchMove(x, 667);
        await stage.frame();
      }
      await stage.seconds(seconds);
      stage.touchEnd();
      return recordedEvents.splice(0).length > 0;
    };
    expect(await isTappedBy(0.1, 390)).toBe(true);
    expect(await isTappedBy(0.1, 350)).toBe(false);
    expect(await isTappedBy(0.1, 300, 375)).toBe(false);
    expect(await isTappedBy(1, 375)).toBe(false);
  });

  it('also accepts touches slightly beside it if it is small', async () => {
    button.node.setContentSize(40, 40);
    const hits = [40, 44].map((x) => button.node.hitTest({ x: 375 + x, y: 667 }));
    expect(hits).toEqual([true, false]);
  });

  it("turns grey, with all pictures in it, while it isn't interactable", () => {
    const icon = box(10, 10, { parent: button.node }).addComponent(Sprite);
    button.interactable = false;
    expect(icon.grayscale).toBe(1);
    button.interactable = true;
    expect(icon.grayscale).toBe(0);
  });

  it("passes touches on while it isn't interactable or enabled", async () => {
    button.interactable = false;
    await stage.tap(button.node);
    button.interactable = true;
    button.enabled = false;
    await stage.tap(button.node);
    expect(recordedEvents).toEqual(['root', 'root']);
  });

  it('loses its grey colour even if it became interactable while it was hidden', () => {
    button.transition = ButtonTransition.COLOR;
    const sprite = button.addComponent(Sprite);
    button.interactable = false;
    expect(sprite.grayscale).toBe(1);
    button.node.active = false;
    button.interactable = true;
    button.node.active = true;
    expect(sprite.grayscale).toBe(0);
  });

  it('returns to the size that another tween gives it while it is pressed', async () => {
    const { node } = button;
    node.scale = 0.2;
    tween(node).to(0.3, { scale: 1 }).start();
    await stage.seconds(0.1);
    await stage.tap(node);
    await stage.seconds(0.5);
    expect([recordedEvents.length, node.scale]).toEqual([3, 1]);
  });

  it('returns to its normal size immediately when it is disabled', async () => {
    stage.touchStart(375, 667);
    await stage.seconds(0.15);
    button.enabled = false;
    expect([button.pressed, button.node.scale, button.node.pressedScale]).toEqual([false, 1, 1]);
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

  it('keep exactly one of them checked, and only call their handlers when the player taps one', async () => {
    expect(marks()).toEqual([true, false, false]);
    toggles[1].isChecked = true;
    expect([marks(), recordedEvents]).toEqual([[false, true, false], []]);
    await stage.tap(toggles[2].node);
    await stage.tap(toggles[2].node);
    expect([marks(), recordedEvents]).toEqual([[false, false, true], ['c true 2']]);
    root.active = false;
    toggles[0].isChecked = true;
    expect(marks(), 'while the view is hidden').toEqual([true, false, false]);
  });

  it('keep exactly one of them checked when code unchecks one or adds copies', () => {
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

  it('scrolls to offsets, fractions and children, within its limits', async () => {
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
    expect(recordedEvents).toEqual(Array(6).fill('scrolling'));
    view.scrollToBottom(0.2);
    await stage.seconds(0.3);
    expect([view.content!.x, view.content!.y]).toEqual([0, 700]);
  });

  it('takes a touch over once it has moved in the scroll direction', async () => {
    const events: string[] = [];
    const target = box(200, 300, { parent: view.content, x: 100, y: -150 });
    for (const type of ['touchstart', 'touchmove', 'touchend', 'touchcancel']) {
      target.on(type, (event) => events.push(event.takenByScroll ? `${type} by scroll` : type));
    }
    stage.touchStart(375, 667);
    stage.touchMove(420, 675);
    await stage.frame();
    stage.touchMove(420, 685);
    await stage.frame();
    stage.touchMove(420, 725);
    await stage.frame();
    expect(events).toEqual(['touchstart', 'touchmove', 'touchcancel by scroll']);
    expect(view.getScrollOffset().y).toBe(50);
    stage.touchEnd(420, 725);
    await stage.seconds(0.1);
    expect(view.getScrollOffset().y).toBeGreaterThan(60);
    await stage.seconds(4);
    expect(view.isScrolling()).toBe(false);
    expect(recordedEvents.filter((note) => note !== 'scrolling')).toEqual(['touch-up', 'scroll-ended']);
  });

  it("is stopped by a touch, which then doesn't click anything", async () => {
    const button = box(200, 1000, { parent: view.content, x: 100, y: -500 }).addComponent(Button);
    view.scrollToBottom(1);
    await stage.seconds(0.5);
    stage.touchStart(375, 667);
    const stopped = view.getScrollOffset().y;
    await stage.seconds(0.5);
    expect([button.pressed, view.getScrollOffset().y]).toEqual([false, stopped]);
  });

  it('can be pulled beyond its end, and springs back', async () => {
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

  it("doesn't take touches over when there is nothing to scroll", async () => {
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
  ])('shows its progress %s', (_name, mode, reverse, expected) => {
    const bar = box(200, 20, { parent: root });
    const progress = box(200, 20, { parent: null }).addComponent(ProgressBar);
    progress.setAttribute({ barSprite: bar.addComponent(Sprite), mode, reverse, progress: 0.25 });
    progress.node.parent = root;
    expect([bar.x - bar.anchorX * bar.width, bar.width]).toEqual(expected);
    progress.progress = 2;
    expect(bar.width).toBe(200);
  });

  it('can receive its bar while it is already displayed', () => {
    const barSprite = box(200, 20, { parent: root }).addComponent(Sprite);
    box(200, 20, { parent: root }).addComponent(ProgressBar).setAttribute({ progress: 0.25, barSprite });
    expect(barSprite.node.width).toBe(50);
  });
});

describe('an edit box', () => {
  it('shows its placeholder, lets the platform edit its text, and keeps the result when it is hidden', async () => {
    const edit = box(200, 40, { parent: null }).addComponent(EditBox);
    edit.textLabel = box(0, 0, { parent: edit.node }).addComponent(Label);
    edit.placeholderLabel = box(0, 0, { parent: edit.node }).addComponent(Label);
    edit.placeholder = '您的建议';
    edit.textChanged = [handler('onTextChange')];
    edit.node.parent = root;
    const shown = () => [edit.textLabel, edit.placeholderLabel].map((label) => label!.node.active);
    for (const event of ['text-changed', 'editing-did-ended']) {
      edit.node.on(event, () => recordedEvents.push(`${event} ${edit.string}`));
    }
    expect([shown(), edit.placeholderLabel.string]).toEqual([[false, true], '您的建议']);

    stage.host.editText = ({ box: place, onChange, onEnd }) => {
      expect([place.x, place.y, place.width]).toEqual([275, 647, 200]);
      onChange('a');
      return () => onEnd('ab');
    };
    await stage.tap(edit.node);
    expect(recordedEvents.splice(0)).toEqual(['text-changed a', 'handler a']);
    root.active = false;
    root.active = true;
    expect(recordedEvents).toEqual(['text-changed ab', 'handler ab', 'editing-did-ended ab']);
    expect([shown(), edit.textLabel.string]).toEqual([[true, false], 'ab']);
  });
});

it('a button that appears under a series of quick taps ignores them until the player pauses', async () => {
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
  // Taps that were made while the screen was frozen are ignored, too.
  await stage.frame(2);
  await stage.tap(next);
  expect(clicks).toEqual(['first']);
  await stage.seconds(0.4);
  for (let tap = 0; tap < 2; tap++) await stage.tap(next);
  expect(clicks).toEqual(['first', 'next', 'next']);
});
