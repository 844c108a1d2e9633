import type { Node } from '#engine';
import type { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';

/** Whatever does something to who gets there is heard, and its art jumps for a moment. */
export function showUse({ children: [art] }: Node, sound: SoundDefine): void {
  Manager.audio.playAudio(sound);
  if (art) Game.tween(art).stopLast().to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 }).start();
}
