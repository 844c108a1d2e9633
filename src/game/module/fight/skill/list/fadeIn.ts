import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { Game } from '#game/module/fight/Game';

/** Makes a bullet almost invisible. An opacity of 0 would be replaced by the default of 255. */
export const NODE_FIELDS_BEFORE_FADE_IN = { opacity: 1 };

export function fadeIn({ node }: BulletBase): void {
  Game.tween(node).to(0.1, { opacity: 255 }).start();
}
