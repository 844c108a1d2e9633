import { Component, component, field, isValid, Label, type Point, Size, Sprite, Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { TrackManger } from './TrackManger';

const SEARCH_SECONDS = 1;
/** What the bars at the screen's ends need. */
const TOP = 200;
const BOTTOM = 180;

/** A marker at the screen's edge: points from the hero to the nearest thing of its kind and says how far it is. */
@component('TrackItem')
export class TrackItem extends Component {
  @field(Label) label!: Label;
  @field(Sprite) icon!: Sprite;
  @field(Sprite) bg!: Sprite;
  @field(Sprite) arrow!: Sprite;

  targetList: TrackManger.Tracked[] = [];
  cutTarget: TrackManger.Tracked | null = null;
  private _searchTime = 0;
  /** How far the marker leaves the middle, and how far off a thing needs one. */
  private winSize = new Size();
  private lockSize = new Size();
  private readonly way = new Vec2();

  override onLoad(): void {
    const { width, height } = this.node.parent!;
    this.winSize = new Size(0.4 * width, 0.5 * height);
    this.lockSize = new Size(0.6 * width, 0.5 * height);
  }

  override update(dt: number): void {
    this._searchTime += dt;
    if (this._searchTime > SEARCH_SECONDS) this.searchTarget();
    this.onPointTo();
  }

  addTarget(wish: TrackManger.Tracked): void {
    this.targetList.push(wish);
    this.searchTarget();
  }

  cleanTarget(wish: TrackManger.Tracked): void {
    this.targetList.delete(wish);
  }

  searchTarget(): void {
    this._searchTime = 0;
    const hero = Game.mgr?.mainRole?.node;
    this.targetList = this.targetList.filter(({ node }) => isValid(node));
    this.node.setActive(isValid(hero) && this.targetList.length > 0);
    if (!this.node.active) return;
    for (const wish of this.targetList) wish.d = wish.node.position.distance(hero!.position);
    this.targetList.sort((a, b) => a.d! - b.d!);
    this.point(this.targetList[0]);
  }

  /** Near enough to be seen without a marker. */
  inCamera({ x, y }: Point): boolean {
    const { position } = Game.mgr!.mainRole!.node;
    const { width, height } = this.lockSize;
    return Math.abs(x - position.x) <= width && Math.abs(y - position.y) <= height;
  }

  /** The value, kept between the two ends. */
  getMinMax(min: number, value: number, max: number): number {
    return GameUtil.clampf(value, min, max);
  }

  private point(wish: TrackManger.Tracked): void {
    if (wish === this.cutTarget) return;
    this.cutTarget = wish;
    const look = TrackManger.MsgList[wish.trackType];
    for (const [sprite, path] of [
      [this.icon, wish.icon],
      [this.bg, look?.bg],
      [this.arrow, look?.arrow],
    ] as const) {
      if (path) void Manager.loader.loadSpriteToSprit(path, sprite, this.node);
    }
  }

  private onPointTo(): void {
    const { cutTarget, node, winSize } = this;
    const hero = Game.mgr?.mainRole?.node;
    if (!cutTarget || !isValid(hero)) return;
    const target = cutTarget.node;
    if (!isValid(target) || !target.parent) {
      this.cleanTarget(cutTarget);
      return;
    }
    node.opacity = this.inCamera(target.position) ? 0 : 255;
    if (node.opacity === 0) return;
    const way = this.way.set(target.position).subSelf(hero!.position);
    this.arrow.node.angle = GameUtil.GetAngle(Vec2.ZERO, way) + 90;
    node.setPosition(
      this.getMinMax(-winSize.width, way.x, winSize.width),
      this.getMinMax(BOTTOM - winSize.height, way.y, winSize.height - TOP),
    );
    this.label.string = `${GameUtil.ToWord(way.length())}m`;
  }
}
