import type { Skeleton } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';

/** Shows the hero as he waits in the lobby. */
export async function wearFigure(figure: Skeleton, hero: number): Promise<void> {
  const path = Cfg.RoleUnlock.get(hero)?.uiSpine;
  if (!path) return;
  await Manager.loader.loadSpineToSkeleton(path, figure);
  figure.setAnimation(0, 'idle', true);
}
