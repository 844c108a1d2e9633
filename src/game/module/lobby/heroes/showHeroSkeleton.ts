import type { Skeleton } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';

/** Displays a hero with the idle animation for the lobby. */
export async function showHeroSkeleton(skeleton: Skeleton, hero: number): Promise<void> {
  const path = Cfg.RoleUnlock.get(hero)?.uiSpine;
  if (!path) return;
  await Manager.loader.loadAndShowSkeleton(path, skeleton);
  skeleton.setAnimation(0, 'idle', true);
}
