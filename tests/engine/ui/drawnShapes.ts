import { type AnyFields, director, Matrix, Node, type Painter, type Texture } from '#engine';

/**
 * Creates a node with the given size and fields. Its parent is the running scene unless `fields` contains another one.
 */
export function createBox(width: number, height: number, fields: AnyFields = {}): Node {
  const node = new Node(fields.name ?? 'box');
  node.setContentSize(width, height);
  return node.setAttribute({ parent: director.scene, ...fields });
}

interface DrawnShape {
  texture: Texture | null;
  /** Texture coordinates of a rectangle: u0, v0, u1 and v1. Empty for triangles. */
  uv: number[];
  /** Left, bottom, right and top edge after the transformation. Triangles are recorded as their bounding box. */
  bounds: number[];
  tint: number;
}

/** Records the shapes that components draw, and where they would appear. */
class RecordingPainter implements Painter {
  readonly drawnShapes: DrawnShape[] = [];

  drawQuad(texture: Texture, matrix: Matrix, quad: Float64Array, tint: number): void {
    const [left, bottom, right, top, ...uv] = quad;
    const from = matrix.transformPoint({ x: left, y: bottom });
    const to = matrix.transformPoint({ x: right, y: top });
    const bounds = [from.x, from.y, to.x, to.y].map(round);
    this.drawnShapes.push({ texture, uv: uv.map(round), bounds, tint: tint >>> 0 });
  }

  drawTriangles(
    texture: Texture | null,
    matrix: Matrix,
    xyuv: Float32Array,
    indices: ArrayLike<number>,
    indexCount: number,
  ): void {
    const points = Array.from(indices)
      .slice(0, indexCount)
      .map((index) => matrix.transformPoint({ x: xyuv[index * 4], y: xyuv[index * 4 + 1] }));
    const xs = points.map((point) => point.x);
    const ys = points.map((point) => point.y);
    const bounds = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)].map(round);
    this.drawnShapes.push({ texture, uv: [], bounds, tint: 0 });
  }

  pushMask(_inverted: boolean, draw: (painter: Painter) => void): void {
    draw(this);
  }

  popMask(): void {}
  setMaterial(): void {}
}

/** Returns the shapes that the node's renderer draws, in the node's own coordinates or with another matrix. */
export function getDrawnShapes(node: Node, matrix = new Matrix()): DrawnShape[] {
  const painter = new RecordingPainter();
  node.renderer!.draw(painter, matrix, 1);
  return painter.drawnShapes;
}

function round(value: number): number {
  return Math.round(value * 1000) / 1000;
}
