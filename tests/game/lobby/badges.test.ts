/*
 * Checks red dots on two levels: as nodes that light up on notifier messages, and as counts in a
 * tree of names. The first two tests send messages and then let time pass, because the dots are
 * read after the stage has advanced. The last one works on a `RedPointTree` directly and needs no
 * stage time.
 */
import { afterAll, expect, it } from 'vitest';
import { director, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { RBadge } from '#game/module/badge/RBadge';
import { RBadgeController } from '#game/module/badge/RBadgeController';
import { RBadgePoint } from '#game/module/badge/RBadgePoint';
import { RedPointTree } from '#game/module/badge/RedPointTree';
import { gameStage } from '../kit/gameStage';

const stage = await gameStage();
new RBadgeController();
afterAll(() => stage.end());

const { Key } = RBadge;

function point(key: RBadge.Key, id = 0): Node {
  const node = new Node();
  director.scene.addChild(node);
  node.addComponent(RBadgePoint).reset(key, id);
  return node;
}

it('a red dot appears if any key below its own is set, and several changes are reported once', async () => {
  let notices = 0;
  Notifier.addListener(ListenID.Badge_Update, () => notices++);
  // One dot for the parent key, one for a fragment with the ID 1003, and one for the same key with
  // the ID 0. The last must stay dark, since 1003 and 1004 are set but 0 isn't.
  const points = [point(Key.Equip), point(Key.Equip_FragmentUpgrade, 1003), point(Key.Equip_FragmentUpgrade)];
  const lit = () => points.map(({ opacity }) => opacity > 0);
  const set = async (on: boolean) => {
    // Two messages follow each other directly but lead to one notice, so switching on and then off
    // gives 2 notices, not 4.
    for (const id of [1003, 1004]) Notifier.send(ListenID.Badge_Set, Key.Equip_FragmentUpgrade, on, id);
    await stage.seconds(0.6);
  };
  expect(lit()).toEqual([false, false, false]);
  await set(true);
  expect(lit()).toEqual([true, true, false]);
  await set(false);
  expect([lit(), notices]).toEqual([[false, false, false], 2]);
});

it('a node has only one red dot, which belongs to the last key that it was given', async () => {
  const cell = new Node();
  director.scene.addChild(cell);
  const show = (key?: RBadge.Key) => Notifier.send(ListenID.Badge_Add, cell, key);
  const shown = () => cell.getComponentsInChildren(RBadgePoint).map(({ myKey }) => myKey);
  show(Key.Shop_FreeCoin);
  show(Key.Shop_FreeDiamond);
  await stage.idle();
  expect(shown()).toEqual([Key.Shop_FreeDiamond]);
  // Without a key, the message removes the dot.
  show();
  await stage.frame();
  expect(shown()).toEqual([]);
});

it('red dots are counted by the parts of their names, and the count is never negative', () => {
  const tree = new RedPointTree('lobby', ['fight_signin_ad', 'fight_box']);
  const reported: number[] = [];
  tree.SetCallBack('fight_signin_ad', 'test', (count) => reported.push(count));
  tree.ChangeRedPointCnt('fight_box', 1);
  tree.ChangeRedPointCnt('fight_signin_ad', 2);
  tree.ChangeRedPointCnt('fight_signin_ad', -5);
  // The count goes from 2 to 0, as 2 - 5 is cut off at zero. The parent 'fight' had 1 + 2 = 3 and
  // loses just the 2 that were really removed, so it keeps the 1 of 'fight_box'. That change isn't
  // reported to the callback of the other name.
  expect([reported, tree.root.rd_children.get('fight')!.redpointCount]).toEqual([[2, 0], 1]);
  tree.DeleteNode('fight_signin_ad');
  // Deleting one name leaves its sibling's count alone.
  expect([tree.SearchNode('fight_signin_ad'), tree.getRedpointCnt('fight_box')]).toEqual([null, 1]);
});
