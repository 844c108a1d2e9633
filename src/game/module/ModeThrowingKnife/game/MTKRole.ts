import { component, field, type GameTouchEvent, Label, type Vec2 } from '#engine';
import { RoleId } from '#game/config/ids';
import { DuelRole } from '#game/module/duels/DuelRole';
import { MAX_THROW_POWER, type Throw } from '#game/module/fight/Bullet/knifeFlight';
import { GameUtil } from '#game/util/GameUtil';
import { KnifeController } from './KnifeController';
import type { KnifeWorld } from './KnifeWorld';
import { RoundStatus } from './RoundStatus';

/** The player's fighter. The player draws back his arm like a slingshot. */
@component('MTKRole')
export class MTKRole extends DuelRole {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  roleId = RoleId.KnifeThrower;
  /** Has no effect. Only a hidden button of the HUD changes it. */
  bulletIndex = 0;
  @field(Label) lbl_dynamics!: Label;
  @field(Label) lbl_angle!: Label;
  knifeController = new KnifeController(this);

  override get game(): KnifeWorld | null {
    return super.game as KnifeWorld | null;
  }

  private get isMyTurn(): boolean {
    return !this.isDead && this.game?.bronMonsterMgr?.cutStaus === RoundStatus.MyRound;
  }

  override init(): void {
    super.init();
    this.bulletIndex = 0;
    this.knifeController = new KnifeController(this);
  }

  onTouchMove({ start, location }: Pick<GameTouchEvent, 'start' | 'location'>): void {
    if (this.isMyTurn) this.knifeController.aimData = this.previewThrow(start, location);
  }

  /**
   * Displays the aim for a pull from `start` to `end`. The knife flies in the opposite direction, and a longer pull
   * makes it fly farther.
   */
  previewThrow(start: Vec2, end: Vec2): Throw {
    const angle = (GameUtil.GetAngle(start, end) + 90) % 360;
    const aim = this.knifeController.previewThrow({ angle, power: start.distance(end) });
    this.lbl_angle.string = `${angle - 90}°`;
    this.lbl_dynamics.string = `${Math.round((100 * aim.power) / MAX_THROW_POWER)}%`;
    return aim;
  }

  /** Called when the player's turn begins. Displays the last aim again. */
  showLastAim(): void {
    const { knifeController } = this;
    if (knifeController.aimData) knifeController.previewThrow(knifeController.aimData);
  }

  /** Throws with the last aim, even if the aim is from an earlier turn. */
  onTouchEnd(): void {
    if (this.isMyTurn && this.knifeController.aimData) this.knifeController.fire();
  }

  /** Lets a defeated fighter land before he dies. */
  protected override onDamageTaken(): void {
    this.game?.knockBack(this, () => super.onDamageTaken());
  }

  override toDead(): void {
    if (this.isDead) return;
    super.toDead();
    const { x, y } = this.node;
    void this.game?.showEntityDieEffect(2, { x, y, scale: 1 });
    this.game?.lose('你被打倒了');
  }
}
