import { log } from '#engine';
import { Manager } from '#game/manager/Manager';
import { CompManager } from '../util/CompManager';
import { mgr } from './currentWorld';
import type { FightWorld } from './FightWorld';
import { State } from './State';

const FRAMES_BETWEEN_DEPTH_SORTS = 5;

/** The steps that update the fight each frame, in this order. */
const FRAME_UPDATE_STEPS: ((world: FightWorld, dt: number) => void)[] = [
  ({ gameCamera, colliderWorld }) => {
    gameCamera.lateUpdate();
    gameCamera.copyVisibleAreaTo(colliderWorld.treeRect);
  },
  (_, dt) => CompManager.Instance.onUpdate(dt),
  updateMonsters,
  ({ LatticeElementMap }) => LatticeElementMap.onUpdate(),
  sortEntitiesByDepth,
  ({ bronMonsterMgr }, dt) => bronMonsterMgr?.onUpdate(dt),
  ({ timeDelay }, dt) => timeDelay.onUpdate(dt),
  ({ uiView }, dt) => uiView?.onUpdate(dt),
];

/**
 * Runs all steps of a frame. If a step fails, the others still run. If a step pauses or ends the fight, the remaining
 * steps are skipped, so that a hero who has just lost can't win in the same frame.
 */
export function runFrame(world: FightWorld, dt: number): void {
  for (const step of FRAME_UPDATE_STEPS) {
    if (mgr !== world || world.gameState !== State.START) return;
    try {
      step(world, dt);
    } catch (error) {
      log.report('Failed to update the fight', error);
    }
  }
}

/** Updates all monsters and collects those that the camera shows. */
function updateMonsters(world: FightWorld, dt: number): void {
  const { _MonsterOnScreenList: visibleMonsters, gameCamera } = world;
  const { width, height } = Manager.vo.designSize;
  const { position, cutZoomRatio } = gameCamera;
  const halfWidth = width / cutZoomRatio / 2;
  const halfHeight = height / cutZoomRatio / 2;
  visibleMonsters.length = 0;
  for (const monster of world.monsterMap.map.values()) {
    // The previous monster's attack may have ended the fight and cleared the field.
    if (world.gameState !== State.START) return;
    try {
      const { x, y } = monster.node;
      if (Math.abs(x - position.x) < halfWidth && Math.abs(y - position.y) < halfHeight)
        visibleMonsters.push(monster);
      monster.onUpdate(dt);
    } catch (error) {
      log.report(`Failed to update monster ${monster.ID}`, error);
    }
  }
}

/**
 * Draws fighters that are lower on the screen in front of the others. This uses an insertion sort, because the order
 * hardly changes between two calls.
 */
function sortEntitiesByDepth(world: FightWorld): void {
  if (--world.framesUntilDepthSort > 0) return;
  world.framesUntilDepthSort = FRAMES_BETWEEN_DEPTH_SORTS;
  const { children } = world._entityNode;
  let hasMoved = false;
  for (let i = 1; i < children.length; i++) {
    const node = children[i];
    let insertIndex = i;
    while (insertIndex > 0 && children[insertIndex - 1].y < node.y) {
      children[insertIndex] = children[insertIndex - 1];
      insertIndex--;
    }
    if (insertIndex === i) continue;
    children[insertIndex] = node;
    hasMoved = true;
  }
  if (hasMoved) world._entityNode.invalidateChildOrder();
}
