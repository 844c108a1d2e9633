import { component, RichText, type SpriteFrame } from '#engine';

/** A rich text whose inline images come from a map that its owner hands over. */
@component('DynamicImageRichText')
export class DynamicImageRichText extends RichText {
  setImageMap(images: Record<string, SpriteFrame>): void {
    this.imageAtlas = { getSpriteFrame: (name) => images[name] ?? null };
    this.changed();
  }
}
