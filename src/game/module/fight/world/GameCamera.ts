import { type Camera, tween as engineTween, type Point, Rect, Tween, Vec2 } from '#engine';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { BaseEntity } from '../entity/BaseEntity';
import { tween } from './tween';

type NumberRange = readonly [min: number, max: number];

/**
 * Fraction of the remaining distance that the camera moves per frame. The frame's duration in seconds is added to it,
 * so that the camera moves further in longer frames.
 */
const CAMERA_FOLLOW_RATIO_PER_FRAME = 0.06;
const MIN_ZOOM_CHANGE = 0.01;
const SHAKE_STEP_SECONDS = 0.03;
const SHAKE_OFFSETS = [
  [8, 2],
  [-3, -8],
  [2, 3],
] as const;

const clampToRange = (value: number, range: NumberRange | undefined): number =>
  range ? GameUtil.clampf(value, range[0], range[1]) : value;

/** Moves and zooms the fight's camera, which smoothly follows an entity or a point. */
export class GameCamera extends GameSeting.CompBase {
  /**
   * The point that the camera looks at. This is the position of the followed entity, or a point that the mode has set.
   */
  readonly lookPos = new Vec2();
  readonly targetPos = new Vec2();
  /**
   * Factor that converts lengths in the world to lengths on the screen. It changes immediately, while the visible zoom
   * changes gradually.
   */
  cutZoomRatio: number;
  moveLimtX: NumberRange | undefined;
  moveLimtY: NumberRange | undefined;
  /** Whether an animation is moving the camera. In the meantime, the camera doesn't follow its target. */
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
    this.centerCameraBox(this.position);
  }

  get position(): Vec2 {
    return this.camera.node.position;
  }

  /** Follows the entity from the next frame on. With null, the camera keeps looking at the same point. */
  setTargetNode(target: BaseEntity | null): void {
    this._targetNode = target;
  }

  /** Writes the visible part of the scene to `out`. */
  copyVisibleAreaTo(out: Rect): void {
    const { tx, ty } = this.camera.node.worldMatrix;
    out.width = this.cameraBox.width / this.cutZoomRatio;
    out.height = this.cameraBox.height / this.cutZoomRatio;
    out.x = tx - out.width / 2;
    out.y = ty - out.height / 2;
  }

  /** Moves the camera one step towards `lookPos`. */
  lateUpdate(): void {
    if (this.isAmState) return;
    const { lookPos, targetPos, position } = this;
    if (this._targetNode) lookPos.set(this._targetNode.position);
    targetPos.set(position).lerpSelf(lookPos, Math.min(Time.deltaTime + CAMERA_FOLLOW_RATIO_PER_FRAME, 1));
    targetPos.setVal(clampToRange(targetPos.x, this.moveLimtX), clampToRange(targetPos.y, this.moveLimtY));
    position.set(targetPos);
    this.centerCameraBox(targetPos);
  }

  setZoomRatio(zoom: number, seconds = 0.3): void {
    if (Math.abs(zoom - this.cutZoomRatio) < MIN_ZOOM_CHANGE) return;
    engineTween(this.camera).stopLast().to(seconds, { zoomRatio: zoom }).start();
    this.cutZoomRatio = zoom;
  }

  setPosition(position: Point): void {
    this.position.set(position);
  }

  /** Limits the camera's movement on each axis. An axis without a range is unlimited. */
  setMoveLimt(x?: NumberRange, y?: NumberRange): void {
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

  /** Shakes the camera. In the meantime, the camera doesn't follow its target. The shake pauses with the fight. */
  startShake(strength = 1, times = 1): void {
    const box = this.camera.node.parent!;
    this.isAmState = true;
    Tween.stopTweensOf(box);
    const shake = tween(box);
    for (const [x, y] of SHAKE_OFFSETS) {
      shake.to(SHAKE_STEP_SECONDS, { position: new Vec2(x * strength, y * strength) });
    }
    tween(box)
      .repeat(times, shake)
      .to(SHAKE_STEP_SECONDS, { position: Vec2.ZERO })
      .call(() => {
        this.isAmState = false;
      })
      .start();
  }

  private centerCameraBox({ x, y }: Point): void {
    const { cameraBox } = this;
    cameraBox.x = x - cameraBox.width / 2;
    cameraBox.y = y - cameraBox.height / 2;
  }
}
