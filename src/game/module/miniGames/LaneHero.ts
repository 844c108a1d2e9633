import { component, Size } from '#engine';
import { RoleId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Role } from '#game/module/fight/entity/Role';
import { setHeroRole } from '#game/module/fight/entity/setHeroRole';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { LevelWorld } from './LevelWorld';

/** Size of the collider as a fraction of the hero's image. */
const COLLIDER_TO_IMAGE_SIZE_RATIO = 0.7;

/** A hero who automatically shoots straight up, while the player moves him sideways. The level is lost when he dies. */
@component('LaneHero')
export class LaneHero extends Role {
  /** Updates the hero's skills every frame, because he shoots faster than the default interval allows. */
  protected override readonly _logicTime = 0;

  /** ID of the hero in levels that don't define one. */
  protected readonly defaultRoleId: number = RoleId.ChapterHero;

  override setRole(roleId = this.game?.miniGameCfg.roleId ?? this.defaultRoleId): void {
    setHeroRole(this, roleId);
  }

  override get game(): LevelWorld | null {
    return super.game as LevelWorld | null;
  }

  override get settingScale(): number {
    return 0.5;
  }

  override onNewSize(size: Size): void {
    super.onNewSize(size);
    this.fitColliderToArt(
      new Size(COLLIDER_TO_IMAGE_SIZE_RATIO * size.width, COLLIDER_TO_IMAGE_SIZE_RATIO * size.height),
    );
    // The bullets start above the hero's head.
    this.skillMgr?.launchPoint.set(this._haedPosition);
  }

  /** Called after a hit. Only the final hit makes the phone vibrate. */
  protected override onDamageTaken(hurt: Hurt.Data): void {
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
