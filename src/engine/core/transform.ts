import { Color } from './color';
import { Matrix } from './matrix';
import type { Node } from './node';
import { Rect } from './rect';
import { screenChangeCounter } from './screenChangeCounter';
import { Size } from './size';
import { type Point, Vec2 } from './vec2';

const RADIANS_PER_DEGREE = Math.PI / 180;
const tempInverseMatrix = new Matrix();
const tempLocalPoint = new Vec2();

/** Limits a colour channel to 0..255, because some easing functions overshoot. */
function channel(value: number): number {
  return Math.min(Math.max(value, 0), 255) | 0;
}

/** Position, size and colour of a node, with a cached matrix for converting to world space. */
export abstract class Transform {
  protected _parent: Node | null = null;
  readonly children: Node[] = [];
  protected _activeInHierarchy = false;

  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;
  private cosAngle = 1;
  private sinAngle = 0;
  private _opacity = 255;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private positionVector: NodePositionVector | null = null;

  /** The colour as 0xBBGGRR. The alpha channel is stored separately. */
  private colorRgb = 0xffffff;
  private colorAlpha = 255;
  /**
   * Scale factor of a button while it is pressed. Touches ignore this factor, so that the touch area keeps its size.
   */
  pressedScale = 1;
  /** Minimum width and height of the touch area, which makes small nodes easier to tap. */
  minTouchSize = 0;

  private readonly _worldMatrix = new Matrix();
  private _worldAlpha = 1;
  /** Whether the world matrix and alpha are outdated. If so, they are outdated for all descendants, too. */
  private isMatrixStale = true;

  get x(): number {
    return this._x;
  }

  set x(value: number) {
    if (value === this._x) return;
    this._x = value;
    this.onTransformChanged();
  }

  get y(): number {
    return this._y;
  }

  set y(value: number) {
    if (value === this._y) return;
    this._y = value;
    this.onTransformChanged();
  }

  /** Position relative to the parent. Changing the returned vector moves the node. */
  get position(): Vec2 {
    this.positionVector ??= new NodePositionVector(this);
    return this.positionVector;
  }

  set position(p: Point) {
    this.setPosition(p.x, p.y);
  }

  setPosition(x: number, y: number): void {
    if (x === this._x && y === this._y) return;
    this._x = x;
    this._y = y;
    this.onTransformChanged();
  }

  get scaleX(): number {
    return this._scaleX;
  }

  set scaleX(value: number) {
    if (value === this._scaleX) return;
    this._scaleX = value;
    this.onTransformChanged();
  }

  get scaleY(): number {
    return this._scaleY;
  }

  set scaleY(value: number) {
    if (value === this._scaleY) return;
    this._scaleY = value;
    this.onTransformChanged();
  }

  /** Returns the horizontal scale. Assigning a number sets the scale for both axes. */
  get scale(): number {
    return this._scaleX;
  }

  set scale(value: number | Point) {
    const isNumber = typeof value === 'number';
    this.scaleX = isNumber ? value : value.x;
    this.scaleY = isNumber ? value : value.y;
  }

  /** Rotation in degrees, counter-clockwise. Values beyond 360 are allowed. */
  get angle(): number {
    return this._angle;
  }

  set angle(value: number) {
    if (value === this._angle) return;
    this._angle = value;
    this.cosAngle = Math.cos(value * RADIANS_PER_DEGREE);
    this.sinAngle = Math.sin(value * RADIANS_PER_DEGREE);
    this.onTransformChanged();
  }

  /** From 0 (invisible) to 255. Children inherit the opacity. */
  get opacity(): number {
    return this._opacity;
  }

  set opacity(value: number) {
    const clamped = Math.min(Math.max(value, 0), 255);
    if (clamped === this._opacity) return;
    this._opacity = clamped;
    this.onTransformChanged();
  }

  /**
   * Tints this node, but not its children. The returned colour is a copy, so assign a new colour to change the tint.
   */
  get color(): Color {
    return new Color(
      this.colorRgb & 255,
      (this.colorRgb >> 8) & 255,
      (this.colorRgb >> 16) & 255,
      this.colorAlpha,
    );
  }

  set color(c: Color) {
    const rgb = channel(c.r) | (channel(c.g) << 8) | (channel(c.b) << 16);
    const alpha = channel(c.a);
    if (rgb === this.colorRgb && alpha === this.colorAlpha) return;
    this.colorRgb = rgb;
    this.colorAlpha = alpha;
    screenChangeCounter.count++;
  }

  /** Returns the colour in the format that `Painter` expects, multiplied by an opacity from 0 to 1. */
  getTintWithAlpha(alpha: number): number {
    return ((alpha * this.colorAlpha + 0.5) << 24) | this.colorRgb;
  }

  get width(): number {
    return this._width;
  }

  set width(value: number) {
    this.setContentSize(value, this._height);
  }

  get height(): number {
    return this._height;
  }

  set height(value: number) {
    this.setContentSize(this._width, value);
  }

  get size(): Size {
    return new Size(this._width, this._height);
  }

  setContentSize(width: number | Size, height?: number): void {
    const w = typeof width === 'number' ? width : width.width;
    const h = typeof width === 'number' ? (height ?? this._height) : width.height;
    if (w === this._width && h === this._height) return;
    this._width = w;
    this._height = h;
    this.onBoundsChanged();
  }

  get anchorX(): number {
    return this._anchorX;
  }

  set anchorX(value: number) {
    this.setAnchorPoint(value, this._anchorY);
  }

  get anchorY(): number {
    return this._anchorY;
  }

  set anchorY(value: number) {
    this.setAnchorPoint(this._anchorX, value);
  }

  setAnchorPoint(x: number, y: number): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this.onBoundsChanged();
  }

  /** Called when the size or anchor has changed. */
  protected onBoundsChanged(): void {
    screenChangeCounter.count++;
  }

  /** Called when the position, scale, angle, opacity or parent has changed. */
  protected onTransformChanged(): void {
    if (this._activeInHierarchy) screenChangeCounter.count++;
    if (!this.isMatrixStale) this.markMatrixStale();
  }

  private markMatrixStale(): void {
    this.isMatrixStale = true;
    const { children } = this;
    for (let i = 0; i < children.length; i++) {
      const child = children[i];
      if (!child.isMatrixStale) child.markMatrixStale();
    }
  }

  /** Converts from local space to world space. The node reuses this matrix, so don't modify or keep it. */
  get worldMatrix(): Matrix {
    if (this.isMatrixStale) this.refresh();
    return this._worldMatrix;
  }

  /** The opacity of the node and all its ancestors combined, 0..1. */
  get worldAlpha(): number {
    if (this.isMatrixStale) this.refresh();
    return this._worldAlpha;
  }

  private refresh(): void {
    const m = this._worldMatrix;
    const a = this.cosAngle * this._scaleX;
    const b = this.sinAngle * this._scaleX;
    const c = -this.sinAngle * this._scaleY;
    const d = this.cosAngle * this._scaleY;
    const parent = this._parent;
    if (parent) {
      if (parent.isMatrixStale) parent.refresh();
      const p = parent._worldMatrix;
      m.a = p.a * a + p.c * b;
      m.b = p.b * a + p.d * b;
      m.c = p.a * c + p.c * d;
      m.d = p.b * c + p.d * d;
      m.tx = p.a * this._x + p.c * this._y + p.tx;
      m.ty = p.b * this._x + p.d * this._y + p.ty;
      this._worldAlpha = (parent._worldAlpha * this._opacity) / 255;
    } else {
      m.a = a;
      m.b = b;
      m.c = c;
      m.d = d;
      m.tx = this._x;
      m.ty = this._y;
      this._worldAlpha = this._opacity / 255;
    }
    this.isMatrixStale = false;
  }

  /** Converts a point relative to this node's anchor to world space. */
  localToWorld(p: Point, out = new Vec2()): Vec2 {
    return this.worldMatrix.transformPoint(p, out);
  }

  /**
   * Converts a point in world space to a point relative to this node's anchor. Returns (0, 0) if the node is scaled to
   * 0.
   */
  worldToLocal(world: Point, out = new Vec2()): Vec2 {
    return this.worldMatrix.getInverse(tempInverseMatrix)
      ? tempInverseMatrix.transformPoint(world, out)
      : out.setVal(0, 0);
  }

  /** Returns the node's rectangle, relative to its anchor. */
  getLocalBounds(): Rect {
    return new Rect(-this._anchorX * this._width, -this._anchorY * this._height, this._width, this._height);
  }

  /** Returns the smallest axis-aligned rectangle in world space that contains the node's rectangle. */
  getWorldBounds(): Rect {
    const { x, y, width, height } = this.getLocalBounds();
    const m = this.worldMatrix;
    let left = Number.POSITIVE_INFINITY;
    let bottom = Number.POSITIVE_INFINITY;
    let right = Number.NEGATIVE_INFINITY;
    let top = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < 4; i++) {
      m.transformPoint(tempLocalPoint.setVal(i & 1 ? x + width : x, i & 2 ? y + height : y), tempLocalPoint);
      left = Math.min(left, tempLocalPoint.x);
      right = Math.max(right, tempLocalPoint.x);
      bottom = Math.min(bottom, tempLocalPoint.y);
      top = Math.max(top, tempLocalPoint.y);
    }
    return new Rect(left, bottom, right - left, top - bottom);
  }

  /** Copies the transform, size and colour of another node. */
  protected copyTransform(source: Transform): void {
    this._x = source._x;
    this._y = source._y;
    this._scaleX = source._scaleX;
    this._scaleY = source._scaleY;
    this._angle = source._angle;
    this.cosAngle = source.cosAngle;
    this.sinAngle = source.sinAngle;
    this._opacity = source._opacity;
    this.colorRgb = source.colorRgb;
    this.colorAlpha = source.colorAlpha;
    this._width = source._width;
    this._height = source._height;
    this._anchorX = source._anchorX;
    this._anchorY = source._anchorY;
    this.onTransformChanged();
  }

  /**
   * Whether a world point is inside the node's touch area. This is the node's rectangle, enlarged to at least
   * `minTouchSize`.
   */
  protected containsWorldPoint(world: Point): boolean {
    if (!this.worldMatrix.getInverse(tempInverseMatrix)) return false;
    const local = tempInverseMatrix.transformPoint(world, tempLocalPoint);
    const width = this._width / this.pressedScale;
    const height = this._height / this.pressedScale;
    const x = local.x + this._anchorX * width;
    const y = local.y + this._anchorY * height;
    const hasSize = width > 0 && height > 0;
    const marginX = hasSize ? Math.max(0, (this.minTouchSize - width) / 2) : 0;
    const marginY = hasSize ? Math.max(0, (this.minTouchSize - height) / 2) : 0;
    return x >= -marginX && x <= width + marginX && y >= -marginY && y <= height + marginY;
  }
}

/** A vector that represents a node's position. Changing the vector moves the node. */
class NodePositionVector extends Vec2 {
  private readonly owner: Transform | undefined;

  constructor(owner: Transform) {
    super();
    this.owner = owner;
  }

  override setVal(x: number, y: number): this {
    this.owner?.setPosition(x, y);
    return this;
  }
}

type WithOwner = { owner: Transform };

// The accessors are written out for each axis, because access by a computed name is several times slower. `owner` may
// be undefined, because the constructor of `Vec2` assigns x and y before `owner` is set.
Object.defineProperties(NodePositionVector.prototype, {
  x: {
    get(this: WithOwner) {
      return this.owner.x;
    },
    set(this: Partial<WithOwner>, value: number) {
      if (this.owner) this.owner.x = value;
    },
  },
  y: {
    get(this: WithOwner) {
      return this.owner.y;
    },
    set(this: Partial<WithOwner>, value: number) {
      if (this.owner) this.owner.y = value;
    },
  },
});
