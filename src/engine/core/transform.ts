import { Affine } from './affine';
import { Color } from './color';
import type { Node } from './node';
import { picture } from './picture';
import { Rect } from './rect';
import { Size } from './size';
import { type Point, Vec2 } from './vec2';

const DEGREE = Math.PI / 180;
const inverse = new Affine();
const corner = new Vec2();

/** Springy tweens overshoot. */
function channel(value: number): number {
  return Math.min(Math.max(value, 0), 255) | 0;
}

/** Place, look and size of a node, with its cached world matrix. */
export abstract class Transform {
  protected _parent: Node | null = null;
  readonly children: Node[] = [];
  protected _activeInHierarchy = false;

  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;
  private cos = 1;
  private sin = 0;
  private _opacity = 255;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private livePosition: LivePosition | null = null;

  /** Colour as 0xBBGGRR, its own alpha apart. */
  private rgb = 0xffffff;
  private colorAlpha = 255;
  /** The pressed button's zoom: hits count as if the node had its full size. */
  pressZoom = 1;
  /** Fingers hit a smaller node as if it were so large. */
  leastTouch = 0;

  private readonly matrix = new Affine();
  private _worldAlpha = 1;
  /** When a node is stale, so is everything below it. */
  private stale = true;

  get x(): number {
    return this._x;
  }

  set x(value: number) {
    if (value === this._x) return;
    this._x = value;
    this.moved();
  }

  get y(): number {
    return this._y;
  }

  set y(value: number) {
    if (value === this._y) return;
    this._y = value;
    this.moved();
  }

  /** Live vector: writing into it moves the node; assigning copies. */
  get position(): Vec2 {
    this.livePosition ??= new LivePosition(this);
    return this.livePosition;
  }

  set position(p: Point) {
    this.setPosition(p.x, p.y);
  }

  setPosition(x: number, y: number): void {
    if (x === this._x && y === this._y) return;
    this._x = x;
    this._y = y;
    this.moved();
  }

  get scaleX(): number {
    return this._scaleX;
  }

  set scaleX(value: number) {
    if (value === this._scaleX) return;
    this._scaleX = value;
    this.moved();
  }

  get scaleY(): number {
    return this._scaleY;
  }

  set scaleY(value: number) {
    if (value === this._scaleY) return;
    this._scaleY = value;
    this.moved();
  }

  /** Reads the horizontal scale; a number sets both. */
  get scale(): number {
    return this._scaleX;
  }

  set scale(value: number | Point) {
    const isNumber = typeof value === 'number';
    this.scaleX = isNumber ? value : value.x;
    this.scaleY = isNumber ? value : value.y;
  }

  /** Degrees, counter-clockwise, not wrapped. */
  get angle(): number {
    return this._angle;
  }

  set angle(value: number) {
    if (value === this._angle) return;
    this._angle = value;
    this.cos = Math.cos(value * DEGREE);
    this.sin = Math.sin(value * DEGREE);
    this.moved();
  }

  /** 0..255, multiplied down to the children. */
  get opacity(): number {
    return this._opacity;
  }

  set opacity(value: number) {
    const clamped = Math.min(Math.max(value, 0), 255);
    if (clamped === this._opacity) return;
    this._opacity = clamped;
    this.moved();
  }

  /** Tints this node only. Reads as a copy: assign it to change the node. */
  get color(): Color {
    return new Color(this.rgb & 255, (this.rgb >> 8) & 255, (this.rgb >> 16) & 255, this.colorAlpha);
  }

  set color(c: Color) {
    const rgb = channel(c.r) | (channel(c.g) << 8) | (channel(c.b) << 16);
    const alpha = channel(c.a);
    if (rgb === this.rgb && alpha === this.colorAlpha) return;
    this.rgb = rgb;
    this.colorAlpha = alpha;
    picture.version++;
  }

  /** The colour as painters take it, with an opacity of 0..1. */
  tint(alpha: number): number {
    return ((alpha * this.colorAlpha + 0.5) << 24) | this.rgb;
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
    this.reshaped();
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
    this.reshaped();
  }

  /** Size or anchor changed. */
  protected reshaped(): void {
    picture.version++;
  }

  /** Place, opacity or parent changed. */
  protected moved(): void {
    if (this._activeInHierarchy) picture.version++;
    if (!this.stale) this.markStale();
  }

  private markStale(): void {
    this.stale = true;
    const { children } = this;
    for (let i = 0; i < children.length; i++) {
      const child = children[i];
      if (!child.stale) child.markStale();
    }
  }

  /** Fully up to date; the object is the node's own: read, don't keep. */
  get worldMatrix(): Affine {
    if (this.stale) this.refresh();
    return this.matrix;
  }

  /** Own opacity times that of all ancestors, 0..1. */
  get worldAlpha(): number {
    if (this.stale) this.refresh();
    return this._worldAlpha;
  }

  private refresh(): void {
    const m = this.matrix;
    const a = this.cos * this._scaleX;
    const b = this.sin * this._scaleX;
    const c = -this.sin * this._scaleY;
    const d = this.cos * this._scaleY;
    const parent = this._parent;
    if (parent) {
      if (parent.stale) parent.refresh();
      const p = parent.matrix;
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
    this.stale = false;
  }

  /** A point relative to this node's anchor point, in world space. */
  toWorld(p: Point, out = new Vec2()): Vec2 {
    return this.worldMatrix.apply(p, out);
  }

  /** A world point relative to this node's anchor point; a node without extent knows only its origin. */
  toLocal(world: Point, out = new Vec2()): Vec2 {
    return this.worldMatrix.invert(inverse) ? inverse.apply(world, out) : out.setVal(0, 0);
  }

  /** Own rectangle relative to the anchor point. */
  localBox(): Rect {
    return new Rect(-this._anchorX * this._width, -this._anchorY * this._height, this._width, this._height);
  }

  /** Smallest upright rectangle in world space around the node's own. */
  worldBox(): Rect {
    const { x, y, width, height } = this.localBox();
    const m = this.worldMatrix;
    let left = Number.POSITIVE_INFINITY;
    let bottom = Number.POSITIVE_INFINITY;
    let right = Number.NEGATIVE_INFINITY;
    let top = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < 4; i++) {
      m.apply(corner.setVal(i & 1 ? x + width : x, i & 2 ? y + height : y), corner);
      left = Math.min(left, corner.x);
      right = Math.max(right, corner.x);
      bottom = Math.min(bottom, corner.y);
      top = Math.max(top, corner.y);
    }
    return new Rect(left, bottom, right - left, top - bottom);
  }

  /** Takes over place, look and size. */
  protected copyLook(source: Transform): void {
    this._x = source._x;
    this._y = source._y;
    this._scaleX = source._scaleX;
    this._scaleY = source._scaleY;
    this._angle = source._angle;
    this.cos = source.cos;
    this.sin = source.sin;
    this._opacity = source._opacity;
    this.rgb = source.rgb;
    this.colorAlpha = source.colorAlpha;
    this._width = source._width;
    this._height = source._height;
    this._anchorX = source._anchorX;
    this._anchorY = source._anchorY;
    this.moved();
  }

  /** Whether a world point lies on the node's own rectangle. */
  protected covers(world: Point): boolean {
    if (!this.worldMatrix.invert(inverse)) return false;
    const local = inverse.apply(world, corner);
    const width = this._width / this.pressZoom;
    const height = this._height / this.pressZoom;
    const x = local.x + this._anchorX * width;
    const y = local.y + this._anchorY * height;
    const hasSize = width > 0 && height > 0;
    const besides = hasSize ? Math.max(0, (this.leastTouch - width) / 2) : 0;
    const above = hasSize ? Math.max(0, (this.leastTouch - height) / 2) : 0;
    return x >= -besides && x <= width + besides && y >= -above && y <= height + above;
  }
}

/** A node's position as a vector. */
class LivePosition extends Vec2 {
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

type Live = { owner: Transform };

// Each axis with code of its own: several times as fast as access by name. The base constructor writes before there
// is an owner.
Object.defineProperties(LivePosition.prototype, {
  x: {
    get(this: Live) {
      return this.owner.x;
    },
    set(this: Partial<Live>, value: number) {
      if (this.owner) this.owner.x = value;
    },
  },
  y: {
    get(this: Live) {
      return this.owner.y;
    },
    set(this: Partial<Live>, value: number) {
      if (this.owner) this.owner.y = value;
    },
  },
});
