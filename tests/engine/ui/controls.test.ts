/*
 * Operates buttons, toggles, scroll views, progress bars, edit boxes and sliders in a headless
 * game, mostly through simulated touches. Before each test, a new game and a root box are created,
 * and the shared log recordedEvents is emptied. Handlers made by createHandler call the
 * EventRecorder on the root, which writes to that log, as do some node listeners, so the log shows
 * what was called and in which order. Time only passes when a test lets frames run, which makes
 * animations, momentum and pauses between taps predictable.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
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
  Slider,
  Sprite,
  Toggle,
  ToggleContainer,
  tween,
} from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { createBox } from './drawnShapes';

const recordedEvents: string[] = [];

/**
 * Handlers find this component by its registered name, so the string must match the one in
 * createHandler.
 */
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

let game: HeadlessGame;
let root: Node;
beforeEach(() => {
  game = HeadlessGame.create();
  recordedEvents.length = 0;
  // The centre of the root is at 375, 667 on the screen, so a child at x, y is touched at 375 + x,
  // 667 + y.
  root = createBox(750, 1334, { x: 375, y: 667 });
  root.addComponent(EventRecorder);
});
afterEach(() => game.end());

const createHandler = (name: string, data = '') => new EventHandler(root, 'EventRecorder', name, data);

describe('a button', () => {
  let button: Button;
  beforeEach(() => {
    button = createBox(100, 100, { parent: root }).addComponent(Button);
    button.clickEvents = [createHandler('onClick', 'ok')];
    button.node.on('click', (clicked) => recordedEvents.push(`event ${clicked === button}`));
    // Shows whether a touch was passed on: an entry from the root means that the button has let it
    // through.
    root.on('touchend', () => recordedEvents.push('root'));
    director.gameManager = { audio: { playAudio: (id) => recordedEvents.push(`sound ${id}`) } };
  });

  it("runs its handlers, then the node event, then its sound, and doesn't pass the touch on", async () => {
    await game.tap(button.node);
    expect(recordedEvents).toEqual(['handler ok', 'event true', 'sound 104']);
    expect(button.pressed).toBe(false);
  });

  it('shrinks while it is pressed, but can be released anywhere within its full size', async () => {
    game.startTouch(375, 667);
    await game.runSeconds(0.15);
    expect([button.pressed, button.node.scale]).toEqual([true, 0.9]);
    // The button is 100 wide but drawn at 0.9, so its visible edge is 45 from the centre. A
    // release at 49 lies outside that and still within the full half width of 50. The three
    // entries are the handler, the node event and the sound.
    game.endTouch(375 + 49, 667);
    expect(recordedEvents).toHaveLength(3);
    await game.runSeconds(0.15);
    expect(button.node.scale).toBe(1);
  });

  it('gives its full size to a copy that is made while it is pressed', async () => {
    game.startTouch(375, 667);
    // By now the original is drawn at 0.9, as in the test above. A copy that took over this state
    // would stay small, because no touch of its own would ever release it.
    await game.runSeconds(0.15);
    const copy = root.addChild(instantiate(button.node));
    expect([copy.scale, copy.pressedScale, copy.getComponent(Button)!.pressed]).toEqual([1, 1, false]);
  });

  it("doesn't click when the finger leaves it or swipes across it", () => {
    // The finger moves 225 to the right. That leaves a button with a width of 100, but stays
    // within one of 600, so the second round shows that a long swipe is no click even inside the
    // button.
    for (const width of [100, 600]) {
      button.node.width = width;
      game.startTouch(375, 667);
      game.endTouch(600, 667);
      expect([recordedEvents, button.pressed]).toEqual([[], false]);
    }
  });

  it('only reacts to short taps without movement if requiresShortTap is set', async () => {
    button.enabled = false;
    // The option is set while the button is disabled, so that it is in place when the button gets
    // enabled.
    button.requiresShortTap = true;
    button.enabled = true;
    // Touches the centre, visits the given positions for one frame each, holds still for the given
    // time and releases. Emptying the log at the end keeps the calls independent. A rejected tap
    // must not reach the root either, since its entry would count as a reaction.
    const isTappedBy = async (seconds: number, ...xPositions: number[]) => {
      game.startTouch(375, 667);
      for (const x of xPositions) {
        game.moveTouch(x, 667);
        await game.runFrame();
      }
      await game.runSeconds(seconds);
      game.endTouch();
      return recordedEvents.splice(0).length > 0;
    };
    // A movement of 15 is tolerated and one of 25 isn't. The third touch returns to its starting
    // point but was 75 away in between, so the final position alone doesn't decide. The last one
    // is held too long.
    expect(await isTappedBy(0.1, 390)).toBe(true);
    expect(await isTappedBy(0.1, 350)).toBe(false);
    expect(await isTappedBy(0.1, 300, 375)).toBe(false);
    expect(await isTappedBy(1, 375)).toBe(false);
  });

  it('also accepts touches slightly beside it if it is small', async () => {
    button.node.setContentSize(40, 40);
    // The edge of the button is 20 from its centre. A touch 20 beside it still hits, and one 24
    // beside it doesn't.
    const hits = [40, 44].map((x) => button.node.hitTest({ x: 375 + x, y: 667 }));
    expect(hits).toEqual([true, false]);
  });

  it("turns grey, with all pictures in it, while it isn't interactable", () => {
    const icon = createBox(10, 10, { parent: button.node }).addComponent(Sprite);
    button.interactable = false;
    expect(icon.grayscaleStrength).toBe(1);
    button.interactable = true;
    expect(icon.grayscaleStrength).toBe(0);
  });

  it("passes touches on while it isn't interactable or enabled", async () => {
    button.interactable = false;
    await game.tap(button.node);
    // Undone before the next step, so that the second tap tests the disabled state alone.
    button.interactable = true;
    button.enabled = false;
    await game.tap(button.node);
    expect(recordedEvents).toEqual(['root', 'root']);
  });

  it('loses its grey colour even if it became interactable while it was hidden', () => {
    button.transition = ButtonTransition.COLOR;
    const sprite = button.addComponent(Sprite);
    button.interactable = false;
    expect(sprite.grayscaleStrength).toBe(1);
    // The colour has to be restored although the node is inactive at the moment when the value
    // changes.
    button.node.active = false;
    button.interactable = true;
    button.node.active = true;
    expect(sprite.grayscaleStrength).toBe(0);
  });

  it('returns to the size that another tween gives it while it is pressed', async () => {
    const { node } = button;
    node.scale = 0.2;
    tween(node).to(0.3, { scale: 1 }).start();
    await game.runSeconds(0.1);
    // The tap falls into the middle of the growth from 0.2 to 1. If the button remembered the
    // scale at the moment of the touch and returned to it, the node would stay too small.
    await game.tap(node);
    await game.runSeconds(0.5);
    expect([recordedEvents.length, node.scale]).toEqual([3, 1]);
  });

  it('returns to its normal size immediately when it is disabled', async () => {
    game.startTouch(375, 667);
    await game.runSeconds(0.15);
    button.enabled = false;
    // No frame has run since the button was disabled, so the size can't depend on an animation
    // that would stop with the button.
    expect([button.pressed, button.node.scale, button.node.pressedScale]).toEqual([false, 1, 1]);
  });
});

describe('toggles in a container', () => {
  let toggles: Toggle[];
  beforeEach(() => {
    toggles = ['a', 'b', 'c'].map((name, index) => {
      // The node stays out of the scene until its check mark and handlers are set, so that the
      // toggle is complete when it becomes active.
      const node = createBox(50, 50, { parent: null, name, x: index * 60 });
      const toggle = node.addComponent(Toggle);
      toggle.checkMark = createBox(10, 10, { parent: node });
      toggle.checkEvents = [createHandler('onCheck', String(index))];
      node.parent = root;
      return toggle;
    });
    root.addComponent(ToggleContainer);
  });
  const getCheckMarkStates = () => toggles.map((toggle) => toggle.checkMark!.active);

  it('keep exactly one of them checked, and only call their handlers when the player taps one', async () => {
    expect(getCheckMarkStates()).toEqual([true, false, false]);
    // A change by code updates the other toggles as well, but must leave the log empty.
    toggles[1].isChecked = true;
    expect([getCheckMarkStates(), recordedEvents]).toEqual([[false, true, false], []]);
    await game.tap(toggles[2].node);
    // The second tap hits the toggle that is already checked. It neither unchecks it nor calls the
    // handler again, hence the single entry.
    await game.tap(toggles[2].node);
    expect([getCheckMarkStates(), recordedEvents]).toEqual([[false, false, true], ['c true 2']]);
    root.active = false;
    toggles[0].isChecked = true;
    expect(getCheckMarkStates(), 'while the view is hidden').toEqual([true, false, false]);
  });

  it('keep exactly one of them checked when code unchecks one or adds copies', () => {
    // Unchecking the only checked toggle would leave none, so it stays checked.
    toggles[0].isChecked = false;
    // The root has three children, so index 3 requires a new one. The copy has to join the
    // container unchecked.
    root.findOrAddChild(3);
    const all = root.getComponent(ToggleContainer)!.toggleItems;
    expect(all.map((toggle) => toggle.isChecked)).toEqual([true, false, false, false]);
  });
});

describe('a scroll view', () => {
  let view: ScrollView;
  let cell: Node;
  beforeEach(() => {
    const frame = createBox(200, 300, { parent: root });
    // The anchors put the origins of the window and the content at the top left corner of the
    // frame. Children of the content therefore have negative y values, and the content's y equals
    // the scroll offset. With heights of 1000 and 300, the offset can range from 0 to 700.
    const window = createBox(200, 300, { parent: frame, anchorX: 0, anchorY: 1, x: -100, y: 150 });
    const content = createBox(200, 1000, { parent: window, anchorX: 0, anchorY: 1 });
    cell = createBox(200, 100, { parent: content, x: 100, y: -650 });
    view = frame.addComponent(ScrollView);
    view.content = content;
    view.scrollEvents = [createHandler('onScroll')];
  });

  it('scrolls to offsets, fractions and children, within its limits', async () => {
    // Fraction 1 is the top and 0 the bottom, so 0.5 gives 350. The cell is centred at -650 and
    // 100 high, so its upper edge is reached at 600. The offset of 5000 is limited to 700, and the
    // horizontal one has no effect because the content is as wide as the window.
    const offsets = [
      () => view.scrollToOffset({ x: 0, y: 120 }),
      () => view.scrollToVerticalFraction(0),
      () => view.scrollToVerticalFraction(0.5),
      () => view.scrollToNode(cell),
      () => view.scrollToOffset({ x: 50, y: 5000 }),
      () => view.scrollToVerticalFraction(1),
    ].map((scroll) => {
      scroll();
      return view.getScrollOffset().y;
    });
    expect(offsets).toEqual([120, 700, 350, 600, 700, 0]);
    expect(recordedEvents).toEqual(Array(6).fill('scrolling'));
    // With a duration, the scrolling takes place over several frames, so the test waits a little
    // longer than the 0.2 seconds.
    view.scrollToVerticalFraction(0, 0.2);
    await game.runSeconds(0.3);
    expect([view.content!.x, view.content!.y]).toEqual([0, 700]);
  });

  it('lets the player tap as soon as it appears to stand still', async () => {
    const target = createBox(200, 300, { parent: view.content, x: 100, y: -150 });
    target.addComponent(Button).clickEvents = [createHandler('onClick', 'tap')];
    game.startTouch(375, 600);
    // Moves the finger by 5 per frame and lets go without a pause, which leaves the content with
    // momentum.
    for (let y = 600; y < 660; y += 5) {
      game.moveTouch(375, y);
      await game.runFrame();
    }
    game.endTouch();
    await game.runSeconds(1);
    // A touch that stops a visibly moving view doesn't click, but a remaining movement that the
    // player can't notice must not swallow this tap.
    await game.tap(target);
    expect(recordedEvents).toContain('handler tap');
  });

  it('takes a touch over once it has moved in the scroll direction', async () => {
    const events: string[] = [];
    const target = createBox(200, 300, { parent: view.content, x: 100, y: -150 });
    for (const type of ['touchstart', 'touchmove', 'touchend', 'touchcancel']) {
      target.on(type, (event) => events.push(event.takenByScroll ? `${type} by scroll` : type));
    }
    game.startTouch(375, 667);
    // This moves 45 sideways but only 8 upwards, and the target keeps the touch, as sideways
    // movement doesn't count here. The next move makes it 18 upwards, and the target receives a
    // touchcancel instead of a touchmove.
    game.moveTouch(420, 675);
    await game.runFrame();
    game.moveTouch(420, 685);
    await game.runFrame();
    game.moveTouch(420, 725);
    await game.runFrame();
    expect(events).toEqual(['touchstart', 'touchmove', 'touchcancel by scroll']);
    // The content has followed the finger from 675 to 725. The first 8 aren't made up for, which
    // would show as a jump.
    expect(view.getScrollOffset().y).toBe(50);
    game.endTouch(420, 725);
    await game.runSeconds(0.1);
    // The finger is gone, but the content keeps moving with its momentum.
    expect(view.getScrollOffset().y).toBeGreaterThan(60);
    await game.runSeconds(4);
    expect(view.isScrolling()).toBe(false);
    expect(recordedEvents.filter((recordedEvent) => recordedEvent !== 'scrolling')).toEqual([
      'touch-up',
      'scroll-ended',
    ]);
  });

  it('lets the player tap a button with a thumb that moves a little', async () => {
    const button = createBox(200, 300, { parent: view.content, x: 100, y: -150 }).addComponent(Button);
    const onClick = vi.fn();
    button.node.on('click', onClick);
    game.startTouch(375, 667);
    // A movement of 15 in the scroll direction is still a tap, whereas the 18 in the test above
    // start to scroll.
    game.moveTouch(375, 682);
    await game.runFrame();
    game.endTouch(375, 682);
    expect([onClick.mock.calls.length, view.getScrollOffset().y]).toEqual([1, 0]);
  });

  it("is stopped by a touch, which then doesn't click anything", async () => {
    const button = createBox(200, 1000, { parent: view.content, x: 100, y: -500 }).addComponent(Button);
    view.scrollToVerticalFraction(0, 1);
    await game.runSeconds(0.5);
    game.startTouch(375, 667);
    const stopped = view.getScrollOffset().y;
    // The scrolling takes a second and was stopped halfway, so it would reach its end during this
    // time if it went on.
    await game.runSeconds(0.5);
    expect([button.pressed, view.getScrollOffset().y]).toEqual([false, stopped]);
  });

  it('can be pulled beyond its end, and springs back', async () => {
    game.startTouch(375, 667);
    game.moveTouch(375, 567);
    await game.runFrame();
    game.moveTouch(375, 467);
    await game.runFrame();
    // The finger has moved down by 200 at the top of the content. How far the content follows
    // beyond its limit is left open, apart from a minimum of 50.
    expect(view.getScrollOffset().y).toBeLessThan(-50);
    game.endTouch(375, 467);
    await game.runSeconds(1);
    expect(view.getScrollOffset().y).toBe(0);
  });

  it("doesn't take touches over when there is nothing to scroll", async () => {
    // The content is now lower than the window, which is 300 high. The finger then moves by 20,
    // which would be enough for a scrollable view to take the touch over.
    view.content!.height = 200;
    const button = createBox(200, 100, { parent: view.content, x: 100, y: -50 }).addComponent(Button);
    game.startTouch(375, 767);
    game.moveTouch(375, 787);
    await game.runFrame();
    expect(button.pressed).toBe(true);
  });
});

describe('a progress bar', () => {
  it.each([
    ['by width', ProgressMode.HORIZONTAL, false, [-100, 50]],
    ['by width from the right', ProgressMode.HORIZONTAL, true, [50, 50]],
  ])('shows its progress %s', (_name, mode, reverse, expected) => {
    const bar = createBox(200, 20, { parent: root });
    const progress = createBox(200, 20, { parent: null }).addComponent(ProgressBar);
    progress.setAttribute({ barSprite: bar.addComponent(Sprite), mode, reverse, progress: 0.25 });
    progress.node.parent = root;
    // Calculates the left edge from the anchor, so the check holds however the bar is anchored. A
    // quarter of 200 is 50, which starts at -100, or at 50 in reverse, where the right edge stays
    // at 100.
    expect([bar.x - bar.anchorX * bar.width, bar.width]).toEqual(expected);
    // Values above 1 count as 1, so the bar doesn't grow beyond its full width.
    progress.progress = 2;
    expect(bar.width).toBe(200);
  });

  it('can receive its bar while it is already displayed', () => {
    const barSprite = createBox(200, 20, { parent: root }).addComponent(Sprite);
    createBox(200, 20, { parent: root })
      .addComponent(ProgressBar)
      .setAttribute({ progress: 0.25, barSprite });
    // No frame runs in between, so the bar must be resized as soon as it is assigned.
    expect(barSprite.node.width).toBe(50);
  });
});

describe('an edit box', () => {
  it('shows its placeholder, lets the platform edit its text, and keeps the result when it is hidden', async () => {
    // The edit box enters the scene after its labels, placeholder and handlers are set, and is
    // expected to show the right label at once.
    const editBox = createBox(200, 40, { parent: null }).addComponent(EditBox);
    editBox.textLabel = createBox(0, 0, { parent: editBox.node }).addComponent(Label);
    editBox.placeholderLabel = createBox(0, 0, { parent: editBox.node }).addComponent(Label);
    editBox.placeholder = '您的建议';
    editBox.textChangeEvents = [createHandler('onTextChange')];
    editBox.node.parent = root;
    const getLabelVisibility = () =>
      [editBox.textLabel, editBox.placeholderLabel].map((label) => label!.node.active);
    for (const event of ['text-changed', 'editing-did-ended']) {
      editBox.node.on(event, () => recordedEvents.push(`${event} ${editBox.string}`));
    }
    expect([getLabelVisibility(), editBox.placeholderLabel.string]).toEqual([[false, true], '您的建议']);

    // Takes the place of the platform's text field. The box is given by its lower left corner on
    // the screen: 375 - 100 = 275 and 667 - 20 = 647. The returned function closes the field, and
    // here it reports a last text that differs from the one before.
    game.platform.openTextInput = ({ box: editArea, onChange, onEnd }) => {
      expect([editArea.x, editArea.y, editArea.width]).toEqual([275, 647, 200]);
      onChange('a');
      return () => onEnd('ab');
    };
    await game.tap(editBox.node);
    expect(recordedEvents.splice(0)).toEqual(['text-changed a', 'handler a']);
    // Hiding the view closes the text field, which delivers 'ab'. The change must be reported
    // before the end of editing, so that listeners to the latter find the final text.
    root.active = false;
    root.active = true;
    expect(recordedEvents).toEqual(['text-changed ab', 'handler ab', 'editing-did-ended ab']);
    expect([getLabelVisibility(), editBox.textLabel.string]).toEqual([[true, false], 'ab']);
  });
});

it('a slider can be dragged by the part of its handle that extends beyond its end', () => {
  const slider = createBox(200, 20, { parent: root }).addComponent(Slider);
  slider.handle = createBox(60, 60, { parent: slider.node });
  // The slider was added to a displayed node before it had a handle, so it is enabled by hand once
  // the handle is set.
  slider.onEnable();
  slider.progress = 1;
  // At progress 1, the handle is centred at 475 and reaches to 505. The touch at 495 lies beyond
  // the slider's end at 475, and 5 above the handle's upper edge. If it missed, the progress would
  // stay 1.
  game.startTouch(375 + 120, 667 + 35);
  game.endTouch(375, 667);
  expect(slider.progress).toBe(0.5);
});

describe('a button that appears under a tapping finger', () => {
  const clicks: string[] = [];
  const createButton = (name: string) => {
    const node = createBox(100, 100, { parent: root });
    node.addComponent(Button);
    node.on('click', () => clicks.push(name));
    return node;
  };
  beforeEach(() => {
    clicks.length = 0;
  });

  // In both cases the next button lies at the spot where the first one was tapped: either it is
  // created on top by that click, or it was there before and is uncovered.
  it.each([
    ['has opened', () => createButton('first').once('click', () => createButton('next'))],
    [
      'was beneath a view that has closed',
      () => {
        createButton('next');
        createButton('first').on('click', (button: Button) => button.node.destroy());
      },
    ],
  ])('ignores it until the player pauses if its view %s', async (_event, createButtons) => {
    createButtons();
    // The first tap clicks the first button. The other two hit the next one, but follow so quickly
    // that the player may still mean the first.
    for (let tap = 0; tap < 3; tap++) {
      await game.tap(root);
      await game.runSeconds(0.15);
    }
    // The player sees nothing while the screen is frozen.
    await game.runFrame(2);
    await game.tap(root);
    expect(clicks).toEqual(['first']);
    // This time passes in normal frames without a touch, so the next button accepts taps from here
    // on, even two in direct succession.
    await game.runSeconds(0.35);
    for (let tap = 0; tap < 2; tap++) await game.tap(root);
    expect(clicks).toEqual(['first', 'next', 'next']);
  });
});

it('neighbouring buttons can be tapped in quick succession, even beneath a hint that lets touches pass through', async () => {
  const clicks: string[] = [];
  for (const x of [-30, 30]) {
    // The buttons reach from 320 to 370 and from 380 to 430 on the screen, so the taps at 345 and
    // 405 hit their centres.
    const node = createBox(50, 50, { parent: root, x });
    node.addComponent(Button);
    node.on('click', () => clicks.push(x < 0 ? 'left' : 'right'));
  }
  const hint = createBox(750, 1334, { parent: root });
  // The hint covers the screen and listens to touches itself, yet the buttons beneath it must
  // receive them too.
  hint.blocksTouchesBeneath = false;
  hint.on('touchstart', () => {});
  // A tap that slips from one button to the other clicks neither of them.
  game.startTouch(345, 667);
  game.endTouch(405, 667);
  // No time passes between these taps apart from what a tap itself takes. Changing to another
  // button that was visible all along must not trigger the waiting time for buttons that have just
  // appeared.
  for (const x of [405, 345, 405]) await game.tap({ x, y: 667 });
  expect(clicks).toEqual(['right', 'left', 'right']);
});

it('a button can be tapped immediately after a drag that ended on it', async () => {
  const field = createBox(750, 1334, { parent: root });
  field.on('touchend', () => {});
  const button = createBox(100, 100, { parent: root });
  button.addComponent(Button).clickEvents = [createHandler('onClick', 'tap')];
  // The drag begins on the field, 225 to the left of the button, and ends at the button's centre.
  // It must neither click the button nor make it ignore the tap that follows, so the log has
  // exactly one entry.
  game.startTouch(100, 667);
  game.endTouch(375, 667);
  await game.tap(button);
  expect(recordedEvents).toEqual(['handler tap']);
});
