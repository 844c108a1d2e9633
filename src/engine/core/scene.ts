import { Node } from './node';

/** The top of the running tree: everything below it that is active runs. */
class SceneRoot extends Node {
  constructor() {
    super('scene');
    this._activeInHierarchy = true;
  }

  /** Paths begin below the scene. */
  override get path(): string {
    return '';
  }
}

export const scene = { root: new SceneRoot() as Node };

/** An empty scene. */
export function resetScene(): void {
  scene.root.place.leave();
  scene.root = new SceneRoot();
}

/** A node by its path "a/b/c" from another one or from the scene. */
export function find(path: string, from: Node = scene.root): Node | null {
  return from.getChildByPath(path);
}
