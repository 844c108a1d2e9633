import { component, RichText, type SpriteFrame } from '#engine';

/** A rich text whose inline images are provided by its owner. No prefab uses it. */
@component('DynamicImageRichText')
export class DynamicImageRichText extends RichText {
  setImageMap(images: Record<string, SpriteFrame>): void {
    this.imageAtlas = { getSpriteFrame: (name) => images[name] ?? null };
    this.refresh();
  }
}
