import { component, field, Label, Node, Vec2 } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { stretchGate } from '#game/module/smallModes/stretchGate';
import { GameUtil } from '#game/util/GameUtil';
import { LaneObstacle } from './LaneObstacle';

/** Arithmetic signs on gates, indexed by the first number of `dropRatio` in the gate's table row. */
const OPERATOR_SYMBOLS = ['', '+', '-', '×', '÷'];
/** Distance above the gate at which the multiplied bullets start. */
const SHOT_OFFSET_Y = 10;
/** Horizontal distance between two multiplied bullets. */
const SHOT_SPACING = 10;
/** Maximum distance of multiplied bullets beyond the left and right edges of the gate. */
const SHOT_MARGIN = 20;
/** Gates stop multiplying bullets while this many bullets are flying. */
const MAX_BULLETS = 450;

/** A gate that replaces each bullet of a starting skill with several bullets. */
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
  get shotMultiplier(): number {
    return this.lvCfg.dropRatio?.[1] ?? 0;
  }

  override init(): void {
    super.init();
    this.showBuffInfo();
  }

  showBuffInfo(): void {
    const [sign = 0] = this.lvCfg.dropRatio ?? [];
    this.lbNum.string = this.shotMultiplier ? OPERATOR_SYMBOLS[sign] + this.shotMultiplier : '';
  }

  /** Multiplies the bullet that hit the gate. The gate itself can't be damaged. */
  override behit(hurt: Hurt.Data): Hurt.Data {
    // A hit effect would cover the gate's text.
    hurt.hasBehitEffect = false;
    const { owner, bulletVo } = hurt;
    const skill = owner?.firstSkill;
    if (!bulletVo || !skill?.isStartSkill || bulletVo.bulletId !== skill.skillCfg.bulletId) return hurt;
    stretchGate(this.imgRect);
    const shots = this.game!.bulletList.size < MAX_BULLETS ? this.shotMultiplier : 1;
    const shootDir = bulletVo.shootDir.clone();
    const { x: middle, y, width } = this.node;
    const halfWidth = width / 2 + SHOT_MARGIN;
    for (const x of this.generateXCoordinates(
      shots,
      hurt.hitPos.x,
      SHOT_SPACING,
      middle - halfWidth,
      middle + halfWidth,
    )) {
      skill.fire({ pos: new Vec2(x, y + SHOT_OFFSET_Y), shootDir });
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
