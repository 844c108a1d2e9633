import earcut from 'earcut';
import { Color } from '../core/color';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { screenChangeCounter } from '../core/screenChangeCounter';
import type { Point } from '../core/vec2';

/** A path with straight lines between its points. `points` contains their coordinates in the order x, y, x, y … */
interface Path {
  points: number[];
  isClosed: boolean;
}

/** Triangles of the same colour, ready to be drawn. */
interface Shape {
  vertices: Float32Array;
  vertexIndices: number[];
  color: Color;
}

/** Triangles that connect some of the points. Each triangle has three indices. */
interface Triangles {
  points: number[];
  vertexIndices: number[];
}

const CIRCLE_POINT_COUNT = 48;
/** Corners of a line are cut off if they would extend further than this many line widths. */
const MITER_LIMIT = 3;

/**
 * Draws lines and shapes, like the 2D context of a canvas. A path can be both filled and stroked. The next point or
 * shape after that starts a new path.
 */
@component('Graphics')
export class Graphics extends RenderComponent {
  @field(Number) lineWidth = 1;
  @field(Color) strokeColor = new Color(0, 0, 0);
  @field(Color) fillColor = new Color();

  private currentPaths: Path[] = [];
  private isPathFinished = false;
  private shapes: Shape[] = [];
  private filledPaths: Path[] = [];

  moveTo(x: number, y: number): void {
    this.beginPath().points.push(x, y);
  }

  lineTo(x: number, y: number): void {
    const path = this.isPathFinished ? undefined : this.currentPaths.at(-1);
    (path && !path.isClosed ? path : this.beginPath()).points.push(x, y);
  }

  rect(x: number, y: number, w: number, h: number): void {
    this.beginPath().points.push(x, y, x + w, y, x + w, y + h, x, y + h);
    this.close();
  }

  fillRect(x: number, y: number, w: number, h: number): void {
    this.rect(x, y, w, h);
    this.fill();
  }

  circle(x: number, y: number, r: number): void {
    const { points } = this.beginPath();
    for (let i = 0; i < CIRCLE_POINT_COUNT; i++) {
      const angle = (i / CIRCLE_POINT_COUNT) * Math.PI * 2;
      points.push(x + Math.cos(angle) * r, y + Math.sin(angle) * r);
    }
    this.close();
  }

  close(): void {
    const path = this.currentPaths.at(-1);
    if (path) path.isClosed = true;
  }

  stroke(): void {
    for (const path of this.currentPaths)
      this.addShape(createStrokeTriangles(path, this.lineWidth), this.strokeColor);
    this.isPathFinished = true;
  }

  fill(): void {
    for (const path of this.currentPaths) {
      this.addShape({ points: path.points, vertexIndices: earcut(path.points) }, this.fillColor);
      this.filledPaths.push(path);
    }
    this.isPathFinished = true;
  }

  clear(): void {
    this.currentPaths = [];
    this.shapes = [];
    this.filledPaths = [];
    screenChangeCounter.count++;
  }

  /** Whether a point in the node's local coordinates is inside any filled shape. */
  containsLocalPoint(point: Point): boolean {
    return this.filledPaths.some(({ points }) => isInsidePolygon(point, points));
  }

  override draw(painter: Painter, matrix: Matrix, alpha: number): void {
    for (const { vertices, vertexIndices, color } of this.shapes) {
      const tint = (Math.round(color.a * alpha) << 24) | (color.b << 16) | (color.g << 8) | color.r;
      painter.drawTriangles(
        null,
        matrix,
        vertices,
        vertexIndices,
        vertexIndices.length,
        tint,
        this.packedColorEffects,
      );
    }
  }

  private beginPath(): Path {
    if (this.isPathFinished) this.currentPaths = [];
    this.isPathFinished = false;
    const path = { points: [], isClosed: false };
    this.currentPaths.push(path);
    return path;
  }

  private addShape({ points, vertexIndices }: Triangles, color: Color): void {
    const vertices = new Float32Array(points.length * 2);
    for (let i = 0; i < points.length; i += 2) {
      vertices[i * 2] = points[i];
      vertices[i * 2 + 1] = points[i + 1];
    }
    this.shapes.push({ vertices, vertexIndices, color: color.clone() });
    screenChangeCounter.count++;
  }
}

/** Returns the triangles of a line along the path. The line has vertices on both sides of each point. */
function createStrokeTriangles({ points, isClosed }: Path, width: number): Triangles {
  const count = points.length / 2;
  const strip: number[] = [];
  const vertexIndices: number[] = [];
  const addPointPair = (i: number, x: number, y: number) => {
    strip.push(points[i * 2] + x, points[i * 2 + 1] + y, points[i * 2] - x, points[i * 2 + 1] - y);
  };
  for (let i = 0; i < count; i++) {
    const before = i > 0 ? i - 1 : isClosed ? count - 1 : i;
    const after = i < count - 1 ? i + 1 : isClosed ? 0 : i;
    const normalBefore = getEdgeNormal(points, before, i) ?? getEdgeNormal(points, i, after);
    const normalAfter = getEdgeNormal(points, i, after) ?? normalBefore;
    if (!normalBefore || !normalAfter) continue;
    const x = normalBefore.x + normalAfter.x;
    const y = normalBefore.y + normalAfter.y;
    const half = width / 2;
    const scale = half / (x * normalBefore.x + y * normalBefore.y);
    if (Math.hypot(x, y) * scale <= MITER_LIMIT * width) {
      addPointPair(i, x * scale, y * scale);
    } else {
      addPointPair(i, normalBefore.x * half, normalBefore.y * half);
      addPointPair(i, normalAfter.x * half, normalAfter.y * half);
    }
  }
  const pairs = strip.length / 4;
  for (let i = 0; i < (isClosed ? pairs : pairs - 1); i++) {
    const from = i * 2;
    const to = ((i + 1) % pairs) * 2;
    vertexIndices.push(from, from + 1, to, to, from + 1, to + 1);
  }
  return { points: strip, vertexIndices };
}

/** Returns the normalised vector perpendicular to a segment of the path, or null if the segment has no length. */
function getEdgeNormal(points: number[], from: number, to: number): Point | null {
  const x = points[to * 2] - points[from * 2];
  const y = points[to * 2 + 1] - points[from * 2 + 1];
  const length = Math.hypot(x, y);
  return length > 0 ? { x: -y / length, y: x / length } : null;
}

function isInsidePolygon({ x, y }: Point, points: number[]): boolean {
  let isInside = false;
  for (let i = 0, before = points.length - 2; i < points.length; before = i, i += 2) {
    const fromY = points[before + 1];
    const toY = points[i + 1];
    if (fromY > y === toY > y) continue;
    const crossing = points[before] + ((y - fromY) / (toY - fromY)) * (points[i] - points[before]);
    if (x < crossing) isInside = !isInside;
  }
  return isInside;
}
