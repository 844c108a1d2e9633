import { Component, component, field, isValid, Label, type Point, Size, Sprite, Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { MsgList } from './track/markerImages';
import type { TrackedTarget } from './track/Type';

const TARGET_SEARCH_INTERVAL_SECONDS = 1;
const TOP_BAR_HEIGHT = 200;
const BOTTOM_BAR_HEIGHT = 180;

/**
 * A marker at the edge of the screen. It points from the hero to the nearest target of its type and displays the
 * distance. The game doesn't use it yet.
 */
@component('TrackItem')
export class TrackItem extends Component {
  @field(Label) label!: Label;
  @field(Sprite) icon!: Sprite;
  @field(Sprite) bg!: Sprite;
  @field(Sprite) arrow!: Sprite;

  targetList: TrackedTarget[] = [];
  cutTarget: TrackedTarget | null = null;
  private _searchTime = 0;
  /** Maximum offset of the marker from the centre of the screen. */
  private winSize = new Size();
  /** If a target is farther away from the hero than this, it needs a marker. */
  private lockSize = new Size();
  private readonly direction = new Vec2();

  override onLoad(): void {
    const { width, height } = this.node.parent!;
    this.winSize = new Size(0.4 * width, 0.5 * height);
    this.lockSize = new Size(0.6 * width, 0.5 * height);
  }

  override update(dt: number): void {
    this._searchTime += dt;
    if (this._searchTime > TARGET_SEARCH_INTERVAL_SECONDS) this.searchTarget();
    this.onPointTo();
  }

  addTarget(target: TrackedTarget): void {
    this.targetList.push(target);
    this.searchTarget();
  }

  cleanTarget(target: TrackedTarget): void {
    this.targetList.delete(target);
  }

  searchTarget(): void {
    this._searchTime = 0;
    const hero = Game.mgr?.mainRole?.node;
    this.targetList = this.targetList.filter(({ node }) => isValid(node));
    this.node.setActive(isValid(hero) && this.targetList.length > 0);
    if (!this.node.active) return;
    for (const target of this.targetList) target.d = target.node.position.distance(hero!.position);
    this.targetList.sort((a, b) => a.d! - b.d!);
    this.showMarkerImages(this.targetList[0]);
  }

  /** Whether a position is close enough to the hero to be visible without a marker. */
  inCamera({ x, y }: Point): boolean {
    const { position } = Game.mgr!.mainRole!.node;
    const { width, height } = this.lockSize;
    return Math.abs(x - position.x) <= width && Math.abs(y - position.y) <= height;
  }

  /** Returns the value, limited to the given range. */
  getMinMax(min: number, value: number, max: number): number {
    return GameUtil.clampf(value, min, max);
  }

  private showMarkerImages(target: TrackedTarget): void {
    if (target === this.cutTarget) return;
    this.cutTarget = target;
    const markerImages = MsgList[target.trackType];
    for (const [sprite, path] of [
      [this.icon, target.icon],
      [this.bg, markerImages?.bg],
      [this.arrow, markerImages?.arrow],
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
    const direction = this.direction.set(target.position).subSelf(hero!.position);
    this.arrow.node.angle = GameUtil.GetAngle(Vec2.ZERO, direction) + 90;
    node.setPosition(
      this.getMinMax(-winSize.width, direction.x, winSize.width),
      this.getMinMax(BOTTOM_BAR_HEIGHT - winSize.height, direction.y, winSize.height - TOP_BAR_HEIGHT),
    );
    this.label.string = `${GameUtil.ToWord(direction.length())}m`;
  }
}
