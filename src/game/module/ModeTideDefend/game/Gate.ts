import { component, field, Label, Sprite } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { showBulletImpact } from '#game/module/fight/util/showBulletImpact';
import { showPowerUpEffect } from '#game/module/fight/util/showPowerUpEffect';
import { bounceGate } from '#game/module/miniGames/bounceGate';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GateSide, type SideBonus } from './GateSide';
import type { MTideDefendRmod } from './MTideDefendRmod';

const PANEL_IMAGE_PATHS = { gain: 'img/ModeTideDefend/img_blb03', loss: 'img/ModeTideDefend/img_blb02' };

/**
 * A gate that comes down the field like a monster. Bullets change the gate's value. When the gate reaches the turret,
 * the turret gets this value as a buff.
 */
@component('TideGate')
export abstract class Gate extends MonsterTidal {
  /** Hit sound, or 0 for none. */
  @field(Number) SoundId = 0;
  /** Path of the hit effect, or an empty string for none. */
  @field(String) bombImgStr = '';
  @field(Label) leftBlod!: Label;
  @field(Sprite) sprLeftBold!: Sprite;

  protected sides: GateSide[] = [];
  private readonly imagePathByPanel = new Map<Sprite, string>();

  get role(): MTideDefendRmod | null {
    return (this.game?.mainRole ?? null) as MTideDefendRmod | null;
  }

  override get bAligning(): boolean {
    return true;
  }

  /** Always returns -1, so that the gate never stops to attack. */
  override isInAttackRange(): -1 {
    return -1;
  }

  override init(): void {
    super.init();
    this.disableSidewaysDrift();
    this.sides = (this.lvCfg.buffList ?? []).map((row) => new GateSide(row));
    this.showBuffLayer();
  }

  get sideBonuses(): SideBonus[] {
    return this.sides.map((side) => side.getChangeBuffNum());
  }

  /** Does nothing, because the prefab already contains the gate's images. */
  override setAmClip(): void {}

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.isActive && this.role) this.disMonster();
  }

  /** Called in every frame. Removes the gate when it has reached or passed the turret. */
  abstract disMonster(): void;

  /** Returns the side of the gate that the hit counts for, or undefined if the hit doesn't count. */
  protected abstract registerHit(hurt: Hurt.Data): GateSide | undefined;

  abstract showBuffLayer(): void;

  /** Called when the gate has reached the turret. */
  abstract reachPos(): void;

  /** Changes the gate's value. Hits can't destroy the gate. */
  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    // A hit effect would cover the gate's text.
    hurt.hasBehitEffect = false;
    if (!this.hurtMgr?.checkHurt(hurt)) return undefined;
    const side = this.registerHit(hurt);
    if (side) {
      side.bonusFromHits++;
      this.showBuffLayer();
    }
    return hurt;
  }

  setBuffInfo(side: GateSide | undefined, label: Label, panel: Sprite): void {
    if (!side) return;
    const { bonusAmount, text } = side.getChangeBuffNum();
    if (label.string && label.string !== text) bounceGate(panel.node);
    label.string = text;
    const image = bonusAmount > 0 ? PANEL_IMAGE_PATHS.gain : PANEL_IMAGE_PATHS.loss;
    if (this.imagePathByPanel.get(panel) === image) return;
    this.imagePathByPanel.set(panel, image);
    void Manager.loader.loadSpriteToSprit(image, panel, this.node);
  }

  /** Applies one side's value to the turret, and removes the gate. */
  protected applyGateBonusToTurret(side: GateSide | undefined): void {
    const { role } = this;
    const skill = role?.firstSkill;
    if (side && !side.hasNoEffect && skill) {
      const value = side.getChangeBuffNum();
      side.setRealValue(skill, value, this.lvCfg.attackSpeedWeaken);
      this.showTips(value);
      if (value.bonusAmount > 0) showPowerUpEffect(role, SoundDefine.ui_mergelv2);
      else Manager.audio.playAudio(SoundDefine.skill_sdl);
      role.node.emit(ListenID.M34_GetBuff);
    }
    this.removeEntityToUpdate();
  }

  showTips({ text }: SideBonus): void {
    void AlertManager.showNormalTips(text);
  }

  onCollisionEnter(other: FCollider): void {
    showBulletImpact(this.game!, other, this.SoundId, this.bombImgStr);
  }
}
