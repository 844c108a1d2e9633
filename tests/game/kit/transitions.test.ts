import { afterAll, describe, expect, it } from 'vitest';
import { Animation, AnimationClip, Node, SpriteFrame } from '#engine';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { AnimTransition } from '#game/transition/AnimTransition';
import { EaseOpacity } from '#game/transition/EaseOpacity';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { gameStage } from './gameStage';

const stage = await gameStage();
afterAll(() => stage.end());

class View extends MVC.BaseView {
  readonly steps: string[] = [];

  override onShowFinish(): void {
    this.steps.push('shown');
  }

  override onHideFinish(): void {
    this.steps.push('hidden');
  }
}

function open(transition: MVC.DefaultTransition, parts: number): View {
  const view = new Node('View').addComponent(View);
  for (let i = 0; i < parts; i++) view.node.addChild(new Node(`part ${i}`)).opacity = 200;
  return openOn(view, transition);
}

function openOn(view: View, transition: MVC.DefaultTransition): View {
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
  it.each([0, 1, 2])('tells of its end, later, in a view with %i parts', async (parts) => {
    const view = open(new Transition(), parts);
    expect(view.steps).toEqual([]);
    await stage.seconds(0.4);
    expect(view.steps).toEqual(['shown']);
    view.hide();
    expect(view.steps).toEqual(['shown']);
    await stage.seconds(0.4);
    expect(view.steps).toEqual(['shown', 'hidden']);
    view.close();
  });

  it.each([0, 1, 2])('stays when it is shown again while it hides, with %i parts', async (parts) => {
    const view = open(new Transition(), parts);
    await stage.seconds(0.4);
    view.hide();
    await stage.frame();
    view.show();
    await stage.seconds(0.4);
    const looks = view.node.children.map(({ opacity, scale }) => [opacity > 150, scale]);
    expect([view.steps.at(-1), view.isShowed, view.node.active]).toEqual(['shown', true, true]);
    expect(looks.slice(0, parts)).toEqual(Array(parts).fill([true, 1]));
    view.close();
  });
});

it('a view plays its own clips to the end before it stands, and before it is gone', async () => {
  const view = new Node('View').addComponent(View);
  const animation = view.node.addComponent(Animation);
  for (const name of ['Show', 'Hide']) {
    animation.addClip(AnimationClip.fromFrames(new Array(10).fill(new SpriteFrame()), 10), name);
  }
  openOn(view, new AnimTransition());
  await stage.seconds(0.9);
  expect(view.steps).toEqual([]);
  await stage.seconds(0.2);
  expect(view.steps).toEqual(['shown']);
  view.close();
  await stage.seconds(0.9);
  expect(view.steps).toEqual(['shown']);
  await stage.seconds(0.2);
  expect([view.steps, view.isValid]).toEqual([['shown', 'hidden'], false]);
});

it('a pop-up springs up over a screen as dim as its backdrop says, and can turn back halfway', async () => {
  const view = open(new EaseScaleTransition(), 2);
  const [dim, content] = view.node.children;
  expect([dim!.opacity, content!.scale]).toEqual([0, 0.1]);
  await stage.seconds(0.4);
  expect([dim!.opacity, content!.scale]).toEqual([200, 1]);
  view.hide();
  view.show();
  await stage.seconds(0.1);
  view.close();
  await stage.seconds(0.4);
  expect([view.steps, view.isValid]).toEqual([['shown', 'hidden'], false]);
});
