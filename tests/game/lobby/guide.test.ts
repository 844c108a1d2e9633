import { afterAll, beforeEach, expect, it } from 'vitest';
import { Node, TouchBlocker } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { Commonguide } from '#game/module/guides/Commonguide';
import { StorageID } from '#game/StorageID';
import { createGameWithLobby, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const GUIDE_VIEW_PATH = 'ui/common/alert/CommonGuide';
const { userVo } = Manager.vo;
const getGuideView = () => UIManager.getView<Commonguide>(GUIDE_VIEW_PATH)!;
const isGuideFrameVisible = () => getGuideView().frame.node.activeInHierarchy;
const endGuideStep = () => Notifier.send(ListenID.Common_Guide_Close);
const recordedPauseStates: boolean[] = [];
Notifier.addListener(ListenID.Fight_SetPause, (on) => recordedPauseStates.push(on));

/** Adds a node that reacts to taps. */
function addTarget(): Node {
  const node = new Node('target');
  node.setContentSize(100, 100);
  // Place the node below the guide's text.
  node.y = -300;
  node.on('touchend', () => {});
  UIManager.layerRoots(MVC.eUILayer.Panel).addChild(node);
  return node;
}

/** Simulates the first launch of a player who has reached this step of the guide. */
async function startGuideAt(step: number): Promise<void> {
  Notifier.send(ListenID.M20_GuideHandle, false);
  await game.runUntilIdle();
  game.storedEntries.clear();
  // The login increases `loginCount` to 0, which means that this is the first launch.
  Manager.storage.setObject(StorageID.UserData, { loginCount: -1, guideIndex: step });
  simulateLogin();
  await game.runUntilIdle();
  recordedPauseStates.length = 0;
}

beforeEach(() => startGuideAt(11));

it('the guide shows a hand at a node that should be tapped, but not at one that is only explained', async () => {
  const targetNode = addTarget();
  const recordedStates: boolean[] = [];
  for (const isExplained of [false, true]) {
    Notifier.send(ListenID.Common_Guide_Forcus, {
      targetNode,
      enableclick: isExplained,
      blockevent: isExplained,
    });
    await game.runSeconds(0.7);
    recordedStates.push(getGuideView().hand.node.opacity > 0);
    endGuideStep();
  }
  expect(recordedStates).toEqual([true, false]);
  targetNode.destroy();
});

it("the guide only points at a target while it can be tapped, and doesn't block the tap", async () => {
  const node = addTarget();
  node.active = false;
  let arrivalCount = 0;
  const onArrival = () => arrivalCount++;
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: node, tweencb: onArrival });
  const recordedStates: boolean[] = [];
  const recordPointing = async () => {
    await game.runSeconds(0.7);
    recordedStates.push(isGuideFrameVisible());
  };
  await recordPointing();
  node.active = true;
  await recordPointing();
  const popup = new Node('popup');
  popup.setContentSize(750, 1334);
  popup.addComponent(TouchBlocker);
  UIManager.layerRoots(MVC.eUILayer.Popup).addChild(popup);
  await recordPointing();
  popup.destroy();
  await recordPointing();
  let tapCount = 0;
  node.on('touchend', () => tapCount++);
  await game.tap(node);
  node.destroy();
  await recordPointing();
  expect([recordedStates, arrivalCount, tapCount]).toEqual([[false, true, false, true, false], 1, 1]);
  // The guide's text has paused the fight, which resumes now.
  expect(recordedPauseStates.at(-1)).toBe(false);
});

it('the guide stops pointing for a while if the player taps something else, unless it has just begun', async () => {
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: addTarget() });
  await game.runSeconds(0.2);
  await game.tap({ x: 40, y: 40 });
  await game.runSeconds(0.7);
  expect(isGuideFrameVisible()).toBe(true);
  await game.tap({ x: 40, y: 40 });
  expect(isGuideFrameVisible()).toBe(false);
  await game.runSeconds(9);
  expect(isGuideFrameVisible()).toBe(true);
});

it.each([
  ['also taps the target', false, 1],
  ["doesn't tap a target that is only explained", true, 0],
])('the tap that ends a step of the guide %s', async (_rule, blockevent, expectedTaps) => {
  await startGuideAt(16);
  const targetNode = addTarget();
  let tapCount = 0;
  targetNode.on('touchend', () => tapCount++);
  Notifier.send(ListenID.Common_Guide_Forcus, { targetNode, blockevent });
  await game.runSeconds(0.7);
  await game.tap(targetNode);
  expect([userVo.guideIndex, tapCount]).toEqual([17, expectedTaps]);
});

it('a step of the guide counts as completed even if it ends before the overlay is loaded', async () => {
  game.storedEntries.clear();
  Notifier.send(ListenID.M20_GuideHandle, false);
  await game.runUntilIdle();
  simulateLogin();
  endGuideStep();
  expect([userVo.guideIndex, getGuideView()]).toEqual([2, null]);
});

it("the end of a step doesn't resume a fight that a pop-up has paused", async () => {
  UIManager.Open('ui/common/alert/SelectAlert');
  await game.runUntilIdle();
  recordedPauseStates.length = 0;
  Notifier.send(ListenID.Common_Guide_OnlyDesc, 1);
  await game.runFrame();
  endGuideStep();
  await game.runFrame();
  expect(recordedPauseStates).not.toContain(false);
  UIManager.Close('ui/common/alert/SelectAlert');
  await game.runSeconds(0.5);
  expect(recordedPauseStates.at(-1)).toBe(false);
});

it('the guide ends after its last step, when the player skips it, and at the second launch', async () => {
  await startGuideAt(16);
  endGuideStep();
  await game.runUntilIdle();
  expect([userVo.guideIndex, getGuideView(), Manager.guide!.isinitGuide]).toEqual([17, null, false]);

  await startGuideAt(4);
  getGuideView().skip();
  await game.runUntilIdle();
  UIManager.getView('ui/common/alert/SelectAlert')!.onConfirm();
  await game.runUntilIdle();
  expect([userVo.guideIndex, getGuideView()]).toEqual([18, null]);

  await startGuideAt(4);
  Manager.vo.saveUserData();
  Notifier.send(ListenID.M20_GuideHandle, false);
  simulateLogin();
  expect(userVo.guideIndex).toBe(17);
});
