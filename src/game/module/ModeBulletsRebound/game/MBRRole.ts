import { component } from '#engine';
import { ListenID } from '#game/ListenID';
import { DuelRole } from '#game/module/duels/DuelRole';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { KnifeController } from './KnifeController';

/** The player's duellist. */
@component('MBRRole')
export class MBRRole extends DuelRole {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  roleId = 30200;
  knifeController!: KnifeController;

  override init(): void {
    super.init();
    this.knifeController = new KnifeController(this);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    this.curHp -= hurt.val;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.game?.showDamageDisplay(hurt, this.haedPosition);
    if (this.curHp <= 0) this.toDead();
    return hurt;
  }

  toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.setAnimation('die');
    quorinSdk.vibrate(0);
    this.game?.sendEvent('BatchFail');
    endFight(false);
  }
}
