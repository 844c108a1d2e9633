import { Node } from './node';

/** The root of the current scene. Nodes outside the scene are neither updated nor drawn. */
class SceneRoot extends Node {
  constructor() {
    super('scene');
    this._activeInHierarchy = true;
  }

  /** Empty, so that the paths of nodes don't begin with the name of the scene. */
  override get path(): string {
    return '';
  }
}

export const scene = { root: new SceneRoot() as Node };

/** Replaces the scene with an empty one. */
export function resetScene(): void {
  scene.root = new SceneRoot();
}
