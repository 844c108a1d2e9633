import { afterAll, beforeEach, expect, it } from 'vitest';
import { Node } from '#engine';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
const FLOATING_NUMBER_PREFAB_PATH = 'ui/common/NumTips';

beforeEach(() => NodePool.clear());
afterAll(() => game.end());

function spawnAndRecordNodes(path = FLOATING_NUMBER_PREFAB_PATH): {
  item: NodePoolItem;
  nodes: (Node | null)[];
} {
  const nodes: (Node | null)[] = [];
  const item = NodePool.spawn(path);
  item.setNodeAssetFinishCall((node) => nodes.push(node));
  return { item, nodes };
}

it('reuses a returned node, but provides it asynchronously and without a parent', async () => {
  const first = spawnAndRecordNodes();
  await game.runUntilIdle();
  const [node] = first.nodes;
  expect([node!.nodeItem, first.item.spawner.runNum]).toEqual([first.item, 1]);
  node!.parent = new Node();
  NodePool.despawn(first.item);
  const again = spawnAndRecordNodes();
  expect([again.item, again.nodes, node!.parent]).toEqual([first.item, [], null]);
  await game.runSeconds(0.1);
  expect(again.nodes).toEqual([node]);
  NodePool.despawn(again.item);
});

it("doesn't provide a node that was returned before it was loaded, and loads it only once", async () => {
  const heldLoad = game.loadInterceptor.hold(FLOATING_NUMBER_PREFAB_PATH);
  const returnedEarly = spawnAndRecordNodes();
  NodePool.despawn(returnedEarly.item);
  const spawnedAgain = spawnAndRecordNodes();
  expect(spawnedAgain.item).toBe(returnedEarly.item);
  heldLoad.release();
  await game.runSeconds(0.2);
  expect(returnedEarly.nodes).toEqual([]);
  expect(spawnedAgain.nodes).toEqual([spawnedAgain.item.node]);
});

it('logs a missing prefab', async () => {
  game.expectError('ui/common/Missing');
  const { nodes } = spawnAndRecordNodes('ui/common/Missing');
  await game.runSeconds(0.2);
  expect(nodes).toEqual([null]);
});
