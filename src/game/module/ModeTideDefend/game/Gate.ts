import { component, field, Label, Sprite } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import type { MonsterTidalState } from '#game/module/fight/state/MonsterTidalState';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { showGain } from '#game/module/fight/util/showGain';
import { showImpact } from '#game/module/fight/util/showImpact';
import { jolt } from '#game/module/smallModes/jolt';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GateSide, type Worth } from './GateSide';
import type { MTideDefendRmod } from './MTideDefendRmod';

const PLATES = { gain: 'img/ModeTideDefend/img_blb03', loss: 'img/ModeTideDefend/img_blb02' };

/** Comes down like a monster, and gives the turret what its shots have made of it. */
@component('TideGate')
export abstract class Gate extends MonsterTidal {
  /** Heard and seen when a shot hits it; 0 and empty = nothing. */
  @field(Number) SoundId = 0;
  @field(String) bombImgStr = '';
  @field(Label) leftBlod!: Label;
  @field(Sprite) sprLeftBold!: Sprite;

  protected sides: GateSide[] = [];
  /** What each plate shows. */
  private readonly plates = new Map<Sprite, string>();

  get role(): MTideDefendRmod | null {
    return (this.game?.mainRole ?? null) as MTideDefendRmod | null;
  }

  override get bAligning(): boolean {
    return true;
  }

  /** It never stops to strike. */
  override isInAttackRange(): -1 {
    return -1;
  }

  override init(): void {
    super.init();
    (this.fsm!.getStateByTag(State.Type.MOVE) as MonsterTidalState.MoveState).dtMoveX = 0;
    this.sides = (this.lvCfg.buffList ?? []).map((row) => new GateSide(row));
    this.showBuffLayer();
  }

  /** What its sides give at the moment. */
  get worth(): Worth[] {
    return this.sides.map((side) => side.getChangeBuffNum());
  }

  /** Its art is the prefab's own. */
  override setAmClip(): void {}

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.isActive && this.role) this.disMonster();
  }

  /** Leaves when it has reached the turret, or passed it. */
  abstract disMonster(): void;

  /** Which side the hit counts for, if it counts. */
  protected abstract sideHit(hurt: Hurt.Data): GateSide | undefined;

  abstract showBuffLayer(): void;

  /** The turret stands below it. */
  abstract reachPos(): void;

  /** Shots change it, but don't break it. */
  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    // Sparks would hide what it says.
    hurt.hasBehitEffect = false;
    if (!this.hurtMgr?.checkHurt(hurt)) return undefined;
    const side = this.sideHit(hurt);
    if (side) {
      side.hits++;
      this.showBuffLayer();
    }
    return hurt;
  }

  setBuffInfo(side: GateSide | undefined, label: Label, plate: Sprite): void {
    if (!side) return;
    const { amount, text } = side.getChangeBuffNum();
    if (label.string && label.string !== text) jolt(plate.node);
    label.string = text;
    const picture = amount > 0 ? PLATES.gain : PLATES.loss;
    if (this.plates.get(plate) === picture) return;
    this.plates.set(plate, picture);
    void Manager.loader.loadSpriteToSprit(picture, plate, this.node);
  }

  /** The turret has it, and the gate is gone. */
  protected take(side: GateSide | undefined): void {
    const { role } = this;
    const skill = role?.firstSkill;
    if (side && !side.isEmpty && skill) {
      const worth = side.getChangeBuffNum();
      side.setRealValue(skill, worth, this.lvCfg.attackSpeedWeaken);
      this.showTips(worth);
      if (worth.amount > 0) showGain(role, SoundDefine.ui_mergelv2);
      else Manager.audio.playAudio(SoundDefine.skill_sdl);
      role.node.emit(ListenID.M34_GetBuff);
    }
    this.removeEntityToUpdate();
  }

  showTips({ text }: Worth): void {
    void AlertManager.showNormalTips(text);
  }

  onCollisionEnter(other: FCollider): void {
    showImpact(this.game!, other, this.SoundId, this.bombImgStr);
  }
}
