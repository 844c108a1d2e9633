import { type Camera, tween as engineTween, type Point, Rect, Tween, Vec2 } from '#engine';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { BaseEntity } from '../entity/BaseEntity';
import { tween } from './tween';

type Range = readonly [least: number, most: number];

/** The share of the way that is made in each frame, beside the frame's own length. */
const EASE = 0.06;
const ZOOM_STEP = 0.01;
const SHAKE_SECONDS = 0.03;
const SHAKE_WAY = [
  [8, 2],
  [-3, -8],
  [2, 3],
] as const;

const clamp = (value: number, range: Range | undefined): number =>
  range ? GameUtil.clampf(value, range[0], range[1]) : value;

/** Moves and zooms the engine's camera of the fight: it eases after an entity or a point. */
export class GameCamera extends GameSeting.CompBase {
  /** The point that it looks at: the followed entity's, or whatever a mode sets. */
  readonly lookPos = new Vec2();
  readonly targetPos = new Vec2();
  /** World lengths times this are screen lengths. It says the new zoom while the picture still tweens there. */
  cutZoomRatio: number;
  moveLimtX: Range | undefined;
  moveLimtY: Range | undefined;
  /** Somebody else moves the camera: it doesn't follow. */
  isAmState = false;
  readonly cameraBox: Rect;
  private readonly tempBox = new Rect();

  constructor(
    readonly camera: Camera,
    private _targetNode: BaseEntity | null = null,
  ) {
    super();
    this.cutZoomRatio = camera.zoomRatio;
    const { width, height } = Manager.vo.designSize;
    this.cameraBox = new Rect(0, 0, width, height);
    this.centreBox(this.position);
  }

  get position(): Vec2 {
    return this.camera.node.position;
  }

  /** Follows the entity from the next frame on; null = stays where it looks. */
  setTargetNode(target: BaseEntity | null): void {
    this._targetNode = target;
  }

  /** Writes down which part of the scene it shows. */
  readField(out: Rect): void {
    const { tx, ty } = this.camera.node.worldMatrix;
    out.width = this.cameraBox.width / this.cutZoomRatio;
    out.height = this.cameraBox.height / this.cutZoomRatio;
    out.x = tx - out.width / 2;
    out.y = ty - out.height / 2;
  }

  /** One step toward the point that it looks at. */
  lateUpdate(): void {
    if (this.isAmState) return;
    const { lookPos, targetPos, position } = this;
    if (this._targetNode) lookPos.set(this._targetNode.position);
    targetPos.set(position).lerpSelf(lookPos, Math.min(Time.deltaTime + EASE, 1));
    targetPos.setVal(clamp(targetPos.x, this.moveLimtX), clamp(targetPos.y, this.moveLimtY));
    position.set(targetPos);
    this.centreBox(targetPos);
  }

  setZoomRatio(zoom: number, seconds = 0.3): void {
    if (Math.abs(zoom - this.cutZoomRatio) < ZOOM_STEP) return;
    engineTween(this.camera).stopLast().to(seconds, { zoomRatio: zoom }).start();
    this.cutZoomRatio = zoom;
  }

  setPosition(place: Point): void {
    this.position.set(place);
  }

  /** A range that is left out sets no limit. */
  setMoveLimt(x?: Range, y?: Range): void {
    this.moveLimtX = x;
    this.moveLimtY = y;
  }

  isInCamera(x1: number, y1: number, x2: number, y2: number): boolean {
    const { tempBox } = this;
    tempBox.x = Math.min(x1, x2);
    tempBox.y = Math.min(y1, y2);
    tempBox.width = Math.abs(x2 - x1);
    tempBox.height = Math.abs(y2 - y1);
    return this.cameraBox.intersects(tempBox);
  }

  /** Stands still otherwise until the shake has ended; it pauses with the fight. */
  startShake(strength = 1, times = 1): void {
    const box = this.camera.node.parent!;
    this.isAmState = true;
    Tween.stopAllByTarget(box);
    const shake = tween(box);
    for (const [x, y] of SHAKE_WAY) {
      shake.to(SHAKE_SECONDS, { position: new Vec2(x * strength, y * strength) });
    }
    tween(box)
      .repeat(times, shake)
      .to(SHAKE_SECONDS, { position: Vec2.ZERO })
      .call(() => {
        this.isAmState = false;
      })
      .start();
  }

  private centreBox({ x, y }: Point): void {
    const { cameraBox } = this;
    cameraBox.x = x - cameraBox.width / 2;
    cameraBox.y = y - cameraBox.height / 2;
  }
}
