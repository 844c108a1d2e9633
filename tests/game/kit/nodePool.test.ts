import { afterAll, expect, it } from 'vitest';
import { Node } from '#engine';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { gameStage } from './gameStage';

const stage = await gameStage();
const PREFAB_PATH = 'ui/common/NumTips';

afterAll(() => stage.end());

function spawn(path = PREFAB_PATH): { item: NodePoolItem; nodes: (Node | null)[] } {
  const nodes: (Node | null)[] = [];
  const item = NodePool.spawn(path)!;
  item.setNodeAssetFinishCall((node) => nodes.push(node));
  return { item, nodes };
}

it('reuses a returned node, but provides it asynchronously and without a parent', async () => {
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

it("doesn't provide a node that was returned before it was loaded, and loads it only once", async () => {
  NodePool.clear();
  const hold = stage.loads.hold(PREFAB_PATH);
  const given = spawn();
  NodePool.despawn(given.item);
  const taken = spawn();
  expect(taken.item).toBe(given.item);
  hold.release();
  await stage.seconds(0.2);
  expect(given.nodes).toEqual([]);
  expect(taken.nodes).toEqual([taken.item.node]);
});

it('logs a missing prefab', async () => {
  stage.expectError('ui/common/Missing');
  const { nodes } = spawn('ui/common/Missing');
  await stage.seconds(0.2);
  expect(nodes).toEqual([null]);
});
