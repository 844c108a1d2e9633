/*
 * Opens views in a running game and checks when their transitions report their end and what the
 * nodes look like at that time. A `View` notes its finish callbacks in a list; `openNewView` gives
 * it a number of parts and passes it to `openView`, which sets it up before it opens. Two
 * scenarios run for each of four transition classes, and three more tests cover taps, a view's own
 * clips and a pop-up. Every test shares the one game and moves its time on by hand, so each test
 * closes its view.
 */
import { afterAll, describe, expect, it } from 'vitest';
import { Animation, AnimationClip, type GameTouchEvent, Node, SpriteFrame } from '#engine';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { AnimTransition } from '#game/transition/AnimTransition';
import { EaseOpacity } from '#game/transition/EaseOpacity';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
afterAll(() => game.end());

/**
 * Keeps the callbacks in order, so comparing the whole list also catches one that came twice or
 * too early.
 */
class View extends MVC.BaseView {
  readonly finishedTransitions: string[] = [];

  override onShowFinish(): void {
    this.finishedTransitions.push('shown');
  }

  override onHideFinish(): void {
    this.finishedTransitions.push('hidden');
  }
}

function openNewView(transition: MVC.DefaultTransition, partCount: number): View {
  const view = new Node('View').addComponent(View);
  // An opacity of 200 instead of the full 255 shows whether a transition returns to the part's own
  // value, as the pop-up test checks.
  for (let i = 0; i < partCount; i++) view.node.addChild(new Node(`part ${i}`)).opacity = 200;
  return openView(view, transition);
}

function openView(view: View, transition: MVC.DefaultTransition): View {
  view.init(MVC.eUILayer.Panel, MVC.eUIQueue.None, transition, 'ui/View');
  view.setNodeInfo(UIManager.layerRoots(MVC.eUILayer.Panel));
  view.setOpenArgs(MVC.openArgs());
  view.open();
  return view;
}

describe.each([
  ['DefaultTransition', MVC.DefaultTransition],
  ['EaseScaleTransition', EaseScaleTransition],
  ['EaseOpacity', EaseOpacity],
  ['AnimTransition', AnimTransition],
])('%s', (_name, Transition) => {
  // A view with 0 parts has no child to animate, yet it must still report its end.
  it.each([0, 1, 2])('reports its end asynchronously in a view with %i parts', async (partCount) => {
    const view = openNewView(new Transition(), partCount);
    // No frame has run since `open()`, so a transition that calls back within the call fails here.
    expect(view.finishedTransitions).toEqual([]);
    await game.runSeconds(0.4);
    expect(view.finishedTransitions).toEqual(['shown']);
    view.hide();
    expect(view.finishedTransitions).toEqual(['shown']);
    await game.runSeconds(0.4);
    expect(view.finishedTransitions).toEqual(['shown', 'hidden']);
    view.close();
  });

  it.each([0, 1, 2])(
    'keeps a view with %i parts open that is shown again while it is being hidden',
    async (partCount) => {
      const view = openNewView(new Transition(), partCount);
      await game.runSeconds(0.4);
      view.hide();
      // One frame lets the hiding begin, so that `show()` has something to interrupt.
      await game.runFrame();
      view.show();
      await game.runSeconds(0.4);
      // The parts started with an opacity of 200, so anything above 150 counts as visible again.
      const looks = view.node.children.map(({ opacity, scale }) => [opacity > 150, scale]);
      // Only the last entry is compared, which leaves open whether the interrupted hiding reports
      // an end of its own.
      expect([view.finishedTransitions.at(-1), view.isShowed, view.node.active]).toEqual([
        'shown',
        true,
        true,
      ]);
      // The slice leaves out any children beyond the parts added here. With 0 parts, both sides
      // are empty.
      expect(looks.slice(0, partCount)).toEqual(Array(partCount).fill([true, 1]));
      view.close();
    },
  );
});

it('a view that appears without an animation ignores taps until the player can have seen it', async () => {
  let tapCount = 0;
  const addTapCounter = (node: Node) => {
    node.setContentSize(750, 1334);
    // A touch that ends without being a tap adds 0. The button and the view's part share one
    // counter, so a tap that fell through to the button would be counted too.
    node.on('touchend', ({ isTap }: GameTouchEvent) => (tapCount += Number(isTap)));
  };
  const button = UIManager.layerRoots(MVC.eUILayer.Panel).addChild(new Node('button'));
  addTapCounter(button);
  await game.tap(button);
  await game.runSeconds(0.25);
  const view = openNewView(new MVC.DefaultTransition(), 1);
  addTapCounter(view.node.children[0]);
  const counts = [];
  // The tap on the button has made the count 1. The tap after 0.15 s must leave it at 1, and the
  // one about 0.5 s after opening must raise it to 2.
  for (const seconds of [0.15, 0.35]) {
    await game.runSeconds(seconds);
    await game.tap(view.node);
    counts.push(tapCount);
  }
  expect(counts).toEqual([1, 2]);
  view.close();
  button.destroy();
});

it('a view plays its own clips to the end before it counts as shown or hidden', async () => {
  const view = new Node('View').addComponent(View);
  const animation = view.node.addComponent(Animation);
  for (const name of ['Show', 'Hide']) {
    // Ten frames at 10 per second last 1 s, so the checks at 0.9 s and 1.1 s lie on either side of
    // the end.
    animation.addClip(AnimationClip.fromFrames(new Array(10).fill(new SpriteFrame()), 10), name);
  }
  openView(view, new AnimTransition());
  await game.runSeconds(0.9);
  expect(view.finishedTransitions).toEqual([]);
  await game.runSeconds(0.2);
  expect(view.finishedTransitions).toEqual(['shown']);
  view.close();
  await game.runSeconds(0.9);
  expect(view.finishedTransitions).toEqual(['shown']);
  await game.runSeconds(0.2);
  expect([view.finishedTransitions, view.isValid]).toEqual([['shown', 'hidden'], false]);
});

it('a pop-up is scaled up while its backdrop darkens the screen, and can be closed before this has ended', async () => {
  const view = openNewView(new EaseScaleTransition(), 2);
  const [backdrop, content] = view.node.children;
  // Read before any frame has run: the start values must be set during `open()`, or the pop-up
  // would flash at full size.
  expect([backdrop.opacity, content.scale]).toEqual([0, 0.1]);
  await game.runSeconds(0.4);
  expect([backdrop.opacity, content.scale]).toEqual([200, 1]);
  // Hiding and showing within one frame, then closing after 0.1 s, leaves two transitions
  // unfinished. Neither may report: the list holds the first 'shown' and the final 'hidden'.
  view.hide();
  view.show();
  await game.runSeconds(0.1);
  view.close();
  await game.runSeconds(0.4);
  expect([view.finishedTransitions, view.isValid]).toEqual([['shown', 'hidden'], false]);
});
