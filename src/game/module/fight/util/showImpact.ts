import { Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import { EntityType } from '#game/module/fight/entity/EntityType';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { FCollider } from '#game/util/collider-system/FCollider';

/** Lets a shot be heard and seen that hits something; sound 0 and an empty effect are none. `aside`: from its middle. */
export function showImpact(
  world: FightWorld,
  { comp: shot }: FCollider,
  sound: number,
  effect: string,
  aside = 5,
): void {
  if (shot?.entityType !== EntityType.Bullet) return;
  if (sound) Manager.audio.playAudio(sound);
  if (!effect) return;
  const place = shot.position.add(new Vec2(aside, aside));
  void world.showEffectByType(effect, place, true, 0.3, { parent: world.botEffectNode });
}
