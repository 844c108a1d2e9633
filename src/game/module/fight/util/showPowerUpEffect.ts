import type { Point } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { FightWorld } from '#game/module/fight/world/FightWorld';

/** Path of the effect that `showPowerUpEffect` plays, for preloading. */
export const POWER_UP_EFFECT_PATH = 'bones/skill/fx_gain';

/** Plays an effect and a sound for a hero who becomes stronger. */
export function showPowerUpEffect(hero: OrganismBase, sound = SoundDefine.reward): void {
  const { game, bodyPosition } = hero;
  if (!game) return;
  hero.materialTwinkle();
  Manager.audio.playAudio(sound);
  showRewardEffect(game, bodyPosition, 1.5);
}

/** Shows a ring of light and stars around something that the player has won. */
export function showRewardEffect(world: FightWorld, { x, y }: Point, scale: number): void {
  const nodeAttr = { parent: world._topEffectNode, position: { x, y }, scale };
  void world.showEffectByPath(POWER_UP_EFFECT_PATH, { nodeAttr, delayRemove: 0.5 });
}
