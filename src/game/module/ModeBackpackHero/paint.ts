import type { Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Shows the picture of that path; the sprite holds it for as long as it stands. */
export const paint = (sprite: Sprite, path: string): void =>
  void Manager.loader.loadSpriteToSprit(path, sprite, sprite.node);
