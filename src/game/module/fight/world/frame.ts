import { log } from '#engine';
import { Manager } from '#game/manager/Manager';
import { CompManager } from '../util/CompManager';
import { mgr } from './current';
import type { FightWorld } from './FightWorld';
import { State } from './State';

/** Fighters are sorted by depth once in so many frames. */
const SORT_FRAMES = 5;

/** What happens in each running frame, in this order. */
const STEPS: ((world: FightWorld, dt: number) => void)[] = [
  ({ gameCamera, colliderWorld }) => {
    gameCamera.lateUpdate();
    gameCamera.readField(colliderWorld.treeRect);
  },
  (_, dt) => CompManager.Instance.onUpdate(dt),
  updateMonsters,
  ({ LatticeElementMap }) => LatticeElementMap.onUpdate(),
  sortByDepth,
  ({ bronMonsterMgr }, dt) => bronMonsterMgr?.onUpdate(dt),
  ({ timeDelay }, dt) => timeDelay.onUpdate(dt),
  ({ uiView }, dt) => uiView?.onUpdate(dt),
];

/**
 * What fails in one step must not stop the others. A pause or an end within a step holds those that follow: a hero who
 * has just lost must not win in the same frame.
 */
export function runFrame(world: FightWorld, dt: number): void {
  for (const step of STEPS) {
    if (mgr !== world || world.gameState !== State.START) return;
    try {
      step(world, dt);
    } catch (error) {
      log.report('The fight', error);
    }
  }
}

/** Those that the camera shows are listed; all of them go on. */
function updateMonsters(world: FightWorld, dt: number): void {
  const { _MonsterOnScreenList: shown, gameCamera } = world;
  const { width, height } = Manager.vo.designSize;
  const { position, cutZoomRatio } = gameCamera;
  const halfWidth = width / cutZoomRatio / 2;
  const halfHeight = height / cutZoomRatio / 2;
  shown.length = 0;
  for (const monster of world.monsterMap.map.values()) {
    // The blow of the last one may have ended the fight, and cleared the field.
    if (world.gameState !== State.START) return;
    try {
      const { x, y } = monster.node;
      if (Math.abs(x - position.x) < halfWidth && Math.abs(y - position.y) < halfHeight) shown.push(monster);
      monster.onUpdate(dt);
    } catch (error) {
      log.report(`Monster ${monster.ID}`, error);
    }
  }
}

/** Whoever stands lower covers those behind. The order hardly changes, so neighbours are swapped. */
function sortByDepth(world: FightWorld): void {
  if (--world.framesToSort > 0) return;
  world.framesToSort = SORT_FRAMES;
  const { children } = world._entityNode;
  let hasMoved = false;
  for (let i = 1; i < children.length; i++) {
    const node = children[i];
    let at = i;
    while (at > 0 && children[at - 1].y < node.y) {
      children[at] = children[at - 1];
      at--;
    }
    if (at === i) continue;
    children[at] = node;
    hasMoved = true;
  }
  if (hasMoved) world._entityNode.refreshDrawOrder();
}
