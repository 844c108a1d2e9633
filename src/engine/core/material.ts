import type { Material } from '../assets';
import type { Color } from './color';
import { picture } from './picture';
import type { RenderComponent } from './renderComponent';
import type { Vec2 } from './vec2';

type MaterialValue = number | boolean | Vec2 | Color | Float32Array;

/** The look of one component beyond its picture: white flash and grey, and named values for special effects. */
export class MaterialInstance {
  /** Set when something other than the normal look was asked for. */
  material: Material | null = null;
  readonly values = new Map<string, MaterialValue>();

  constructor(private readonly renderer: RenderComponent) {}

  /** 0..1, blends toward white. */
  get white(): number {
    return this.renderer.white;
  }

  set white(amount: number) {
    this.renderer.white = amount;
  }

  get gray(): boolean {
    return this.renderer.grey > 0;
  }

  set gray(on: boolean) {
    this.renderer.grey = on ? 1 : 0;
  }

  /** Painters must be told of this one. */
  get isSpecial(): boolean {
    return this.material !== null || this.values.size > 0;
  }

  /** Lists are kept, not copied: who changes one sets it again. */
  setProperty(name: string, value: MaterialValue): void {
    if (name === 'setwhite') {
      this.white = value as number;
      return;
    }
    this.values.set(name, typeof value === 'object' && 'clone' in value ? value.clone() : value);
    picture.version++;
  }

  getProperty(name: string): unknown {
    return name === 'setwhite' ? this.white : this.values.get(name);
  }
}
