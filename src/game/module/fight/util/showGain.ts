import type { Point } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { FightWorld } from '#game/module/fight/world/FightWorld';

/** To be fetched before it is needed. */
export const GAIN = 'bones/skill/fx_gain';

/** He takes in what makes him stronger: that is seen and heard. */
export function showGain(hero: OrganismBase, sound = SoundDefine.reward): void {
  const { game, bodyPosition } = hero;
  if (!game) return;
  hero.materialTwinkle();
  Manager.audio.playAudio(sound);
  flareUp(game, bodyPosition, 1.5);
}

/** A ring of light and stars around something that was won. */
export function flareUp(world: FightWorld, { x, y }: Point, scale: number): void {
  const nodeAttr = { parent: world._topEffectNode, position: { x, y }, scale };
  void world.showEffectByPath(GAIN, { nodeAttr, delayRemove: 0.5 });
}
