import type { Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';

/** Loads an image into a sprite and keeps it loaded until the sprite's node is destroyed. */
export const loadImageIntoSprite = (sprite: Sprite, path: string): void =>
  void Manager.loader.loadSpriteToSprit(path, sprite, sprite.node);
