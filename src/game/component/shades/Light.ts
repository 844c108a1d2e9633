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

interface Watched {
  node: Node;
  scale: number;
}

/** Darkness with holes of light, which go with the nodes that it watches. */
@component('Light')
export class Light extends Component {
  /** Most lights. */
  @field(Number) num = 6;
  private lights!: Float32Array;
  private material!: MaterialInstance;
  private readonly watched: Watched[] = [];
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
    this.lights = new Float32Array(4 * this.num);
  }

  override start(): void {
    this.getComponent(Widget)?.updateAlignment();
    this.size = this.node.size;
  }

  /** Nothing when it watches as many as it can. */
  addWatchData(node: Node, scale = 1): Watched | undefined {
    if (this.watched.length >= this.num) {
      log.warn('超出数量!', this.node.name);
      return undefined;
    }
    const entry = { node, scale };
    this.watched.push(entry);
    return entry;
  }

  override update(): void {
    const { width, height } = this.node;
    let at = 0;
    for (const { node, scale } of this.watched) {
      this.lights[at++] = scale;
      this.lights[at++] = scale;
      this.lights[at++] = -node.x / width;
      this.lights[at++] = node.y / (height / 2);
    }
    this.material.setProperty('lights', this.lights);
  }
}
