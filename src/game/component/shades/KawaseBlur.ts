import { Component, component, field, Material, Sprite, Vec2 } from '#engine';

/** Blurs the image of a sprite. No prefab uses this component. */
@component('KawaseBlur')
export class KawaseBlur extends Component {
  @field(Sprite) sprite: Sprite | null = null;
  @field(Material) material: Material | null = null;

  override start(): void {
    const { sprite, material } = this;
    if (!sprite) return;
    const { width, height } = sprite.node;
    if (material) sprite.setMaterial(0, material);
    sprite.getMaterial(0).setProperty('resolution', new Vec2(width, height));
  }
}
