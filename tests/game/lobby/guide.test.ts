import { afterAll, beforeEach, expect, it } from 'vitest';
import { BlockInput, Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { Commonguide } from '#game/module/guides/Commonguide';
import { lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const GUIDE_VIEW = 'ui/common/alert/CommonGuide';
const { userVo } = Manager.vo;
const getGuideView = () => UIManager.getView<Commonguide>(GUIDE_VIEW)!;
const isPointing = () => getGuideView().frame.node.activeInHierarchy;
const endStep = () => Notifier.send(ListenID.Common_Guide_Close);
const recordedPauses: boolean[] = [];
Notifier.addListener(ListenID.Fight_SetPause, (on) => recordedPauses.push(on));

/** Adds a node that reacts to taps. */
function target(): Node {
  const node = new Node('target');
  node.setContentSize(100, 100);
  // Places the node below the text of the guide.
  node.y = -300;
  node.on('touchend', () => {});
  UIManager.layerRoots(MVC.eUILayer.Panel).addChild(node);
  return node;
}

/** Simulates the first launch of a player who has reached this step of the guide. */
async function startGuideAt(step: number): Promise<void> {
  Notifier.send(ListenID.M20_GuideHandle, false);
  await stage.idle();
  stage.store.clear();
  Object.assign(userVo, { loginCount: 0, guideIndex: step });
  logIn();
  await stage.idle();
  recordedPauses.length = 0;
}

beforeEach(() => startGuideAt(11));

it('the guide shows a hand at a node that should be tapped, but not at one that is only explained', async () => {
  const targetNode = target();
  const seen: boolean[] = [];
  for (const isText of [false, true]) {
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, enableclick: isText, blockevent: isText });
    await stage.seconds(0.7);
    seen.push(getGuideView().hand.node.opacity > 0);
    endStep();
  }
  expect(seen).toEqual([true, false]);
  targetNode.destroy();
});

it("the guide only points at a target while it can be tapped, and doesn't block the tap", async () => {
  const node = target();
  node.active = false;
  let arrivals = 0;
  const tweencb = () => arrivals++;
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: node, tweencb });
  const seen: boolean[] = [];
  const look = async () => {
    await stage.seconds(0.7);
    seen.push(isPointing());
  };
  await look();
  node.active = true;
  await look();
  const popup = new Node('popup');
  popup.setContentSize(750, 1334);
  popup.addComponent(BlockInput);
  UIManager.layerRoots(MVC.eUILayer.Popup).addChild(popup);
  await look();
  popup.destroy();
  await look();
  let taps = 0;
  node.on('touchend', () => taps++);
  await stage.tap(node);
  node.destroy();
  await look();
  expect([seen, arrivals, taps]).toEqual([[false, true, false, true, false], 1, 1]);
  // The text of the guide has paused the fight, which resumes now.
  expect(recordedPauses.at(-1)).toBe(false);
});

it('the guide stops pointing for a while if the player taps something else', async () => {
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: target() });
  await stage.seconds(0.7);
  await stage.tap({ x: 40, y: 40 });
  expect(isPointing()).toBe(false);
  await stage.seconds(9);
  expect(isPointing()).toBe(true);
});

it.each([
  ['also taps the target', false, 1],
  ["doesn't tap a target that is only explained", true, 0],
])('the tap that ends a step of the guide %s', async (_rule, blockevent, reached) => {
  await startGuideAt(16);
  const targetNode = target();
  let taps = 0;
  targetNode.on('touchend', () => taps++);
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, blockevent });
  await stage.seconds(0.7);
  await stage.tap(targetNode);
  expect([userVo.guideIndex, taps]).toEqual([17, reached]);
});

it('a step of the guide counts as completed even if it ends before the overlay is loaded', async () => {
  stage.store.clear();
  Notifier.send(ListenID.M20_GuideHandle, false);
  await stage.idle();
  Object.assign(userVo, { loginCount: 0, guideIndex: 1 });
  logIn();
  endStep();
  expect([userVo.guideIndex, getGuideView()]).toEqual([2, null]);
});

it("the end of a step doesn't resume a fight that a pop-up has paused", async () => {
  UIManager.Open('ui/common/alert/SelectAlert');
  await stage.idle();
  recordedPauses.length = 0;
  Notifier.send(ListenID.Common_Guide_OnlyDesc, 1);
  await stage.frame();
  endStep();
  await stage.frame();
  expect(recordedPauses).not.toContain(false);
  UIManager.Close('ui/common/alert/SelectAlert');
  await stage.seconds(0.5);
  expect(recordedPauses.at(-1)).toBe(false);
});

it('the guide ends after its last step, when the player skips it, and at the second launch', async () => {
  await startGuideAt(16);
  endStep();
  await stage.idle();
  expect([userVo.guideIndex, getGuideView(), Manager.guide!.isinitGuide]).toEqual([17, null, false]);

  await startGuideAt(4);
  getGuideView().skip();
  await stage.idle();
  UIManager.getView('ui/common/alert/SelectAlert')!.onConfirm();
  await stage.idle();
  expect([userVo.guideIndex, getGuideView()]).toEqual([18, null]);

  await startGuideAt(4);
  userVo.loginCount = 1;
  Notifier.send(ListenID.M20_GuideHandle, false);
  logIn();
  expect(userVo.guideIndex).toBe(17);
});
