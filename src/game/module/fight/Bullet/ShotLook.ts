import { log, type Node, Skeleton, type SkeletonData, Sprite, type SpriteFrame } from '#engine';
import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { Manager } from '#game/manager/Manager';

type Spine = NonNullable<BulletEffectRow['spine']>;

/** The picture and the skeleton of a shot's node: its row's, or the prefab's own. */
export class ShotLook {
  private readonly sprite: Sprite | null;
  private readonly skeleton: Skeleton | null;
  private readonly picture: SpriteFrame | null;
  private readonly figure: SkeletonData | null;
  /** What it shows, or waits for. */
  private res: string | undefined;
  private path: string | undefined;

  constructor(private readonly node: Node) {
    this.sprite = node.getComponentInChildren(Sprite);
    this.skeleton = node.getComponentInChildren(Skeleton);
    this.picture = this.sprite?.spriteFrame ?? null;
    this.figure = this.skeleton?.skeletonData ?? null;
  }

  show(row: BulletEffectRow | undefined): void {
    if (this.sprite) this.showPicture(this.sprite, row?.res);
    if (this.skeleton) this.showFigure(this.skeleton, row?.spine);
  }

  private showPicture(sprite: Sprite, res: string | undefined): void {
    if (res === this.res) return;
    this.res = res;
    // Also while another one loads: the last shot's picture must not fly on.
    sprite.spriteFrame = this.picture;
    if (!res) return;
    this.load(Manager.loader.loadSpriteAsync(res, this.node), (frame) => {
      if (this.res === res) sprite.spriteFrame = frame;
    });
  }

  private showFigure(skeleton: Skeleton, spine: Spine | undefined): void {
    const path = spine?.[0];
    if (path !== this.path || !path) skeleton.reset(this.figure);
    this.path = path;
    if (!spine || !path) return;
    this.load(Manager.loader.loadSpine(path, this.node), (data) => {
      if (this.path !== path) return;
      skeleton.skeletonData = data;
      skeleton.setAnimation(0, spine[1] || 'animation', spine[2] === '1');
    });
  }

  private load<T>(loading: Promise<T>, use: (asset: T) => void): void {
    loading.then(
      (asset) => this.node.isValid && use(asset),
      (error) => log.warn(`${this.node.name}: no look`, error),
    );
  }
}
