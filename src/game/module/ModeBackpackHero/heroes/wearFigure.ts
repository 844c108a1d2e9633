import type { Skeleton } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';

/** Shows the hero as he waits in the lobby. */
export async function wearFigure(figure: Skeleton, hero: number): Promise<void> {
  const path = Cfg.RoleUnlock.get(hero)?.uiSpine;
  if (!path) return;
  wanted.set(figure, path);
  // The player may go on to another one, or away.
  const isWanted = () => figure.isValid && wanted.get(figure) === path;
  const data = await Manager.loader.loadSpine(path, figure.node, isWanted);
  if (!isWanted()) return;
  figure.skeletonData = data;
  figure.setAnimation(0, 'idle', true);
}

/** What each figure shall show: one that was asked for earlier may arrive later. */
const wanted = new WeakMap<Skeleton, string>();
