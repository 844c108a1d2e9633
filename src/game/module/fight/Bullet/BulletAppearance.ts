import { log, Node, Skeleton, type SkeletonData, Sprite, type SpriteFrame, tween } from '#engine';
import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { Manager } from '#game/manager/Manager';

type SpineColumn = NonNullable<BulletEffectRow['spine']>;

/**
 * Amount by which the image's scale increases with each flame level, which shows how strong the bullet is. The collider
 * keeps its size.
 */
const BULLET_GROWTH_PER_FLAME_LEVEL = 0.08;
const FLAME_SCALE_PER_LEVEL = 0.15;
const FLAME_TO_IMAGE_SIZE_RATIO = 1.25;
/**
 * Seconds until the flames reach their full size. By then the bullet has moved away from the hero, so that the flames
 * don't cover the hero.
 */
const FLAME_GROW_SECONDS = 0.16;

export type FlameStyle = 'way' | 'spin';

/**
 * Displays a bullet's image or skeleton, which comes from the table row or the prefab. Strong bullets also have flames.
 */
export class BulletAppearance {
  private readonly sprite: Sprite | null;
  private readonly skeleton: Skeleton | null;
  private readonly defaultSpriteFrame: SpriteFrame | null;
  private readonly defaultSkeletonData: SkeletonData | null;
  /** Path of the image that is displayed or loading. */
  private imagePath: string | undefined;
  /** Path of the skeleton that is displayed or loading. */
  private skeletonPath: string | undefined;
  /** Displays the flames behind the image. It is created for the first strong bullet that uses this node. */
  private flameSprite: Sprite | null = null;
  /** Level of the flame image that was last loaded. */
  private displayedFlameLevel = 0;

  constructor(private readonly node: Node) {
    this.sprite = node.getComponentInChildren(Sprite);
    this.skeleton = node.getComponentInChildren(Skeleton);
    this.defaultSpriteFrame = this.sprite?.spriteFrame ?? null;
    this.defaultSkeletonData = this.skeleton?.skeletonData ?? null;
  }

  /**
   * Displays the image or skeleton from the table row. `flameStyle` defines the flames of a strong bullet, and null
   * means no flames. Bullets without an image in the table, such as rays, have no flames because they already glow.
   */
  show(row: BulletEffectRow | undefined, flameLevel: number, flameStyle: FlameStyle | null): void {
    if (this.sprite) this.showImage(this.sprite, row?.res);
    if (this.skeleton) this.showSkeleton(this.skeleton, row?.spine);
    this.setImageOffsetX(0);
    const imageNode = this.sprite?.node;
    if (imageNode && imageNode !== this.node && flameStyle)
      this.updateFlames(imageNode, row?.res ? flameLevel : 0, flameStyle);
  }

  /** Moves the image sideways without moving the collider. */
  setImageOffsetX(x: number): void {
    const imageNode = this.sprite?.node;
    if (!imageNode || imageNode === this.node) return;
    imageNode.x = x;
    if (this.flameSprite) this.flameSprite.node.x = x;
  }

  private updateFlames(imageNode: Node, flameLevel: number, flameStyle: FlameStyle): void {
    imageNode.scale = 1 + BULLET_GROWTH_PER_FLAME_LEVEL * flameLevel;
    this.flameSprite?.node.setActive(flameLevel > 0);
    if (flameLevel === 0) return;
    if (!this.flameSprite) {
      const node = new Node('fire');
      node.setPosition(imageNode.x, imageNode.y);
      this.node.insertChild(node, 0);
      this.flameSprite = node.addComponent(Sprite);
    }
    this.resizeFlames(imageNode);
    tween(this.flameSprite.node)
      .stopLast()
      .set({ scale: 0 })
      .to(FLAME_GROW_SECONDS, { scale: 1 + FLAME_SCALE_PER_LEVEL * flameLevel })
      .start();
    if (flameLevel === this.displayedFlameLevel) return;
    this.displayedFlameLevel = flameLevel;
    Manager.loader.loadSpriteToSprit(`img/fx/might_${flameStyle}${flameLevel}`, this.flameSprite, this.node);
  }

  private resizeFlames({ width, height }: Node): void {
    this.flameSprite?.node.setContentSize(
      FLAME_TO_IMAGE_SIZE_RATIO * width,
      FLAME_TO_IMAGE_SIZE_RATIO * height,
    );
  }

  private showImage(sprite: Sprite, imagePath: string | undefined): void {
    if (imagePath === this.imagePath) return;
    this.imagePath = imagePath;
    // Reset the image, because the previous bullet's image would otherwise stay visible while the new one loads.
    sprite.spriteFrame = this.defaultSpriteFrame;
    if (!imagePath) return;
    this.load(Manager.loader.loadSpriteAsync(imagePath, this.node), (frame) => {
      if (this.imagePath !== imagePath) return;
      sprite.spriteFrame = frame;
      this.resizeFlames(sprite.node);
    });
  }

  private showSkeleton(skeleton: Skeleton, spine: SpineColumn | undefined): void {
    const path = spine?.[0];
    if (path !== this.skeletonPath || !path) skeleton.reset(this.defaultSkeletonData);
    this.skeletonPath = path;
    if (!spine || !path) return;
    this.load(Manager.loader.loadSpine(path, this.node), (data) => {
      if (this.skeletonPath !== path) return;
      skeleton.skeletonData = data;
      skeleton.setAnimation(0, spine[1] || 'animation', spine[2] === '1');
    });
  }

  private load<T>(loading: Promise<T>, onLoaded: (asset: T) => void): void {
    loading.then(
      (asset) => this.node.isValid && onLoaded(asset),
      (error) => {
        log.warn(`${this.node.name}: the image or skeleton could not be loaded`, error);
        // Clear the paths, so that the next bullet that uses this node loads the assets again.
        this.imagePath = this.skeletonPath = undefined;
      },
    );
  }
}
