import type { Node } from '#engine';
import { assetLoader } from './AssetLoader';
import { ResKeeper } from './ResKeeper';

/** Finds the component that retains the assets of a node. */
export class ResUtil {
  /** Returns the nearest `ResKeeper` up the tree, or the global one. With `create`, the node gets its own. */
  static getResKeeper(node?: Node | null, create = false): ResKeeper {
    for (let ancestor = node; ancestor; ancestor = ancestor.parent) {
      const keeper = ancestor.getComponent(ResKeeper);
      if (keeper) return keeper;
      if (create) return ancestor.addComponent(ResKeeper);
    }
    return assetLoader.getResKeeper();
  }
}
