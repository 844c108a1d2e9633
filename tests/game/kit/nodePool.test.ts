import { afterAll, expect, it } from 'vitest';
import { Node } from '#engine';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { gameStage } from './gameStage';

const stage = await gameStage();
const PATH = 'ui/common/NumTips';

afterAll(() => stage.end());

function spawn(path = PATH): { item: NodePoolItem; nodes: (Node | null)[] } {
  const nodes: (Node | null)[] = [];
  const item = NodePool.spawn(path)!;
  item.setNodeAssetFinishCall((node) => nodes.push(node));
  return { item, nodes };
}

it('hands a returned node out again, later, and detached', async () => {
  const first = spawn();
  await stage.idle();
  const [node] = first.nodes;
  expect([node!.nodeItem, first.item.spawner.runNum]).toEqual([first.item, 1]);
  node!.parent = new Node();
  NodePool.despawn(first.item);
  const again = spawn();
  expect([again.item, again.nodes, node!.parent]).toEqual([first.item, [], null]);
  await stage.seconds(0.1);
  expect(again.nodes).toEqual([node]);
  NodePool.despawn(again.item);
});

it('tells nobody of a node that was given back before it came, and loads it once', async () => {
  NodePool.clear();
  const hold = stage.loads.hold(PATH);
  const given = spawn();
  NodePool.despawn(given.item);
  const taken = spawn();
  expect(taken.item).toBe(given.item);
  hold.release();
  await stage.seconds(0.2);
  expect(given.nodes).toEqual([]);
  expect(taken.nodes).toEqual([taken.item.node]);
});

it('says when there is no such prefab', async () => {
  stage.expectError('ui/common/Missing');
  const { nodes } = spawn('ui/common/Missing');
  await stage.seconds(0.2);
  expect(nodes).toEqual([null]);
});
