import { Node } from './node';

/** The root of the running scene. Active nodes only run if they are below it. */
class SceneRoot extends Node {
  constructor() {
    super('scene');
    this._activeInHierarchy = true;
  }

  /** Empty, because paths begin below the scene. */
  override get path(): string {
    return '';
  }
}

export const scene = { root: new SceneRoot() as Node };

/** Replaces the scene with an empty one. */
export function resetScene(): void {
  scene.root.drawEntry.remove();
  scene.root = new SceneRoot();
}

/** Finds a node by a path such as "a/b/c", starting at another node or at the scene. */
export function find(path: string, from: Node = scene.root): Node | null {
  return from.getChildByPath(path);
}
