import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '#game/module/fight/buff/BuffItem';
import { deal } from '#game/module/fight/buff/hits';
import type { BackHeroProp } from '../BackHeroProp';
import { RoundStatus } from '../kinds';
import { equipmentOf, homeOf, worldOf } from './packBuff';

/** Once a wave, the ring in the pack heals the home when little of its life is left. */
@component('Buff_OnBehit_Treat')
export class Buff_OnBehit_Treat extends BuffItem {
  private uses = 0;
  private hasRing = false;

  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_BeHit, this.onBehit);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundState, this);
  }

  override onLoad(): void {
    this.prepare();
  }

  private onRoundState(): void {
    if (worldOf(this).bronMonsterMgr?.cutStatus === RoundStatus.BATTLE) this.prepare();
  }

  private prepare(): void {
    this.uses = 0;
    this.hasRing = equipmentOf(this).some(({ roleID }) => roleID === RoleId.Ring);
  }

  private onBehit(): void {
    const { owner, mgr, otherValue } = this;
    const home = homeOf(this);
    if (!this.hasRing || home !== owner || this.uses >= (mgr.get(BuffId.SavesTwice) ? 2 : 1)) return;
    if (home.isDead || home.curAllHp / home.maxAllHp >= otherValue[0]) return;
    this.uses++;
    const baseVal = home.maxAllHp * this.amount(GameatrDefine.recover);
    deal({ baseVal, owner }, owner.position, (heal) => owner.treat(heal));
  }
}

const HEALS = 5;
const INTERVAL = 0.3;

/** A hit on the home may start a row of small heals, as strong as the skill of the piece. */
@component('Buff_OnBehit_Treat_2')
export class Buff_OnBehit_Treat_2 extends BuffItem {
  private due = 0;
  private waited = 0;

  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_BeHit, this.onBehit);
  }

  private onBehit(): void {
    if (this._isActive && this.isWeight) this.due = HEALS;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.due === 0) return;
    this.waited += dt;
    if (this.waited <= INTERVAL) return;
    this.waited = 0;
    this.due--;
    this.heal();
  }

  private heal(): void {
    const { owner, mgr } = this;
    const skill = owner.firstSkill;
    const heal = (owner as BackHeroProp).extraProperty?.heal;
    if (!skill || !heal) return;
    const baseVal = Math.abs(skill.cutVo.dam * heal * (1 + mgr.getAttr(GameatrDefine.hpPer)));
    deal({ baseVal, owner }, owner.position, (record) => owner.treat(record));
  }
}
