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

const STARS_PER_TIER = 5;
const STAR_IMAGE_PATH_PREFIX = 'texture/star-icon/star';
const TOP_TIER_STAR_IMAGE_PATH = `${STAR_IMAGE_PATH_PREFIX}12`;
/** Seconds between the stars if they appear one after another. */
const STAR_REVEAL_INTERVAL_SECONDS = 0.15;

/**
 * Displays a rating with up to five stars. Higher ratings start again at one star, with a different star image. The
 * node needs a `Layout`. No prefab uses this component.
 */
@component('Star')
export class Star extends Component {
  private stars: Sprite[] = [];

  override onLoad(): void {
    this.stars = Array.from({ length: STARS_PER_TIER }, () => {
      const star = new Node('star');
      star.parent = this.node;
      return star.addComponent(Sprite);
    });
  }

  /** @param showsNone - Whether a rating of 0 displays an empty star instead of nothing. */
  initStar(count: number, scale = 0.5, spacing = -2, showsNone = false, oneByOne = false): void {
    const tier = Math.ceil(count / STARS_PER_TIER);
    const visibleStars = count > 0 ? count - (tier - 1) * STARS_PER_TIER : Number(showsNone);
    this.node.opacity = visibleStars > 0 ? 255 : 0;
    this.stars.forEach((star, index) => {
      star.node.setActive(index < visibleStars).setAttribute({ scale });
      star.sizeMode = SizeMode.RAW;
      if (index >= visibleStars) return;
      void this.load(star, tier);
      star.node.opacity = 0;
      tween(star.node)
        .stopLast()
        .delay(oneByOne ? STAR_REVEAL_INTERVAL_SECONDS * index : 0)
        .set({ opacity: 255 })
        .start();
    });
    const layout = this.getComponent(Layout)!;
    layout.affectedByScale = true;
    layout.spacingX = spacing;
    layout.updateLayout();
  }

  private async load(star: Sprite, tier: number): Promise<void> {
    const frame = await this.loadStarImage(`${STAR_IMAGE_PATH_PREFIX}${tier}`).catch(() =>
      this.loadStarImage(TOP_TIER_STAR_IMAGE_PATH),
    );
    if (isValid(star.node)) star.spriteFrame = frame;
  }

  private loadStarImage(path: string): Promise<SpriteFrame> {
    return Manager.loader.loadSpriteAsync(path, this.node);
  }
}
