import type { Material } from '../assets';
import type { Color } from './color';
import type { RenderComponent } from './renderComponent';
import { screenContent } from './screenContent';
import type { Vec2 } from './vec2';

type MaterialValue = number | boolean | Vec2 | Color | Float32Array;

/** Visual effects of one component: a white flash, greyscale, and named values for special effects. */
export class MaterialInstance {
  /** Null for normal rendering. */
  material: Material | null = null;
  readonly values = new Map<string, MaterialValue>();

  constructor(private readonly renderer: RenderComponent) {}

  /** Blends the colours towards white, 0..1. */
  get whiteFlash(): number {
    return this.renderer.whiteFlash;
  }

  set whiteFlash(amount: number) {
    this.renderer.whiteFlash = amount;
  }

  get isGray(): boolean {
    return this.renderer.grayscale > 0;
  }

  set isGray(on: boolean) {
    this.renderer.grayscale = on ? 1 : 0;
  }

  /**
   * Whether the component needs special rendering. White and grey alone don't, because they are part of each vertex.
   */
  get hasSpecialEffects(): boolean {
    return this.material !== null || this.values.size > 0;
  }

  /** Arrays are stored without being copied, so call this again after changing one. */
  setProperty(name: string, value: MaterialValue): void {
    if (name === 'setwhite') {
      this.whiteFlash = value as number;
      return;
    }
    this.values.set(name, typeof value === 'object' && 'clone' in value ? value.clone() : value);
    screenContent.version++;
  }

  getProperty(name: string): unknown {
    return name === 'setwhite' ? this.whiteFlash : this.values.get(name);
  }
}
