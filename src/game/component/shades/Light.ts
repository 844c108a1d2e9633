import {
  Component,
  component,
  field,
  log,
  type MaterialInstance,
  type Node,
  Size,
  Sprite,
  Vec2,
  Widget,
} from '#engine';

interface LightSource {
  node: Node;
  scale: number;
}

/** Darkens the screen, except for spots of light around the nodes that were added. No prefab uses this component. */
@component('Light')
export class Light extends Component {
  /** Maximum number of lights. */
  @field(Number) num = 6;
  private lightUniforms!: Float32Array;
  private material!: MaterialInstance;
  private readonly lightSources: LightSource[] = [];
  private _size = new Size();

  get size(): Size {
    return this._size;
  }

  set size(size: Size) {
    if (size.equals(this._size)) return;
    this._size = size.clone();
    this.node.setContentSize(size);
    this.material.setProperty('widthAndHeight', new Vec2(size.width, size.height));
  }

  override onLoad(): void {
    this.material = this.getComponent(Sprite)!.getMaterial(0);
    this.lightUniforms = new Float32Array(4 * this.num);
  }

  override start(): void {
    this.getComponent(Widget)?.updateAlignment();
    this.size = this.node.size;
  }

  /** Adds a light that follows the node. Returns undefined if the maximum number of lights has been reached. */
  addWatchData(node: Node, scale = 1): LightSource | undefined {
    if (this.lightSources.length >= this.num) {
      log.warn('超出数量!', this.node.name);
      return undefined;
    }
    const entry = { node, scale };
    this.lightSources.push(entry);
    return entry;
  }

  override update(): void {
    const { width, height } = this.node;
    let index = 0;
    for (const { node, scale } of this.lightSources) {
      this.lightUniforms[index++] = scale;
      this.lightUniforms[index++] = scale;
      this.lightUniforms[index++] = -node.x / width;
      this.lightUniforms[index++] = node.y / (height / 2);
    }
    this.material.setProperty('lights', this.lightUniforms);
  }
}
