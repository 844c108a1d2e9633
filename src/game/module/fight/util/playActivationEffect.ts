import type { Node } from '#engine';
import type { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';

/** Shows that an object, such as a gate, has taken effect. Plays a sound and makes the object's art pulse once. */
export function playActivationEffect({ children: [art] }: Node, sound: SoundDefine): void {
  Manager.audio.playAudio(sound);
  if (art) Game.tween(art).stopLast().to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 }).start();
}
