import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { Game } from '#game/module/fight/Game';

/** As good as invisible: a shot that asks for an opacity of 0 gets the full one. */
export const CLEAR = { opacity: 1 };

export function fadeIn({ node }: BulletBase): void {
  Game.tween(node).to(0.1, { opacity: 255 }).start();
}
