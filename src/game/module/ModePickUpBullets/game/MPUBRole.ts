import { component, field, Label, type Size } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { RoleId, SkillId } from '#game/config/ids';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { MPUBGoodsBullet } from '../ammo/MPUBGoodsBullet';
import { MPUBWeapon } from '../level/MPUBWeapon';
import type { PickUpWorld } from './PickUpWorld';

const ATTRIBUTES = { hp: 100, atk: 1 };
const BAR_SCALE = 1.2;
const FLASH = 0.9;
const FADE = 0.1;

/** Catches what the machine lets through, and fires one shot for each piece. */
@component('MPUBRole')
export class MPUBRole extends OrganismBase {
  /** Shows his hit points. */
  @field(Label) bulletNumLabel!: Label;
  /** He catches from twice his size. */
  override colliderScaleSet = { w: 2, h: 2 };
  skillId = SkillId.Pistol;
  /** Caught pieces that he hasn't fired yet. */
  bulletNum = 0;
  twinkleNum = 0;
  /** He fires as fast as his weapon. */
  protected override readonly _logicTime = 0;
  private _myData: Readonly<RoleUnlockRow> | null = null;

  override get game(): PickUpWorld | null {
    return super.game as PickUpWorld | null;
  }

  get myData(): Readonly<RoleUnlockRow> | null {
    return this._myData;
  }

  /** Brings his look. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this._myData = row;
    if (row?.uiSpine && this.mySkeleton) void this.putOn(String(row.uiSpine));
  }

  private async putOn(spine: string): Promise<void> {
    if (!(await wearSkeleton(this.mySkeleton!, spine))) return;
    this.setAnimation('idle', true);
    this.onNewSize(this.roleNode!.size);
  }

  override init(): void {
    super.init();
    this.entityType = EntityType.Role;
    this.campType = CampType.One;
    this.skillMgr?.clearAll();
    this.bulletNum = 0;
  }

  setRole(): void {
    this.myData = Cfg.RoleUnlock.get(RoleId.Gunman) ?? null;
    this.property = new Property.Vo(this, ATTRIBUTES);
    this.updateProperty();
    this.skillId = SkillId.Pistol;
    this.addSkill(this.skillId, false);
    this.initHp();
    this.showHp();
    void this.game!.createLifeBar(this, { scale: BAR_SCALE });
    this.forwardDirection.setVal(1, 0);
  }

  override onNewSize(size: Size): void {
    this.fitTo(size);
    this._haedPosition.y /= this.colliderScaleSet.h;
    const { width, height } = this.node;
    const { scale } = this.node;
    this._bodyPosition.setVal(0, 0.2 * height * scale);
    this.skillMgr?.launchPoint.setVal(0.2 * width, 0.15 * height * scale);
  }

  // ── Pieces and weapons

  onCollisionEnter({ comp }: FCollider): void {
    if (comp instanceof MPUBGoodsBullet) {
      comp.removeEntityToUpdate();
      this.bulletNum++;
    } else if (comp instanceof MPUBWeapon) {
      comp.leave();
      this.changeWeapon(comp.skillId);
    }
  }

  /** What he has caught he fires with the new one. */
  changeWeapon(skillId: number): void {
    this.skillId = skillId;
    this.skillMgr!.clearAll();
    this.setAnimation(this.weaponMoves[0], true);
    this.addSkill(skillId, false);
    this.onNewSize(this.roleNode!.size);
  }

  /** How he holds and fires the level's weapon. */
  private get weaponMoves(): [hold: string, fire: string] {
    const [, hold = 'idle', fire = 'attack'] = this.game!.miniGameCfg.skillAnim ?? [];
    return [hold, fire];
  }

  protected override act(dt: number): void {
    super.act(dt);
    if (this.isActive && this.bulletNum > 0) this.firstSkill?.use();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.twinkleNum > 0) this.flash(Math.max(0, this.twinkleNum - FADE));
  }

  /** It has fired. */
  override onSkill({ cutVo }: BaseSkill): void {
    this.bulletNum--;
    const isLevels = this.skillId === Number(this.game!.miniGameCfg.skillAnim?.[0]);
    const [hold, fire] = isLevels ? this.weaponMoves : ['idle', 'attack'];
    if (isLevels && cutVo.dur > 0) {
      this.setAnimation(fire, true);
      this.delayByGame(() => this.setAnimation(hold, true), cutVo.dur);
    } else this.mySkeleton?.playQueue([fire, hold]);
  }

  // ── Hits

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!super.behit(hurt)) return undefined;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    Manager.audio.playAudio(SoundDefine.skill_hqhit);
    this.showHp();
    if (this.curHp <= 0) this.toDead();
    quorinSdk.vibrate(0);
    return hurt;
  }

  override treat(heal: Hurt.Data): void {
    super.treat(heal);
    this.showHp();
  }

  toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game!.showBlast(this.bodyPosition);
    this.game!.sendEvent('BatchFail');
    endFight(false);
  }

  override materialTwinkle(): void {
    this.flash(FLASH);
  }

  private flash(strength: number): void {
    this.twinkleNum = strength;
    this._mals?.setProperty('setwhite', strength);
  }

  private showHp(): void {
    this.bulletNumLabel.string = String(this.curHp);
  }
}
