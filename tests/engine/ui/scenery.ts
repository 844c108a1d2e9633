import { Affine, type AnyFields, director, Node, type Painter, type Texture } from '#engine';

/** A node with a size and other fields; in the running scene unless another parent is given. */
export function box(width: number, height: number, fields: AnyFields = {}): Node {
  const node = new Node(fields.name ?? 'box');
  node.setContentSize(width, height);
  return node.setAttribute({ parent: director.scene, ...fields });
}

interface Drawn {
  texture: Texture | null;
  /** u0, v0, u1, v1 of a rectangle. */
  uv: number[];
  /** left, bottom, right, top under the given matrix; for triangles the box around them. */
  at: number[];
  tint: number;
}

/** Notes what components draw, placed as they would appear. */
class NotingPainter implements Painter {
  readonly drawn: Drawn[] = [];

  rect(texture: Texture, matrix: Affine, quad: Float64Array, tint: number): void {
    const [left, bottom, right, top, ...uv] = quad;
    const from = matrix.apply({ x: left, y: bottom });
    const to = matrix.apply({ x: right, y: top });
    const at = [from.x, from.y, to.x, to.y].map(rounded);
    this.drawn.push({ texture, uv: uv.map(rounded), at, tint: tint >>> 0 });
  }

  triangles(texture: Texture | null, matrix: Affine, xyuv: Float32Array, count: number): void {
    const points = Array.from({ length: count }, (_, i) =>
      matrix.apply({ x: xyuv[i * 4], y: xyuv[i * 4 + 1] }),
    );
    const xs = points.map((point) => point.x);
    const ys = points.map((point) => point.y);
    const at = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)].map(rounded);
    this.drawn.push({ texture, uv: [], at, tint: 0 });
  }

  pushMask(_inverted: boolean, draw: (painter: Painter) => void): void {
    draw(this);
  }

  popMask(): void {}
  setMaterial(): void {}
}

/** What the node's renderer draws at the node's own place. */
export function drawnBy(node: Node): Drawn[] {
  const painter = new NotingPainter();
  node.renderer!.draw(painter, new Affine(), 1);
  return painter.drawn;
}

function rounded(value: number): number {
  return Math.round(value * 1000) / 1000;
}
