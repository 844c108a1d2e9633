import type { Material } from '../assets';
import type { Color } from './color';
import { Component } from './component';
import type { DrawEntry } from './drawOrder';
import { MaterialInstance } from './material';
import type { Matrix } from './matrix';
import type { Painter } from './painter';
import { component } from './registry';
import { screenChanges } from './screenChanges';
import type { Point } from './vec2';

/**
 * Base class of all components that draw something. If a node has several, only the one that was enabled last is drawn.
 */
@component('RenderComponent')
export class RenderComponent extends Component {
  /**
   * Only set for masks. `draw` begins the mask, and this entry in the drawing order ends it after the node's children.
   */
  readonly maskEndEntry: DrawEntry | null = null;
  private _whiteFlashStrength = 0;
  private _grayscale = 0;
  /** Strengths of the white flash and the greyscale, packed into one number for `Painter`. */
  packedEffects = 0;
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
  get grayscale(): number {
    return this._grayscale;
  }

  set grayscale(amount: number) {
    if (amount === this._grayscale) return;
    this._grayscale = amount;
    this.packFlashAndGrayscale();
  }

  /** The component's material, or null while it has no special effects. */
  get materialWithEffects(): MaterialInstance | null {
    return this.materialInstance?.needsSeparateDrawing ? this.materialInstance : null;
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
    if (!material) instance.values.clear();
    screenChanges.count++;
  }

  /** Draws an outline in the given colour, or removes it if the colour is null. */
  setOutLine(color: Color | null, radius = 0.003): void {
    const { values } = this.getMaterial(0);
    if (color) values.set('radius', radius).set('imgColor', color.clone());
    else values.clear();
    screenChanges.count++;
  }

  private packFlashAndGrayscale(): void {
    this.packedEffects = ((this._whiteFlashStrength * 255) << 8) | ((this._grayscale * 255) << 16);
    screenChanges.count++;
  }

  override handleEnabledChange(isEnabled: boolean): void {
    const { node } = this;
    if (!isEnabled && node.renderer !== this) return;
    node.renderer?.maskEndEntry?.remove();
    node.renderer = isEnabled ? this : null;
    screenChanges.count++;
    if (isEnabled && this.maskEndEntry) node.invalidateDrawOrder();
  }
}
