import { component, RichText, type SpriteFrame } from '#engine';

/** A rich text with inline images from a map that its owner provides. */
@component('DynamicImageRichText')
export class DynamicImageRichText extends RichText {
  setImageMap(images: Record<string, SpriteFrame>): void {
    this.imageAtlas = { getSpriteFrame: (name) => images[name] ?? null };
    this.refresh();
  }
}
