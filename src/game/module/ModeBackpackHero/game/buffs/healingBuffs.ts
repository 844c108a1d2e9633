import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '#game/module/fight/buff/BuffItem';
import { applyHitOrHeal } from '#game/module/fight/buff/hits';
import type { BackHeroProp } from '../BackHeroProp';
import { RoundStatus } from '../definitions';
import { getEquipmentInBackpack, getHero, getWorld } from './buffContext';

/**
 * Heals the hero when few hit points are left, provided that there is a ring in the backpack. This happens once per
 * wave, or twice with the buff `RingSavesTwice`.
 */
@component('Buff_OnBehit_Treat')
export class Buff_OnBehit_Treat extends BuffItem {
  private healCountInWave = 0;
  private hasRingInBackpack = false;

  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_BeHit, this.onDamaged);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundStateChange, this);
  }

  override onLoad(): void {
    this.resetForWave();
  }

  private onRoundStateChange(): void {
    if (getWorld(this).bronMonsterMgr?.cutStatus === RoundStatus.BATTLE) this.resetForWave();
  }

  private resetForWave(): void {
    this.healCountInWave = 0;
    this.hasRingInBackpack = getEquipmentInBackpack(this).some(({ roleID }) => roleID === RoleId.Ring);
  }

  private onDamaged(): void {
    const { owner, mgr, otherValue } = this;
    const hero = getHero(this);
    const maxHealCount = mgr.get(BuffId.RingSavesTwice) ? 2 : 1;
    if (!this.hasRingInBackpack || hero !== owner || this.healCountInWave >= maxHealCount) return;
    if (hero.isDead || hero.curAllHp / hero.maxAllHp >= otherValue[0]) return;
    this.healCountInWave++;
    const baseVal = hero.maxAllHp * this.getAttributeValue(GameatrDefine.recover);
    applyHitOrHeal({ baseVal, owner }, owner.position, (heal) => owner.treat(heal));
  }
}

const HEAL_COUNT_AFTER_HIT = 5;
const HEAL_INTERVAL_SECONDS = 0.3;

/**
 * May start a series of small heals when the hero is hit. The amount depends on the skill of the equipment that has
 * this buff.
 */
@component('Buff_OnBehit_Treat_2')
export class Buff_OnBehit_Treat_2 extends BuffItem {
  private remainingHealCount = 0;
  private secondsSinceLastHeal = 0;

  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_BeHit, this.onDamaged);
  }

  private onDamaged(): void {
    if (this._isActive && this.isWeight) this.remainingHealCount = HEAL_COUNT_AFTER_HIT;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.remainingHealCount === 0) return;
    this.secondsSinceLastHeal += dt;
    if (this.secondsSinceLastHeal <= HEAL_INTERVAL_SECONDS) return;
    this.secondsSinceLastHeal = 0;
    this.remainingHealCount--;
    this.heal();
  }

  private heal(): void {
    const { owner, mgr } = this;
    const skill = owner.firstSkill;
    const heal = (owner as BackHeroProp).extraProperty?.heal;
    if (!skill || !heal) return;
    const baseVal = Math.abs(skill.cutVo.dam * heal * (1 + mgr.getAttr(GameatrDefine.hpPer)));
    applyHitOrHeal({ baseVal, owner }, owner.position, (record) => owner.treat(record));
  }
}
