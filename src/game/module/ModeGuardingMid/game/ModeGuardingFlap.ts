import { component, field, Label, Node, Vec2 } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { stretchGate } from '#game/module/smallModes/stretchGate';
import { GameUtil } from '#game/util/GameUtil';
import { LaneObstacle } from './LaneObstacle';

/** Arithmetic sign on a gate, indexed by the first number of the row's `dropRatio`. */
const OPERATOR_SYMBOLS = ['', '+', '-', '×', '÷'];
/**
 * Multiplied shots start this far above the gate, `SHOT_SPACING` apart from each other, and at most `SHOT_MARGIN`
 * beyond the gate's edges.
 */
const SHOT_OFFSET_Y = 10;
const SHOT_SPACING = 10;
const SHOT_MARGIN = 20;
/** With this many bullets in the air, gates don't multiply shots any more. */
const MAX_BULLETS = 450;

/** A gate that multiplies shots: each shot of a starting skill that hits it continues as several. */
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

  /** Does nothing, because the prefab contains the art. */
  override setAmClip(): void {}

  /** Number of shots into which the gate turns a single shot. */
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

  /** Multiplies the shot. The gate itself can't be damaged. */
  override behit(hurt: Hurt.Data): Hurt.Data {
    // The effect of a hit would cover the gate's text.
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

  /** Returns positions side by side around `middle`, but within the limits. */
  generateXCoordinates(count: number, middle: number, gap: number, min: number, max: number): number[] {
    return Array.from({ length: count }, (_, i) =>
      GameUtil.clampf(middle + (i - Math.floor(count / 2)) * gap, min, max),
    );
  }
}
