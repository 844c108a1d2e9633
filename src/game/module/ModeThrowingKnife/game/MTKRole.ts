import { component, field, Label, type TouchEvent, type Vec2 } from '#engine';
import { ListenID } from '#game/ListenID';
import { DuelRole } from '#game/module/duels/DuelRole';
import { FULL_POWER, type Throw } from '#game/module/fight/Bullet/arrowFlight';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GameUtil } from '#game/util/GameUtil';
import { KnifeController } from './KnifeController';
import type { KnifeWorld } from './KnifeWorld';
import { RoundStatus } from './RoundStatus';

/** The player's thrower, whom he draws like a sling. */
@component('MTKRole')
export class MTKRole extends DuelRole {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  roleId = 30000;
  /** The knife that the HUD shows. */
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

  onTouchMove({ start, location }: Pick<TouchEvent, 'start' | 'location'>): void {
    if (this.isMyTurn) this.knifeController.aimData = this.showPull(start, location);
  }

  /** The knife will fly the other way, and the farther the longer the pull is. */
  showPull(start: Vec2, end: Vec2): Throw {
    const angle = (GameUtil.GetAngle(start, end) + 90) % 360;
    const aim = this.knifeController.showAim({ angle, power: start.distance(end) });
    this.lbl_angle.string = `${angle - 90}°`;
    this.lbl_dynamics.string = `${Math.round((100 * aim.power) / FULL_POWER)}%`;
    return aim;
  }

  /** His turn has come: he still holds the knife as he threw the last one. */
  recallAim(): void {
    const { knifeController } = this;
    if (knifeController.aimData) knifeController.showAim(knifeController.aimData);
  }

  /** He throws as he aimed last, be it in an earlier turn. */
  onTouchEnd(): void {
    if (this.isMyTurn && this.knifeController.aimData) this.knifeController.fire();
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    this.curHp -= hurt.val;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.game?.showDamageDisplay(hurt, this.haedPosition);
    quorinSdk.vibrate(0);
    this.game?.throwBack(this, () => {
      if (this.curHp <= 0) this.toDead();
    });
    return hurt;
  }

  toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.setAnimation('die');
    this.game?.sendEvent('BatchFail');
    endFight(false);
  }
}
