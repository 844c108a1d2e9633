import { afterAll, expect, it } from 'vitest';
import { director, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { RBadge } from '#game/module/badge/RBadge';
import { RBadgeController } from '#game/module/badge/RBadgeController';
import { RBadgePoint } from '#game/module/badge/RBadgePoint';
import { RedPointTree } from '#game/module/badge/RedPointTree';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const game = await createGameWithAllClasses();
new RBadgeController();
afterAll(() => game.end());

const { Key } = RBadge;

function addRedDot(key: RBadge.Key, id = 0): Node {
  const node = new Node();
  director.scene.addChild(node);
  node.addComponent(RBadgePoint).reset(key, id);
  return node;
}

it('a red dot appears if any key below its own is set, and several changes are reported once', async () => {
  let updateCount = 0;
  Notifier.addListener(ListenID.Badge_Update, () => updateCount++);
  const points = [
    addRedDot(Key.Equip),
    addRedDot(Key.Equip_FragmentUpgrade, 1003),
    addRedDot(Key.Equip_FragmentUpgrade),
  ];
  const getVisibility = () => points.map(({ opacity }) => opacity > 0);
  const setFragmentBadges = async (isOn: boolean) => {
    for (const id of [1003, 1004]) Notifier.send(ListenID.Badge_Set, Key.Equip_FragmentUpgrade, isOn, id);
    await game.runSeconds(0.6);
  };
  expect(getVisibility()).toEqual([false, false, false]);
  await setFragmentBadges(true);
  expect(getVisibility()).toEqual([true, true, false]);
  await setFragmentBadges(false);
  expect([getVisibility(), updateCount]).toEqual([[false, false, false], 2]);
});

it('a node has only one red dot, which belongs to the last key that it was given', async () => {
  const cell = new Node();
  director.scene.addChild(cell);
  const showRedDot = (key?: RBadge.Key) => Notifier.send(ListenID.Badge_Add, cell, key);
  const getShownKeys = () => cell.getComponentsInChildren(RBadgePoint).map(({ myKey }) => myKey);
  showRedDot(Key.Shop_FreeCoin);
  showRedDot(Key.Shop_FreeDiamond);
  await game.runUntilIdle();
  expect(getShownKeys()).toEqual([Key.Shop_FreeDiamond]);
  showRedDot();
  await game.runFrame();
  expect(getShownKeys()).toEqual([]);
});

it('red dots are counted by the parts of their names, and the count is never negative', () => {
  const tree = new RedPointTree('lobby', ['fight_signin_ad', 'fight_box']);
  const reported: number[] = [];
  tree.SetCallBack('fight_signin_ad', 'test', (count) => reported.push(count));
  tree.ChangeRedPointCnt('fight_box', 1);
  tree.ChangeRedPointCnt('fight_signin_ad', 2);
  tree.ChangeRedPointCnt('fight_signin_ad', -5);
  expect([reported, tree.root.rd_children.get('fight')!.redpointCount]).toEqual([[2, 0], 1]);
  tree.DeleteNode('fight_signin_ad');
  expect([tree.SearchNode('fight_signin_ad'), tree.getRedpointCnt('fight_box')]).toEqual([null, 1]);
});
