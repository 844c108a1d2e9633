import type { Node } from '#engine';
import { assetLoader } from './AssetLoader';
import { ResKeeper } from './ResKeeper';

/** Finds the component that keeps a node's assets in memory. */
export class ResUtil {
  /**
   * Returns the `ResKeeper` of the node or of its nearest ancestor that has one. If there is none, returns the global
   * one. With `create`, the node gets a `ResKeeper` of its own.
   */
  static getResKeeper(node?: Node | null, create = false): ResKeeper {
    for (let ancestor = node; ancestor; ancestor = ancestor.parent) {
      const keeper = ancestor.getComponent(ResKeeper);
      if (keeper) return keeper;
      if (create) return ancestor.addComponent(ResKeeper);
    }
    return assetLoader.getResKeeper();
  }
}
