import { Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import { EntityType } from '#game/module/fight/entity/EntityType';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { FCollider } from '#game/util/collider-system/FCollider';

/**
 * Plays a bullet's impact sound and effect. Pass 0 for no sound, or an empty string for no effect. `offset` moves the
 * effect to the right and up from the bullet's centre.
 */
export function showBulletImpact(
  world: FightWorld,
  { comp: bullet }: FCollider,
  sound: number,
  effect: string,
  offset = 5,
): void {
  if (bullet?.entityType !== EntityType.Bullet) return;
  if (sound) Manager.audio.playAudio(sound);
  if (!effect) return;
  const position = bullet.position.add(new Vec2(offset, offset));
  void world.showEffectByType(effect, position, true, 0.3, { parent: world.botEffectNode });
}
