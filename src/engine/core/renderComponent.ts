import type { Material } from '../assets';
import type { Affine } from './affine';
import type { Color } from './color';
import { Component } from './component';
import type { Place } from './drawOrder';
import { MaterialInstance } from './material';
import type { Painter } from './painter';
import { picture } from './picture';
import { component } from './registry';
import type { Point } from './vec2';

/** Base of everything that draws; a node shows the one that was enabled last. */
@component('RenderComponent')
export class RenderComponent extends Component {
  /** A mask has one: `draw` puts it on, and here, after the node's children, it is taken off. */
  readonly maskEnd: Place | null = null;
  private _white = 0;
  private _grey = 0;
  /** Both as painters take them. */
  effects = 0;
  private materialInstance: MaterialInstance | null = null;

  /** White flash, 0..1. */
  get white(): number {
    return this._white;
  }

  set white(amount: number) {
    if (amount === this._white) return;
    this._white = Math.min(1, Math.max(0, amount));
    this.packEffects();
  }

  /** 0..1. */
  get grey(): number {
    return this._grey;
  }

  set grey(amount: number) {
    if (amount === this._grey) return;
    this._grey = amount;
    this.packEffects();
  }

  /** Null while the component looks normal. */
  get specialMaterial(): MaterialInstance | null {
    return this.materialInstance?.isSpecial ? this.materialInstance : null;
  }

  /** Called once per camera pass, parents first; alpha = own and all ancestors' opacity multiplied, 0..1. */
  draw(_painter: Painter, _matrix: Affine, _alpha: number): void {}

  /** Its node has another size or anchor. */
  reshaped(): void {}

  /** Whether a mask lets this world point through. */
  containsPoint(_world: Point): boolean {
    return true;
  }

  /** Each component has one material, in slot 0. */
  getMaterial(_slot: number): MaterialInstance {
    this.materialInstance ??= new MaterialInstance(this);
    return this.materialInstance;
  }

  /** Null gives back the normal look. */
  setMaterial(slot: number, material: Material | null): void {
    const instance = this.getMaterial(slot);
    instance.material = material;
    if (!material) instance.values.clear();
    picture.version++;
  }

  /** An outline in a colour; none without one. */
  setOutLine(color: Color | null, radius = 0.003): void {
    const { values } = this.getMaterial(0);
    if (color) values.set('radius', radius).set('imgColor', color.clone());
    else values.clear();
    picture.version++;
  }

  private packEffects(): void {
    this.effects = ((this._white * 255) << 8) | ((this._grey * 255) << 16);
    picture.version++;
  }

  override engineSwitched(on: boolean): void {
    const { node } = this;
    if (!on && node.renderer !== this) return;
    node.renderer?.maskEnd?.leave();
    node.renderer = on ? this : null;
    picture.version++;
    if (on && this.maskEnd) node.restructured();
  }
}
