import type { Node } from '#engine';
import { assetLoader } from './AssetLoader';
import { ResKeeper } from './ResKeeper';

/** Finds who keeps what is loaded for a node. */
export class ResUtil {
  /** The node's own keeper, made when asked; else the nearest one above it, and the global one at last. */
  static getResKeeper(node?: Node | null, create = false): ResKeeper {
    for (let at = node; at; at = at.parent) {
      const keeper = at.getComponent(ResKeeper);
      if (keeper) return keeper;
      if (create) return at.addComponent(ResKeeper);
    }
    return assetLoader.getResKeeper();
  }
}
