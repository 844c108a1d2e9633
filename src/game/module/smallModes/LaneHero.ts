import { component, Size } from '#engine';
import { RoleId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Role } from '#game/module/fight/entity/Role';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { LevelWorld } from './LevelWorld';
import { takeRole } from './takeRole';

/** Of his picture: what can be hit. */
const BODY = 0.7;

/** Fires up the field by himself, while the player moves him sideways; with him the level is lost. */
@component('LaneHero')
export class LaneHero extends Role {
  /** His shots come faster than others act. */
  protected override readonly _logicTime = 0;

  /** Who he is where the level names nobody. */
  protected readonly usual: number = RoleId.ChapterHero;

  override setRole(roleId = this.game?.miniGameCfg.roleId ?? this.usual): void {
    takeRole(this, roleId);
  }

  override get game(): LevelWorld | null {
    return super.game as LevelWorld | null;
  }

  override get settingScale(): number {
    return 0.5;
  }

  override onNewSize(size: Size): void {
    super.onNewSize(size);
    this.fitTo(new Size(BODY * size.width, BODY * size.height));
    // He fires from above his head.
    this.skillMgr?.launchPoint.set(this._haedPosition);
  }

  /** Only his last hit shakes the phone. */
  protected override bearHit(hurt: Hurt.Data): void {
    this.game?.showDamageDisplay(hurt, this.haedPosition);
    Manager.audio.playAudio(SoundDefine.skill_hqhit);
    if (this.curHp > 0) return;
    this.toDead();
    quorinSdk.vibrate(0);
  }

  override toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game?.sendEvent('BatchFail');
    endFight(false);
  }
}
