import type { Material } from '../assets';
import type { Color } from './color';
import type { RenderComponent } from './renderComponent';
import { screenChangeCounter } from './screenChangeCounter';
import type { Vec2 } from './vec2';

type MaterialValue = number | boolean | Vec2 | Color | Float32Array;

/** Visual effects of one component: a white flash, greyscale, and named values for special effects. */
export class MaterialInstance {
  private _material: Material | null = null;
  private readonly values = new Map<string, MaterialValue>();

  constructor(private readonly renderer: RenderComponent) {}

  /** Determines the blend mode. Null for normal blending. */
  get material(): Material | null {
    return this._material;
  }

  /** The named values for special effects. */
  get propertyValues(): ReadonlyMap<string, MaterialValue> {
    return this.values;
  }

  /** How far the colours are blended towards white, from 0 to 1. */
  get whiteFlashStrength(): number {
    return this.renderer.whiteFlashStrength;
  }

  set whiteFlashStrength(amount: number) {
    this.renderer.whiteFlashStrength = amount;
  }

  get isGray(): boolean {
    return this.renderer.grayscaleStrength > 0;
  }

  set isGray(on: boolean) {
    this.renderer.grayscaleStrength = on ? 1 : 0;
  }

  /** Sets the blend mode. Null restores normal rendering. */
  setMaterial(material: Material | null): void {
    this._material = material;
    if (!material) this.values.clear();
    this.onEffectsChanged();
  }

  /**
   * Sets a named value. An array isn't copied. After changing it, call this method again, so that the screen is
   * redrawn.
   */
  setProperty(name: string, value: MaterialValue): void {
    if (name === 'setwhite') {
      this.whiteFlashStrength = value as number;
      return;
    }
    this.values.set(name, typeof value === 'object' && 'clone' in value ? value.clone() : value);
    this.onEffectsChanged();
  }

  getProperty(name: string): unknown {
    return name === 'setwhite' ? this.whiteFlashStrength : this.values.get(name);
  }

  clearProperties(): void {
    this.values.clear();
    this.onEffectsChanged();
  }

  /**
   * Tells the component whether it has to be drawn separately from others. A white flash or greyscale alone doesn't
   * require this, because both are stored in the vertices.
   */
  private onEffectsChanged(): void {
    const needsOwnDrawCall = this._material !== null || this.values.size > 0;
    this.renderer.materialWithOwnDrawCall = needsOwnDrawCall ? this : null;
    screenChangeCounter.count++;
  }
}
