import earcut from 'earcut';
import type { Affine } from '../core/affine';
import { Color } from '../core/color';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import type { Point } from '../core/vec2';

/** A run of points: x, y, x, y … */
interface Path {
  points: number[];
  isClosed: boolean;
}

/** Triangles of one colour, ready to be drawn. */
interface Shape {
  vertices: Float32Array;
  indexes: number[];
  color: Color;
}

const CIRCLE_POINTS = 48;
/** Corners of a line that would reach out more than this many line widths are cut off. */
const LONGEST_MITER = 3;

/** Draws lines and shapes from commands. A path can be filled and stroked; the next command begins a new one. */
@component('Graphics')
export class Graphics extends RenderComponent {
  @field(Number) lineWidth = 1;
  @field(Color) strokeColor = new Color(0, 0, 0);
  @field(Color) fillColor = new Color();

  private paths: Path[] = [];
  private isPathDrawn = false;
  private shapes: Shape[] = [];
  private filled: Path[] = [];

  moveTo(x: number, y: number): void {
    this.beginPath().points.push(x, y);
  }

  lineTo(x: number, y: number): void {
    const path = this.isPathDrawn ? undefined : this.paths.at(-1);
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
    for (let i = 0; i < CIRCLE_POINTS; i++) {
      const angle = (i / CIRCLE_POINTS) * Math.PI * 2;
      points.push(x + Math.cos(angle) * r, y + Math.sin(angle) * r);
    }
    this.close();
  }

  close(): void {
    const path = this.paths.at(-1);
    if (path) path.isClosed = true;
  }

  stroke(): void {
    for (const path of this.paths) this.addShape(strokeOf(path, this.lineWidth), this.strokeColor);
    this.isPathDrawn = true;
  }

  fill(): void {
    for (const path of this.paths) {
      this.addShape({ points: path.points, indexes: earcut(path.points) }, this.fillColor);
      this.filled.push(path);
    }
    this.isPathDrawn = true;
  }

  clear(): void {
    this.paths = [];
    this.shapes = [];
    this.filled = [];
    picture.version++;
  }

  /** Whether a point lies on anything filled; local, like the commands. */
  covers(point: Point): boolean {
    return this.filled.some(({ points }) => isInside(point, points));
  }

  override draw(painter: Painter, matrix: Affine, alpha: number): void {
    for (const { vertices, indexes, color } of this.shapes) {
      const tint = (Math.round(color.a * alpha) << 24) | (color.b << 16) | (color.g << 8) | color.r;
      const count = vertices.length / 4;
      painter.triangles(null, matrix, vertices, count, indexes, indexes.length, tint, this.effects);
    }
  }

  private beginPath(): Path {
    if (this.isPathDrawn) this.paths = [];
    this.isPathDrawn = false;
    const path = { points: [], isClosed: false };
    this.paths.push(path);
    return path;
  }

  private addShape({ points, indexes }: { points: number[]; indexes: number[] }, color: Color): void {
    const vertices = new Float32Array(points.length * 2);
    for (let i = 0; i < points.length; i += 2) {
      vertices[i * 2] = points[i];
      vertices[i * 2 + 1] = points[i + 1];
    }
    this.shapes.push({ vertices, indexes, color: color.clone() });
    picture.version++;
  }
}

/** Two points beside each point of the path, joined to a band. */
function strokeOf({ points, isClosed }: Path, width: number): { points: number[]; indexes: number[] } {
  const count = points.length / 2;
  const band: number[] = [];
  const indexes: number[] = [];
  const putPair = (i: number, x: number, y: number) => {
    band.push(points[i * 2] + x, points[i * 2 + 1] + y, points[i * 2] - x, points[i * 2 + 1] - y);
  };
  for (let i = 0; i < count; i++) {
    const before = i > 0 ? i - 1 : isClosed ? count - 1 : i;
    const after = i < count - 1 ? i + 1 : isClosed ? 0 : i;
    const into = normalOf(points, before, i) ?? normalOf(points, i, after);
    const out = normalOf(points, i, after) ?? into;
    if (!into || !out) continue;
    const x = into.x + out.x;
    const y = into.y + out.y;
    const half = width / 2;
    const reach = half / (x * into.x + y * into.y);
    if (Math.hypot(x, y) * reach <= LONGEST_MITER * width) {
      putPair(i, x * reach, y * reach);
    } else {
      putPair(i, into.x * half, into.y * half);
      putPair(i, out.x * half, out.y * half);
    }
  }
  const pairs = band.length / 4;
  for (let i = 0; i < (isClosed ? pairs : pairs - 1); i++) {
    const from = i * 2;
    const to = ((i + 1) % pairs) * 2;
    indexes.push(from, from + 1, to, to, from + 1, to + 1);
  }
  return { points: band, indexes };
}

/** Unit vector across a piece of the path; none for a piece without length. */
function normalOf(points: number[], from: number, to: number): Point | null {
  const x = points[to * 2] - points[from * 2];
  const y = points[to * 2 + 1] - points[from * 2 + 1];
  const length = Math.hypot(x, y);
  return length > 0 ? { x: -y / length, y: x / length } : null;
}

function isInside({ x, y }: Point, points: number[]): boolean {
  let inside = false;
  for (let i = 0, before = points.length - 2; i < points.length; before = i, i += 2) {
    const fromY = points[before + 1];
    const toY = points[i + 1];
    if (fromY > y === toY > y) continue;
    const crossing = points[before] + ((y - fromY) / (toY - fromY)) * (points[i] - points[before]);
    if (x < crossing) inside = !inside;
  }
  return inside;
}
