import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { Color, Label, Node, type RichText, Toggle, Tween, Vec2 } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { CommonAlert } from '#game/module/alert/CommonAlert';
import type { SelectAlert } from '#game/module/alert/SelectAlert';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
const SELECT_ALERT_VIEW_PATH = 'ui/common/alert/SelectAlert';
const COMMON_ALERT_VIEW_PATH = 'ui/common/alert/CommonAlert';

afterAll(() => game.end());

const getNodesInLayer = (name: MVC.eUILayer) => UIManager.layerRoots(name).children;
const getTexts = (nodes: readonly Node[]) =>
  nodes.flatMap((node) => node.getComponentsInChildren(Label)).map((label) => label.string);

describe('tips', () => {
  it('rise, stay and disappear, and their nodes are reused', async () => {
    const options = { ydis: 0 };
    void AlertManager.showNormalTips('体力不足', options);
    await game.runSeconds(0.5);
    const [tip] = getNodesInLayer(MVC.eUILayer.Guide);
    expect([getTexts([tip]), Math.round(tip.y), tip.opacity, options]).toEqual([
      ['体力不足'],
      50,
      255,
      { ydis: 0 },
    ]);
    await game.runSeconds(1.5);
    expect(getNodesInLayer(MVC.eUILayer.Guide)).toHaveLength(0);
    void AlertManager.showNormalTips('x');
    await game.runSeconds(0.1);
    expect(getNodesInLayer(MVC.eUILayer.Guide)[0]).toBe(tip);
    await game.runSeconds(2);
  });

  it('that appear at the same time are placed above each other, the latest at the bottom', async () => {
    for (const text of ['a', 'b', 'c']) void AlertManager.showNormalTips(text);
    await game.runSeconds(0.6);
    const tips = getNodesInLayer(MVC.eUILayer.Guide);
    const [a, b, c] = tips.map((tip) => tip.y);
    expect([getTexts(tips), c]).toEqual([['a', 'b', 'c'], expect.closeTo(50)]);
    expect([a - b, b - c].every((gap) => gap > tips[0].children[0].height)).toBe(true);
    await game.runSeconds(2);
  });

  it("that are limited to one at a time don't appear while another such tip is visible, whatever other tips do", async () => {
    void AlertManager.showNormalTipsOnce('a');
    await game.runSeconds(0.1);
    void AlertManager.showNormalTips('floating', { delayTime: 0.1, time: 0.1 });
    await game.runSeconds(1);
    void AlertManager.showNormalTipsOnce('b');
    await game.runSeconds(0.1);
    expect(getTexts(getNodesInLayer(MVC.eUILayer.Tips))).toEqual(['a']);
    await game.runSeconds(1.2);
    void AlertManager.showNormalTipsOnce('c');
    await game.runSeconds(0.1);
    expect(getTexts(getNodesInLayer(MVC.eUILayer.Tips))).toEqual(['c']);
    await game.runSeconds(2);
  });

  it('that are limited to one at a time appear again after a tip was destroyed together with its view', async () => {
    const view = new Node('view');
    view.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
    void AlertManager.showNormalTipsOnce('a', view);
    await game.runSeconds(0.1);
    expect(getTexts([view])).toEqual(['a']);
    view.destroy();
    await game.runFrame();
    void AlertManager.showNormalTipsOnce('b');
    await game.runSeconds(0.1);
    expect(getTexts(getNodesInLayer(MVC.eUILayer.Tips))).toEqual(['b']);
    await game.runSeconds(2);
  });

  it("appear at the requested position, even if the caller's vector changes before the tip is loaded", async () => {
    const panel = UIManager.layerRoots(MVC.eUILayer.Panel);
    const [targetNode, otherNode] = [100, -300].map((x) => {
      const node = new Node();
      node.x = x;
      node.parent = panel;
      return node;
    });
    void AlertManager.showNormalTips('a', { pos: targetNode.uiWordPos });
    void AlertManager.showTipsText('b', { parent: panel, position: targetNode.uiWordPos });
    expect(otherNode.uiWordPos.x).toBe(-300);
    await game.runSeconds(0.1);
    expect([getNodesInLayer(MVC.eUILayer.Guide)[0].x, panel.children.at(-1)!.x]).toEqual([100, 100]);
    await game.runSeconds(2);
    panel.destroyAllChildren();
  });

  it('wrap a long text', async () => {
    void AlertManager.showNormalTips('很长的话'.repeat(20));
    await game.runSeconds(0.2);
    const label = getNodesInLayer(MVC.eUILayer.Guide)[0].getComponentInChildren(Label)!;
    expect(label.node.width).toBe(600);
    expect(label.node.height).toBeGreaterThan(100);
    await game.runSeconds(2);
  });
});

describe('alerts', () => {
  const getOpenView = (path: string) => UIManager.getView(path);
  const tapButton = (path: string, name: string) => {
    const find = (node: Node): Node | undefined =>
      node.name === name ? node : node.children.map(find).find(Boolean);
    return game.tap(find(getOpenView(path)!.node)!);
  };

  it('appear one after another, each with its own text and callbacks', async () => {
    const calledCallbacks: string[] = [];
    for (const desc of ['first', 'second']) {
      AlertManager.showSelectAlert({
        desc,
        clickconfirm: () => calledCallbacks.push(`${desc} click`),
        confirm: () => calledCallbacks.push(desc),
        cancel: () => calledCallbacks.push(`no ${desc}`),
      });
    }
    await game.runSeconds(0.6);
    await tapButton(SELECT_ALERT_VIEW_PATH, 'btn_coutinue');
    expect(calledCallbacks).toEqual(['first click', 'first']);
    await game.runSeconds(1);
    const view = getOpenView(SELECT_ALERT_VIEW_PATH) as SelectAlert;
    expect((view.reasonDesc as RichText).string).toContain('second');
    await tapButton(SELECT_ALERT_VIEW_PATH, 'btn_cancel');
    await game.runSeconds(1);
    expect([calledCallbacks.at(-1), getOpenView(SELECT_ALERT_VIEW_PATH)]).toEqual(['no second', null]);
  });

  it('pause the fight until they are closed', async () => {
    const pauses: boolean[] = [];
    const recordPause = (paused: boolean) => pauses.push(paused);
    Notifier.addListener(ListenID.Fight_SetPause, recordPause);
    AlertManager.showSelectAlert({ desc: 'x' });
    await game.runSeconds(0.6);
    expect(new Set(pauses)).toEqual(new Set([true]));
    getOpenView(SELECT_ALERT_VIEW_PATH)!.close();
    await game.runSeconds(1);
    expect(pauses.at(-1)).toBe(false);
    Notifier.removeListener(ListenID.Fight_SetPause, recordPause);
  });

  it('call their callback, no matter how they are closed', async () => {
    for (const button of ['btnClose', 'btnConfirm']) {
      let closed = 0;
      AlertManager.showCommonAlert({ desc: '登录失败', confirmCb: () => closed++ });
      await game.runSeconds(0.6);
      expect((getOpenView(COMMON_ALERT_VIEW_PATH) as CommonAlert).title.string).toBe('提示');
      await tapButton(COMMON_ALERT_VIEW_PATH, button);
      await game.runSeconds(1);
      expect([closed, getOpenView(COMMON_ALERT_VIEW_PATH)]).toEqual([1, null]);
    }
  });

  it('can be turned off for the rest of the day', async () => {
    const viewType = GameSeting.PopViewType.ADCouponsConfig;
    AlertManager.showSelectAlert({ desc: 'x', hasIgnore: true, viewType });
    await game.runSeconds(0.6);
    const toggle = getOpenView(SELECT_ALERT_VIEW_PATH)!.node.getComponentInChildren(Toggle)!;
    await game.tap(toggle.node);
    await tapButton(SELECT_ALERT_VIEW_PATH, 'btn_coutinue');
    const { userVo } = Manager.vo;
    expect(userVo.checkIgnorePop(viewType)).toBe(1);
    await game.runSeconds(1);
    game.currentTimeMs += 24 * 3600 * 1000;
    userVo.checkDailyData();
    expect(userVo.checkIgnorePop(viewType)).toBeUndefined();
  });
});

describe('damage numbers', () => {
  const topUINode = new Node('topUINode');
  const world = { topUINode } as Partial<Game.World> as Game.World;

  afterEach(() => NodePool.clear());

  it('appear at the position of the hit, and pause with the fight', async () => {
    topUINode.parent = UIManager.layerRoots(MVC.eUILayer.Scene);
    Game.setCurrentWorld(world);
    const hitPosition = new Vec2(500, 6);
    AlertManager.showHurtTips(12, { position: hitPosition, color: Color.fromHex('#00ff00') });
    hitPosition.setVal(-500, 0);
    AlertManager.showHurtTips(1234, {}, true);
    await game.runUntilIdle();
    expect(getTexts(topUINode.children).sort()).toEqual(['12', 'p1234']);
    expect(Math.max(...topUINode.children.map(({ x }) => x))).toBe(500);

    Tween.pauseByTag(GameSeting.TweenType.Game);
    const { scale } = topUINode.children[0];
    await game.runSeconds(1);
    expect(topUINode.children[0].scale).toBe(scale);
    Tween.resumeByTag(GameSeting.TweenType.Game);
    await game.runSeconds(1);
    expect(topUINode.childCount).toBe(0);
    Game.clearWorldIfCurrent(world);
  });

  it('hide older numbers at the same position, except for those of critical hits', async () => {
    topUINode.parent = UIManager.layerRoots(MVC.eUILayer.Scene);
    Game.setCurrentWorld(world);
    const hits: [value: number, isCrit?: boolean][] = [[5000, true], [1], [2], [3], [4], [5], [6], [7], [8]];
    for (const [value, isCrit] of hits)
      AlertManager.showHurtTips(value, { position: new Vec2(0, 0) }, isCrit);
    await game.runUntilIdle();
    const visibleNumbers = topUINode.children.filter(({ children: [text] }) => text.opacity > 0);
    expect(topUINode.childCount).toBe(hits.length);
    expect(getTexts(visibleNumbers).sort()).toEqual(['7', '8', 'p5000']);
    await game.runSeconds(1);
    Game.clearWorldIfCurrent(world);
  });

  it("don't hide other numbers if they are hidden by a critical hit themselves", async () => {
    topUINode.parent = UIManager.layerRoots(MVC.eUILayer.Scene);
    Game.setCurrentWorld(world);
    const show = (value: number, x: number, isCrit = false) => {
      AlertManager.showHurtTips(value, { position: new Vec2(x, 0) }, isCrit);
      // Every third damage number appears at the same height, so two others are shown in between.
      for (const away of [5000, 9000]) AlertManager.showHurtTips(0, { position: new Vec2(away, 0) });
    };
    show(5000000, -400, true);
    show(1000000, -100);
    show(2000000, -250);
    await game.runUntilIdle();
    const visibleNumbers = topUINode.children.filter(({ children: [text] }) => text.opacity > 0);
    expect(getTexts(visibleNumbers)).toEqual(expect.arrayContaining(['p5000000', '1000000']));
    expect(getTexts(visibleNumbers)).not.toContain('2000000');
    await game.runSeconds(1);
    Game.clearWorldIfCurrent(world);
  });
});
