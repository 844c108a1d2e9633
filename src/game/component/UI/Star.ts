import {
  Component,
  component,
  isValid,
  Layout,
  Node,
  SizeMode,
  Sprite,
  type SpriteFrame,
  tween,
} from '#engine';
import { Manager } from '#game/manager/Manager';

const STARS = 5;
const PICTURES = 'texture/star-icon/star';
const TOP_TIER = `${PICTURES}12`;
/** Seconds between two stars that come up one after another. */
const BEAT = 0.15;

/** A rating: one to five stars, whose look tells how many times five lie below them. Its node needs a layout. */
@component('Star')
export class Star extends Component {
  private stars: Sprite[] = [];

  override onLoad(): void {
    this.stars = Array.from({ length: STARS }, () => {
      const star = new Node('star');
      star.parent = this.node;
      return star.addComponent(Sprite);
    });
  }

  /** @param showsNone - A rating of 0 shows an empty star instead of nothing. */
  initStar(count: number, scale = 0.5, spacing = -2, showsNone = false, oneByOne = false): void {
    const tier = Math.ceil(count / STARS);
    const shown = count > 0 ? count - (tier - 1) * STARS : Number(showsNone);
    this.node.opacity = shown > 0 ? 255 : 0;
    this.stars.forEach((star, index) => {
      star.node.setActive(index < shown).setAttribute({ scale });
      star.sizeMode = SizeMode.RAW;
      if (index >= shown) return;
      void this.load(star, tier);
      star.node.opacity = 0;
      tween(star.node)
        .stopLast()
        .delay(oneByOne ? BEAT * index : 0)
        .set({ opacity: 255 })
        .start();
    });
    const layout = this.getComponent(Layout)!;
    layout.affectedByScale = true;
    layout.spacingX = spacing;
    layout.updateLayout();
  }

  private async load(star: Sprite, tier: number): Promise<void> {
    const frame = await this.picture(`${PICTURES}${tier}`).catch(() => this.picture(TOP_TIER));
    if (isValid(star.node)) star.spriteFrame = frame;
  }

  private picture(path: string): Promise<SpriteFrame> {
    return Manager.loader.loadSpriteAsync(path, this.node);
  }
}
