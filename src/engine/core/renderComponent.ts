import type { Material } from '../assets';
import type { Color } from './color';
import { Component } from './component';
import { type MaskEnd, removeFromDrawOrder } from './drawOrder';
import { MaterialInstance } from './material';
import type { Matrix } from './matrix';
import type { Painter } from './painter';
import { component } from './registry';
import { screenChangeCounter } from './screenChangeCounter';
import type { Point } from './vec2';

/**
 * Base class of all components that draw something. If a node has several, only the one that was enabled last is drawn.
 */
@component('RenderComponent')
export class RenderComponent extends Component {
  /**
   * Only set for masks. `draw` begins the mask, and this item in the drawing order ends it after the node's children.
   */
  readonly maskEnd: MaskEnd | null = null;
  private _whiteFlashStrength = 0;
  private _grayscaleStrength = 0;
  /** Strengths of the white flash and the greyscale, packed into one number for `Painter`. */
  packedColorEffects = 0;
  private materialInstance: MaterialInstance | null = null;

  /** Strength of the white flash, 0..1. */
  get whiteFlashStrength(): number {
    return this._whiteFlashStrength;
  }

  set whiteFlashStrength(amount: number) {
    if (amount === this._whiteFlashStrength) return;
    this._whiteFlashStrength = Math.min(1, Math.max(0, amount));
    this.packFlashAndGrayscale();
  }

  /** Strength of the greyscale effect, 0..1. */
  get grayscaleStrength(): number {
    return this._grayscaleStrength;
  }

  set grayscaleStrength(amount: number) {
    if (amount === this._grayscaleStrength) return;
    this._grayscaleStrength = amount;
    this.packFlashAndGrayscale();
  }

  /** The component's material, or null while it has no special effects. */
  get materialWithOwnDrawCall(): MaterialInstance | null {
    return this.materialInstance?.needsOwnDrawCall ? this.materialInstance : null;
  }

  /**
   * Called for each camera that shows the node. Parents are drawn before their children. `_alpha` is the combined
   * opacity of the node and all its ancestors, from 0 to 1.
   */
  draw(_painter: Painter, _matrix: Matrix, _alpha: number): void {}

  /** Called when the size or anchor of the node has changed. */
  onBoundsChanged(): void {}

  /** Whether a world point is inside the visible area of a mask. Only masks override this method. */
  containsPoint(_world: Point): boolean {
    return true;
  }

  /** Returns the component's material. There is only one, so the slot is ignored. */
  getMaterial(_slot: number): MaterialInstance {
    this.materialInstance ??= new MaterialInstance(this);
    return this.materialInstance;
  }

  /** Sets the component's material. Null restores normal rendering. */
  setMaterial(slot: number, material: Material | null): void {
    const instance = this.getMaterial(slot);
    instance.material = material;
    if (!material) instance.propertyValues.clear();
    screenChangeCounter.count++;
  }

  /** Draws an outline in the given colour, or removes it if the colour is null. */
  setOutLine(color: Color | null, radius = 0.003): void {
    const { propertyValues } = this.getMaterial(0);
    if (color) propertyValues.set('radius', radius).set('imgColor', color.clone());
    else propertyValues.clear();
    screenChangeCounter.count++;
  }

  private packFlashAndGrayscale(): void {
    this.packedColorEffects =
      ((this._whiteFlashStrength * 255) << 8) | ((this._grayscaleStrength * 255) << 16);
    screenChangeCounter.count++;
  }

  override handleEnabledChange(isEnabled: boolean): void {
    const { node } = this;
    if (!isEnabled && node.renderer !== this) return;
    const previousMaskEnd = node.renderer?.maskEnd;
    if (previousMaskEnd) removeFromDrawOrder(previousMaskEnd);
    node.renderer = isEnabled ? this : null;
    screenChangeCounter.count++;
    if (isEnabled && this.maskEnd) node.invalidateDrawOrder();
  }
}
