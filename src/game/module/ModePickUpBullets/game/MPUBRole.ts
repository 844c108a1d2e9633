import { component, field, Label, type Size } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { RoleId, SkillId } from '#game/config/ids';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { MPUBGoodsBullet } from '../ammo/MPUBGoodsBullet';
import { MPUBWeapon } from '../level/MPUBWeapon';
import type { PickUpBulletsWorld } from './PickUpBulletsWorld';

const HERO_BASE_ATTRIBUTES = { hp: 100, atk: 1 };
const LIFE_BAR_SCALE = 1.2;
const HIT_FLASH_STRENGTH = 0.9;
const HIT_FLASH_FADE_PER_FRAME = 0.1;

/** The hero, who catches the bullets that come out of the machine and fires them. */
@component('MPUBRole')
export class MPUBRole extends OrganismBase {
  /** Displays the hero's hit points, despite the name. */
  @field(Label) bulletNumLabel!: Label;
  /** The collider is twice as large as the hero, so that he catches more bullets. */
  override colliderScaleSet = { w: 2, h: 2 };
  skillId = SkillId.Pistol;
  /** Number of caught bullets that the hero hasn't fired yet. */
  bulletNum = 0;
  twinkleNum = 0;
  /** Updates the hero in every frame, so that only his weapon limits how fast he fires. */
  protected override readonly _logicTime = 0;
  private heroConfig: Readonly<RoleUnlockRow> | null = null;

  override get game(): PickUpBulletsWorld | null {
    return super.game as PickUpBulletsWorld | null;
  }

  get myData(): Readonly<RoleUnlockRow> | null {
    return this.heroConfig;
  }

  /** Sets the hero's table row, and loads the skeleton that it defines. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this.heroConfig = row;
    if (row?.uiSpine && this.mySkeleton) void this.loadSkeleton(String(row.uiSpine));
  }

  private async loadSkeleton(spine: string): Promise<void> {
    if (!(await loadSkeletonData(this.mySkeleton!, spine))) return;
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
    this.property = new Property.Vo(this, HERO_BASE_ATTRIBUTES);
    this.updateProperty();
    this.skillId = SkillId.Pistol;
    this.addSkill(this.skillId, false);
    this.initHp();
    this.updateHpLabel();
    void this.game!.createLifeBar(this, { scale: LIFE_BAR_SCALE });
    this.forwardDirection.setVal(1, 0);
  }

  override onNewSize(size: Size): void {
    this.fitColliderToArt(size);
    this._haedPosition.y /= this.colliderScaleSet.h;
    const { width, height, scale } = this.node;
    this._bodyPosition.setVal(0, 0.2 * height * scale);
    this.skillMgr?.launchPoint.setVal(0.2 * width, 0.15 * height * scale);
  }

  onCollisionEnter({ comp }: FCollider): void {
    if (comp instanceof MPUBGoodsBullet) {
      comp.removeEntityToUpdate();
      this.bulletNum++;
    } else if (comp instanceof MPUBWeapon) {
      comp.removeFromGame();
      this.changeWeapon(comp.skillId);
    }
  }

  /** Changes the hero's weapon. He also uses the new weapon for the bullets that he has already caught. */
  changeWeapon(skillId: number): void {
    this.skillId = skillId;
    this.skillMgr!.clearAll();
    this.setAnimation(this.weaponAnimationNames[0], true);
    this.addSkill(skillId, false);
    this.onNewSize(this.roleNode!.size);
  }

  /** The animations for holding and firing the level's weapon. */
  private get weaponAnimationNames(): [hold: string, fire: string] {
    const [, hold = 'idle', fire = 'attack'] = this.game!.miniGameCfg.skillAnim ?? [];
    return [hold, fire];
  }

  protected override updateBuffsAndSkills(dt: number): void {
    super.updateBuffsAndSkills(dt);
    if (this.isActive && this.bulletNum > 0) this.firstSkill?.use();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.twinkleNum > 0) this.setFlashStrength(Math.max(0, this.twinkleNum - HIT_FLASH_FADE_PER_FRAME));
  }

  /** Called when the hero has fired. */
  override onSkill({ cutVo }: BaseSkill): void {
    this.bulletNum--;
    const isLevelWeapon = this.skillId === Number(this.game!.miniGameCfg.skillAnim?.[0]);
    const [hold, fire] = isLevelWeapon ? this.weaponAnimationNames : ['idle', 'attack'];
    if (isLevelWeapon && cutVo.dur > 0) {
      this.setAnimation(fire, true);
      this.delayByGame(() => this.setAnimation(hold, true), cutVo.dur);
    } else this.mySkeleton?.playQueue([fire, hold]);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!super.behit(hurt)) return undefined;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    Manager.audio.playAudio(SoundDefine.skill_hqhit);
    this.updateHpLabel();
    if (this.curHp <= 0) this.toDead();
    quorinSdk.vibrate(0);
    return hurt;
  }

  override treat(heal: Hurt.Data): void {
    super.treat(heal);
    this.updateHpLabel();
  }

  toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game!.showExplosion(this.bodyPosition);
    this.game!.sendEvent('BatchFail');
    endFight(false);
  }

  override materialTwinkle(): void {
    this.setFlashStrength(HIT_FLASH_STRENGTH);
  }

  private setFlashStrength(strength: number): void {
    this.twinkleNum = strength;
    this._mals?.setProperty('setwhite', strength);
  }

  private updateHpLabel(): void {
    this.bulletNumLabel.string = String(this.curHp);
  }
}
