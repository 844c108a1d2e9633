import { component, field, Label, Node, Vec2 } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { jolt } from '#game/module/smallModes/jolt';
import { GameUtil } from '#game/util/GameUtil';
import { LaneProp } from './LaneProp';

/** By the sign of its row. */
const SIGNS = ['', '+', '-', '×', '÷'];
/** Its shots begin so far above it, side by side, and little wider than it is. */
const RISE = 10;
const GAP = 10;
const MARGIN = 20;
/** With more shots in the air it lets them pass alone. */
const MOST_SHOTS = 450;

/** A gate: each of a shooter's own shots that hits it goes on as so many. */
@component('ModeGuardingFlap')
export class ModeGuardingFlap extends LaneProp {
  @field(Label) lbNum!: Label;
  @field(Node) imgRect!: Node;
  protected override readonly rest = 340;

  override get settingScale(): number {
    return 1;
  }

  get bBarrel(): boolean {
    return false;
  }

  /** Its art is the prefab's own. */
  override setAmClip(): void {}

  /** Shots that come of one. */
  get shots(): number {
    return this.lvCfg.dropRatio?.[1] ?? 0;
  }

  override init(): void {
    super.init();
    this.showBuffInfo();
  }

  showBuffInfo(): void {
    const [sign = 0] = this.lvCfg.dropRatio ?? [];
    this.lbNum.string = this.shots ? SIGNS[sign] + this.shots : '';
  }

  /** Nothing breaks it. */
  override behit(hurt: Hurt.Data): Hurt.Data {
    // Sparks would hide what it says.
    hurt.hasBehitEffect = false;
    const { owner, bulletVo } = hurt;
    const skill = owner?.firstSkill;
    if (!bulletVo || !skill?.isStartSkill || bulletVo.bulletId !== skill.skillCfg.bulletId) return hurt;
    jolt(this.imgRect);
    const shots = this.game!.bulletList.size < MOST_SHOTS ? this.shots : 1;
    const shootDir = bulletVo.shootDir.clone();
    const { x: middle, y, width } = this.node;
    const reach = width / 2 + MARGIN;
    for (const x of this.generateXCoordinates(shots, hurt.hitPos.x, GAP, middle - reach, middle + reach)) {
      skill.fire({ pos: new Vec2(x, y + RISE), shootDir });
    }
    return hurt;
  }

  /** Side by side around the middle, but within the limits. */
  generateXCoordinates(count: number, middle: number, gap: number, min: number, max: number): number[] {
    return Array.from({ length: count }, (_, i) =>
      GameUtil.clampf(middle + (i - Math.floor(count / 2)) * gap, min, max),
    );
  }
}
