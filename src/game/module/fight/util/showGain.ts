import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** To be fetched before it is needed. */
export const GAIN = 'bones/skill/fx_gain';

/** He takes in what makes him stronger: that is seen and heard. */
export function showGain(hero: OrganismBase): void {
  const { game, bodyPosition } = hero;
  if (!game) return;
  hero.materialTwinkle();
  Manager.audio.playAudio(SoundDefine.reward);
  const nodeAttr = { parent: game._topEffectNode, position: bodyPosition.clone(), scale: 1.5 };
  void game.showEffectByPath(GAIN, { nodeAttr, delayRemove: 0.5 });
}
