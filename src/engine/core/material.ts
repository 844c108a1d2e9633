import type { Material } from '../assets';
import type { Color } from './color';
import type { RenderComponent } from './renderComponent';
import { screenChangeCounter } from './screenChangeCounter';
import type { Vec2 } from './vec2';

type MaterialValue = number | boolean | Vec2 | Color | Float32Array;

/** Visual effects of one component: a white flash, a blend mode, and named values for special effects. */
export class MaterialInstance {
  /** Determines the blend mode. Null for normal blending. */
  material: Material | null = null;
  readonly propertyValues = new Map<string, MaterialValue>();

  constructor(private readonly renderer: RenderComponent) {}

  /** How far the colours are blended towards white, from 0 to 1. */
  get whiteFlashStrength(): number {
    return this.renderer.whiteFlashStrength;
  }

  set whiteFlashStrength(amount: number) {
    this.renderer.whiteFlashStrength = amount;
  }

  /**
   * Whether the component has to be drawn separately from others. A white flash or greyscale alone doesn't require
   * this, because both are stored in the vertices.
   */
  get needsOwnDrawCall(): boolean {
    return this.material !== null || this.propertyValues.size > 0;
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
    this.propertyValues.set(name, typeof value === 'object' && 'clone' in value ? value.clone() : value);
    screenChangeCounter.count++;
  }

  getProperty(name: string): unknown {
    return name === 'setwhite' ? this.whiteFlashStrength : this.propertyValues.get(name);
  }
}
