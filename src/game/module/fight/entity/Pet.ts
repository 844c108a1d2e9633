/*
 * Runs a companion through a fight, from its data row and art to its attributes and states. `init`
 * prepares the managers and a fresh property object and must run before `setPet`, which fills them
 * for one role and one owner. `setPet` ends by building the states and entering idle. After that,
 * the `to…` methods switch states through one shared helper, and `behit` leads to the dead state
 * when no hit points are left.
 */
import { component, type Size } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { BuffManager } from '#game/module/fight/buff/BuffManager';
import { SkillManager } from '#game/module/fight/skill/SkillManager';
import { PetState } from '#game/module/fight/state/index';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { loadSkeletonData } from './loadSkeletonData';
import type { OrganismBase } from './OrganismBase';
import { Vehicle } from './Vehicle';

/** A companion that fights beside its owner. */
@component('Pet')
export class Pet extends Vehicle {
  /** The pet follows its owner when the distance between them is greater than this. */
  followGap = 400;
  protected petConfig: Readonly<RoleUnlockRow> | null = null;

  /** Distance to the pet's owner. */
  get targetGap(): number {
    // Without an owner the gap is 0, so it doesn't exceed a positive `followGap`.
    return this.parent ? this.position.distance(this.parent.position) : 0;
  }

  get myData(): Readonly<RoleUnlockRow> | null {
    return this.petConfig;
  }

  /** Setting the row also loads its skeleton. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this.petConfig = row;
    // The load isn't awaited: `setPet` runs to its end before the idle animation starts and the
    // collider is fitted.
    if (row?.spine && this.mySkeleton) void this.loadSkeleton(row.spine);
  }

  private async loadSkeleton(spine: string): Promise<void> {
    if (!(await loadSkeletonData(this.mySkeleton!, spine))) return;
    this.setAnimation('idle', true);
    this.onNewSize(this.roleNode!.size);
  }

  override onNewSize(size: Size): void {
    this.fitColliderToArt(size);
  }

  override init(): void {
    super.init();
    // A repeated `init` keeps both managers but replaces the property object, so `setPet` has to
    // fill the attributes again.
    this.buffMgr ??= new BuffManager(this);
    this.skillMgr ??= new SkillManager(this);
    this.property = new Property.Vo(this);
    this.entityType = EntityType.Pet;
    this.campType = CampType.One;
  }

  /** Gives the pet the art, attributes and skills of the role, and assigns the pet to its owner. */
  setPet(roleId: number, owner: OrganismBase): void {
    this.myData = Cfg.RoleUnlock.get(roleId) ?? null;
    this.property!.set(Cfg.Role.find({ roleId, lv: 1 }));
    this.updateProperty();
    this.parent = owner;
    // Overrides the default camp from `init`, so the pet fights on its owner's side.
    this.campType = owner.campType;
    this.addStartingSkillAndBuff(this.myData);
    // The states must exist before `toIdle`, because a state change without a state machine is
    // silently dropped.
    this.registerState();
    this.initHp();
    this.toIdle();
  }

  registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new PetState.IdleState(this),
        new PetState.DeadState(this),
        new PetState.WanderState(this),
        new PetState.FollowState(this),
      ],
      new PetState.AttackState(this),
    );
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    // A hit that the base class rejects shows no damage, sends no event and causes no vibration.
    if (!super.behit(hurt)) return undefined;
    this.game?.showDamageDisplay(hurt, this.position);
    this.node.emit(ListenID.Fight_BeHit, hurt);
    if (this.curHp <= 0) this.toDead();
    quorinSdk.vibrate(0);
    return hurt;
  }

  toIdle(): void {
    if (!this.isDead) this.changeStateIfDifferent(State.Type.IDLE);
  }

  toWander(): void {
    this.changeStateIfDifferent(State.Type.WANDER);
  }

  toFollow(): void {
    this.changeStateIfDifferent(State.Type.FOLLOW);
  }

  toDead(): void {
    this.changeStateIfDifferent(State.Type.DEAD);
  }

  private changeStateIfDifferent(state: State.Type): void {
    // Asking for the current state does nothing, so a second lethal hit doesn't enter the dead
    // state again.
    if (this.cutStateTag !== state) this._stateMachine?.changeState(state);
  }
}
