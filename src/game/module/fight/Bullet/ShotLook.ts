import { log, Node, Skeleton, type SkeletonData, Sprite, type SpriteFrame, tween } from '#engine';
import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { Manager } from '#game/manager/Manager';

type Spine = NonNullable<BulletEffectRow['spine']>;

/** Each heat makes the picture larger by this part, and the fire by more; what the shot touches stays as it is. */
const SWELL = 0.08;
const FLARE = 0.15;
/** The fire is so much larger than the picture. */
const AROUND = 1.25;
/** Seconds until it burns: by then it has left the hero, whom it would cover. */
const KINDLE = 0.16;

export type Flames = 'way' | 'spin';

/** The picture and the skeleton of a shot's node: its row's, or the prefab's own. Strong shots burn. */
export class ShotLook {
  private readonly sprite: Sprite | null;
  private readonly skeleton: Skeleton | null;
  private readonly picture: SpriteFrame | null;
  private readonly figure: SkeletonData | null;
  /** What it shows, or waits for. */
  private res: string | undefined;
  private path: string | undefined;
  /** Behind the picture; made for the first strong shot. */
  private fire: Sprite | null = null;
  /** Of the fire's picture. */
  private heat = 0;

  constructor(private readonly node: Node) {
    this.sprite = node.getComponentInChildren(Sprite);
    this.skeleton = node.getComponentInChildren(Skeleton);
    this.picture = this.sprite?.spriteFrame ?? null;
    this.figure = this.skeleton?.skeletonData ?? null;
  }

  /** `flames`: how it burns when it is hot; null: never. Rays have a light of their own. */
  show(row: BulletEffectRow | undefined, heat: number, flames: Flames | null): void {
    if (this.sprite) this.showPicture(this.sprite, row?.res);
    if (this.skeleton) this.showFigure(this.skeleton, row?.spine);
    this.stepAside(0);
    const art = this.sprite?.node;
    if (art && art !== this.node && flames) this.burn(art, row?.res ? heat : 0, flames);
  }

  /** Moves what is seen, not what it touches. */
  stepAside(x: number): void {
    const art = this.sprite?.node;
    if (!art || art === this.node) return;
    art.x = x;
    if (this.fire) this.fire.node.x = x;
  }

  private burn(art: Node, heat: number, flames: Flames): void {
    art.scale = 1 + SWELL * heat;
    this.fire?.node.setActive(heat > 0);
    if (heat === 0) return;
    if (!this.fire) {
      const node = new Node('fire');
      node.setPosition(art.x, art.y);
      this.node.insertChild(node, 0);
      this.fire = node.addComponent(Sprite);
    }
    this.spread(art);
    tween(this.fire.node)
      .stopLast()
      .set({ scale: 0 })
      .to(KINDLE, { scale: 1 + FLARE * heat })
      .start();
    if (heat === this.heat) return;
    this.heat = heat;
    Manager.loader.loadSpriteToSprit(`img/fx/might_${flames}${heat}`, this.fire, this.node);
  }

  private spread({ width, height }: Node): void {
    this.fire?.node.setContentSize(AROUND * width, AROUND * height);
  }

  private showPicture(sprite: Sprite, res: string | undefined): void {
    if (res === this.res) return;
    this.res = res;
    // Also while another one loads: the last shot's picture must not fly on.
    sprite.spriteFrame = this.picture;
    if (!res) return;
    this.load(Manager.loader.loadSpriteAsync(res, this.node), (frame) => {
      if (this.res !== res) return;
      sprite.spriteFrame = frame;
      this.spread(sprite.node);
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
      (error) => {
        log.warn(`${this.node.name}: no look`, error);
        // The next shot of this node asks again.
        this.res = this.path = undefined;
      },
    );
  }
}
