import {
  type Animation,
  type AnimationClip,
  component,
  type MaterialInstance,
  type Node,
  type Point,
  type Size,
  type Skeleton,
  type Sprite,
  Vec2,
} from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import type { BuffRow } from '#game/config/BuffCfg';
import type { MonsterRow } from '#game/config/MonsterCfg';
import { TMap } from '#game/framework/collections/TMap';
import type { State } from '#game/fsm/State';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { BuffManager } from '#game/module/fight/buff/BuffManager';
import type { Game } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { SkillManager } from '#game/module/fight/skill/SkillManager';
import { Hurt } from '#game/module/fight/util/Hurt';
import { MoveEntity } from './MoveEntity';

/** What an entity without buffs reads in place of their sums. */
export const nullMap = new TMap<number, number>();

/** Everything with hit points: it can be hit, healed, strengthened and can use skills. */
@component('OrganismBase')
export class OrganismBase extends MoveEntity {
  LifeBar: Sprite | null = null;
  /** Where it is pushed to; skills shoot along it. */
  forwardDirection = new Vec2();
  curHpProgress = 1;
  curArmor = 0;

  hurtMgr: Hurt.Mgr | null = null;
  /** From the first buff on. */
  buffMgr: BuffManager | null = null;
  /** From the first skill on. */
  skillMgr: SkillManager | null = null;
  botEffectBox: Node | null = null;
  topEffectBox: Node | null = null;
  petList: OrganismBase[] = [];

  /** The art. */
  roleNode: Node | null = null;
  mySkeleton: Skeleton | null = null;
  _mals: MaterialInstance | null = null;
  myAm: Animation | null = null;
  myAmName = '';

  protected _stateMachine: State.Machine<this> | null = null;
  protected _level = 1;
  protected _nextLevelExp = 60;
  protected _levelExp = 1;
  protected _curHp = 0;
  protected _parent: OrganismBase | null = null;
  protected _dt = 0;

  get canSkill(): boolean {
    return true;
  }

  get canFire(): boolean {
    return true;
  }

  get firstSkill(): BaseSkill | undefined {
    return this.skillMgr?.skills[0];
  }

  get isBanMove(): boolean {
    return this.buffMgr?.isBanMove ?? false;
  }

  get isInvincible(): boolean {
    return this.buffMgr?.isInvincible ?? false;
  }

  get fsm(): State.Machine<this> | null {
    return this._stateMachine;
  }

  get cutStateTag(): State.Type {
    return this._stateMachine?.curSubStateTag ?? -1;
  }

  /** Its owner, who lists it among the pets. */
  get parent(): OrganismBase | null {
    return this._parent;
  }

  set parent(owner: OrganismBase | null) {
    this._parent = owner;
  }

  get curHp(): number {
    return this._curHp;
  }

  /** Cut to the maximum, but not at 0. */
  set curHp(hp: number) {
    this._curHp = hp;
  }

  initHp(): void {}
  updateProperty(): void {}
  removeEffectBox(): void {}
  resetCollider(_size: number): void {}
  treat(_hurt: Hurt.Data): void {}
  addArmor(_value: number, _flag = true): void {}
  onGameState(_state: Game.State): void {}
  /** Shows that it was hit. */
  materialTwinkle(): void {}
  /** What loops already goes on. */
  setAnimation(_name: string, _loop = false): void {}
  onNewSize(_size: Size): void {}
  /** It has used a skill. */
  onSkill(_skill: BaseSkill, _argument?: unknown): void {}
  /** It has killed a monster of this kind. */
  onKill(_kind: MonsterRow): void {}
  setAmClip(): void {}
  OnBuff(_row?: BuffRow): void {}

  async getAmClip(_name: string, _clip: string, _frames: string, _rate = 10): Promise<AnimationClip> {
    throw new Error('no clip');
  }

  cleanAmClip(): void {}
  playAction(_name: string, _loop = false): void {}

  /** The one record that it keeps, as a new hit: copy what outlives its next hit. */
  getHurt(_multiplier = 1): Hurt.Data {
    return new Hurt.Data();
  }

  addSkill(_id: number, _isAuto = true, _isStart = false): BaseSkill | undefined {
    return undefined;
  }

  addSkillByData(_row: BagSkillRow, _isAuto = true, _isStart = false): BaseSkill | undefined {
    return undefined;
  }

  override addBuff(_id: number, _layers = 1): BuffItem | undefined {
    return undefined;
  }

  override addBuffByData(_row: BuffRow, _layers = 1): BuffItem | undefined {
    return undefined;
  }

  /** 1 = beneath the body, else above it. */
  getShowTier(tier: number): Node | null {
    return tier === 1 ? this.botEffectBox : this.topEffectBox;
  }

  /** May correct the place to which it is about to move. */
  enforceNonPeretration(_place: Point): void {}
}
