import { component, field, Label, Node, Vec2 } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { bounceGate } from '#game/module/miniGames/bounceGate';
import { GameUtil } from '#game/util/GameUtil';
import { LaneObstacle } from './LaneObstacle';

/** Arithmetic signs on gates, indexed by the first number of `dropRatio` in the gate's table row. */
const OPERATOR_SYMBOLS = ['', '+', '-', '×', '÷'];
/** The new bullets appear this far above the gate. */
const BULLET_START_OFFSET_Y = 10;
/** Horizontal distance between two new bullets. */
const BULLET_SPACING_X = 10;
/** Maximum distance of the new bullets beyond the left and right edges of the gate. */
const MAX_BULLET_DISTANCE_FROM_GATE = 20;
/** Gates stop multiplying bullets while this many bullets are flying. */
const MAX_FLYING_BULLETS = 450;

/** A gate that replaces each bullet with several bullets. It only affects bullets of the hero's starting skill. */
@component('ModeGuardingFlap')
export class ModeGuardingFlap extends LaneObstacle {
  @field(Label) lbNum!: Label;
  @field(Node) imgRect!: Node;
  protected override readonly stopHeightAboveHero = 340;

  override get settingScale(): number {
    return 1;
  }

  get bBarrel(): boolean {
    return false;
  }

  /** Does nothing, because the prefab already contains the gate's images. */
  override setAmClip(): void {}

  /** Number of bullets that replace a single bullet. */
  get bulletMultiplier(): number {
    return this.lvCfg.dropRatio?.[1] ?? 0;
  }

  override init(): void {
    super.init();
    this.showBuffInfo();
  }

  showBuffInfo(): void {
    const [sign = 0] = this.lvCfg.dropRatio ?? [];
    this.lbNum.string = this.bulletMultiplier ? OPERATOR_SYMBOLS[sign] + this.bulletMultiplier : '';
  }

  /** Multiplies the bullet that hit the gate. The gate itself can't be damaged. */
  override behit(hurt: Hurt.Data): Hurt.Data {
    // A hit effect would cover the gate's text.
    hurt.hasBehitEffect = false;
    const { owner, bulletVo } = hurt;
    const skill = owner?.firstSkill;
    if (!bulletVo || !skill?.isStartSkill || bulletVo.bulletId !== skill.skillCfg.bulletId) return hurt;
    bounceGate(this.imgRect);
    const bulletCount = this.game!.bulletList.size < MAX_FLYING_BULLETS ? this.bulletMultiplier : 1;
    const shootDir = bulletVo.shootDir.clone();
    const { x: middle, y, width } = this.node;
    const halfWidth = width / 2 + MAX_BULLET_DISTANCE_FROM_GATE;
    for (const x of this.generateXCoordinates(
      bulletCount,
      hurt.hitPos.x,
      BULLET_SPACING_X,
      middle - halfWidth,
      middle + halfWidth,
    )) {
      skill.fire({ pos: new Vec2(x, y + BULLET_START_OFFSET_Y), shootDir });
    }
    return hurt;
  }

  /**
   * Returns `count` x coordinates around `middle` with a distance of `gap`, clamped to the range from `min` to `max`.
   */
  generateXCoordinates(count: number, middle: number, gap: number, min: number, max: number): number[] {
    return Array.from({ length: count }, (_, i) =>
      GameUtil.clampf(middle + (i - Math.floor(count / 2)) * gap, min, max),
    );
  }
}
