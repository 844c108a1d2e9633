/*
 * Checks how top bars, popups, platform-specific nodes and screen backgrounds adapt to the device.
 * Each test adds nodes to the real panel layer, lets a few frames run where the layout needs them,
 * and reads the resulting margins, positions or sizes. All tests share one game, so the layer, the
 * menu button area and the screen size are reset after each.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { director, Node, Rect, Sprite, Widget } from '#engine';
import { PopupInset } from '#game/component/UI/PopupInset';
import { ScreenMatch, ScreenMatchType } from '#game/component/UI/ScreenMatch';
import { VisibleComponent, VisibleShowType } from '#game/component/UI/VisibleComponent';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GameUtil } from '#game/util/GameUtil';
import { createGameWithAllClasses } from './createGameWithAllClasses';
import { layOutView } from './layOutView';

const game = await createGameWithAllClasses('zh', { width: 1080, height: 2340 });
const panelLayer = UIManager.layerRoots(MVC.eUILayer.Panel);
Manager.vo.designSize = GameUtil.getRealDesignSize();
/**
 * Kept so that afterEach can put the platform's own function back after a test has replaced it.
 */
const { getMenuButtonArea } = game.platform;
afterEach(() => {
  panelLayer.destroyAllChildren();
  game.platform.getMenuButtonArea = getMenuButtonArea;
  director.resize(1080, 2340);
});
afterAll(() => game.end());

it('on a tall screen, elements at the top leave space for the notch', async () => {
  let finished = 0;
  Notifier.addListener(ListenID.ScreenMatch_Finish, () => finished++);
  // Without a top value the bar gets no Widget, so ScreenMatch has no margin to change and has to
  // move the node itself.
  const addBar = (type: ScreenMatchType, top?: number) => {
    const node = new Node('bar');
    if (top !== undefined) node.addComponent(Widget).top = top;
    node.addComponent(ScreenMatch).type = type;
    node.parent = panelLayer;
    return node;
  };
  const { TOP, BOTTOM, TOP_AND_BOTTOM } = ScreenMatchType;
  const alignedNodes = [TOP, BOTTOM, TOP_AND_BOTTOM].map((type) => addBar(type, 20));
  const unalignedNodes = [TOP, BOTTOM, TOP_AND_BOTTOM].map((type) => addBar(type));
  // This node is only aligned to the left, so it doesn't move.
  const leftAlignedNode = addBar(TOP);
  leftAlignedNode.addComponent(Widget).left = 0;
  await game.runSeconds(0.1);
  // The notch adds 100 to the margin of 20 for TOP and TOP_AND_BOTTOM, while BOTTOM keeps its 20.
  expect(alignedNodes.map((node) => node.getComponent(Widget)!.top)).toEqual([120, 20, 120]);
  expect(unalignedNodes.map((node) => node.y)).toEqual([-100, 0, 0]);
  expect(leftAlignedNode.y).toBe(0);
  // Three aligned bars, three unaligned ones and the left-aligned one each report once, including
  // those that don't move.
  expect(finished).toBe(7);
});

it('a node is visible either only on the platforms that it lists, or on all others', () => {
  const { SHOW, HIDE } = VisibleShowType;
  const isShown = (showType: VisibleShowType, platform: EPlatform[]) => {
    const node = new Node('offer');
    node.addComponent(VisibleComponent).setAttribute({ showType, platform });
    node.parent = panelLayer;
    return node.active;
  };
  const here = [quorinSdk.platformId];
  // With an empty list, SHOW matches no platform and hides the node everywhere, while HIDE
  // excludes none and leaves it visible.
  expect([isShown(SHOW, here), isShown(HIDE, here), isShown(SHOW, []), isShown(HIDE, [])]).toEqual([
    true,
    false,
    false,
    true,
  ]);
});

it('elements at the top keep clear of the menu button when a phone is unfolded', async () => {
  // The menu button and the space above it take up a tenth of the screen.
  game.platform.getMenuButtonArea = () => new Rect(0.7, 0.9, 0.2, 0.05);
  const widgets = [ScreenMatch, PopupInset].map((component) => {
    const node = new Node('bar');
    const widget = node.addComponent(Widget);
    widget.top = 0;
    node.addComponent<ScreenMatch | PopupInset>(component);
    node.parent = panelLayer;
    return widget;
  });
  const getMarginsAt = async (screenHeight: number) => {
    director.resize(750, screenHeight);
    await game.runSeconds(0.1);
    // Rounded because a tenth of 1334 is 133.4.
    return widgets.map(({ top }) => Math.round(top!));
  };
  // A tenth of 1600 is 160. The popup's 27 equals 160 less 133, which is half of the additional
  // height of 1600 - 1334 = 266. At 1334 nothing is left to subtract, so both margins are 133.
  expect(await getMarginsAt(1600)).toEqual([160, 27]);
  expect(await getMarginsAt(1334)).toEqual([133, 133]);
});

it.each([
  'ui/ModeBackpackHero/M20_PrePare_Fight',
  'ui/ModeBackpackHero/M20_PrePare_Activity',
  'entity/fight/ModeTideDefend/map1',
  'entity/fight/ModeAllOutAttack/map1',
  'entity/fight/ModeJumpBall/map',
])('the background of %s covers the outer screen of a foldable phone', async (path) => {
  const height = 2000;
  director.resize(750, height);
  const screen = await layOutView(path, game);
  const heights = screen.getComponentsInChildren(Sprite).map(({ node }) => node.getWorldBounds().height);
  // One sprite that is high enough suffices, since the others may be small. A view without sprites
  // fails too, because the maximum of nothing is -Infinity.
  expect(Math.max(...heights)).toBeGreaterThanOrEqual(height);
  screen.destroy();
});
