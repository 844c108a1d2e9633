import type { AnyFields, Component, EventCallback, Node } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { TMap } from '#game/framework/collections/TMap';
import type { ListenID } from '#game/ListenID';
import { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import type { BuffManager } from './BuffManager';

/** Maps each attribute to the amount that buffs add to it. */
export type AttributeMap = TMap<GameatrDefine, number>;
/** A buff's table row, in which the chance (`weight`) and the maximum number of stacks (`isOverlay`) are always set. */
export type BuffVo = BuffRow & { weight: number; isOverlay: number };

/** The value of an attribute that is not multiplied by the number of stacks. */
interface NonStackingAttribute {
  type: GameatrDefine;
  data: number[];
}

/** Value of `curBuffTime` for a buff that never ends. */
const ENDLESS_BUFF_SECONDS = 999;

const isNonStackingAttribute = (attribute: GameatrDefine): boolean =>
  Cfg.Gameatr.tryGet(attribute)[1]?.isOverLay === 0;

/**
 * A buff on one entity. It has a copy of its table row, a number of stacks (how often the buff is active at the same
 * time), the time left, and the amounts that it adds to attributes. Subclasses add other behaviour. The table row names
 * the class to use. The tables don't use all subclasses yet.
 */
export class BuffItem {
  ID = 0;
  /** The attribute bonuses that this buff gives with its current number of stacks. Empty while the buff is inactive. */
  readonly attrMap: AttributeMap = new TMap();
  specialMap: NonStackingAttribute[] = [];
  /** Seconds until the buff ends. */
  curBuffTime = 0;
  isForever = false;
  /**
   * Whether the owner has one of the skills that the buff is bound to. Always true if the buff isn't bound to any
   * skill.
   */
  protected _isActive = false;
  owner!: OrganismBase;
  /** The entity that applied the buff. */
  caster: OrganismBase | null = null;
  /** Additional data that subclasses can store. It is saved with the buff. */
  tempData: AnyFields = {};
  /** IDs of the skills that the buff is bound to. */
  isSpecificSkill: number[] | undefined;
  readonly cutEffect: Node[] = [];
  /** Paths of the effects that have already been shown. Each effect is shown only once. */
  readonly cutEffectPath: string[] = [];

  protected _buffCfg!: BuffVo;
  protected _cutVo!: BuffVo;
  private stackCount = 0;
  /**
   * The node to which the event handlers were added. It is stored, because a pet may have another owner by the time the
   * handlers are removed.
   */
  private nodeWithBuffHandlers: Node | null = null;
  /** Number of `onLoad` calls that are due at the world's next tick. */
  private pendingOnLoadCalls = 0;

  /** A copy of the buff's table row with all bonuses applied. */
  get cutVo(): BuffVo {
    return this._cutVo;
  }

  /** Returns the same as `cutVo`, not the table row that was set. */
  get buffCfg(): BuffVo {
    return this._cutVo;
  }

  set buffCfg(row: BuffRow) {
    this.ID = row.id;
    this._buffCfg = { ...row, weight: row.weight ?? 1, isOverlay: row.isOverlay || 1 };
    this._cutVo = copyRow(this._buffCfg);
    this.checkGain();
    this.resetRemainingTime();
  }

  get otherValue(): number[] {
    return this._cutVo.otherValue ?? [];
  }

  get game(): OrganismBase['game'] {
    return this.owner.game;
  }

  get mgr(): BuffManager {
    return this.owner.buffMgr!;
  }

  /** The entity whose events the buff reacts to. A pet's buff may react to events of the pet's owner. */
  get listener(): OrganismBase | null | undefined {
    return this._cutVo.listenObject === 2 ? this.owner.parent : this.owner;
  }

  get targetCamp(): number[] {
    const { campType, atkCamp } = this.owner;
    if (this._cutVo.object === 1) return [atkCamp];
    return this._cutVo.object === 2 ? [campType] : [campType, atkCamp];
  }

  get isActive(): boolean {
    return this._isActive && this.stackCount > 0;
  }

  get isMaxLayer(): boolean {
    const { isOverlay } = this._cutVo;
    return !isOverlay || this.stackCount >= isOverlay;
  }

  /** Whether the buff can have more than one stack. */
  get isStackable(): boolean {
    return this._cutVo.isOverlay > 1;
  }

  /** Whether a random roll with the buff's chance succeeds. Every access rolls again. */
  get isWeight(): boolean {
    return Game.weightFloat(this._cutVo.weight);
  }

  /** The owner's buffs that strengthen this buff. */
  get relatedBuff(): BuffItem[] {
    return this.mgr.getSpecificBuff({ buffID: this.ID });
  }

  get relatedBuffAttr(): AttributeMap {
    return this.mgr.getSpecificBuffAttr({ buffID: this.ID });
  }

  get saveData(): { ID: number; cfg: BuffRow; buffLayer: number; curBuffTime: number; tempData: AnyFields } {
    const { ID, _buffCfg: cfg, buffLayer, curBuffTime, tempData } = this;
    return { ID, cfg, buffLayer, curBuffTime, tempData };
  }

  // ── Hooks that subclasses can override

  /**
   * Called at the next tick after the buff was added. By then the buff is in the owner's list, and its caster is known.
   */
  onLoad(): void {}

  excute(): void {}

  changeListener(_on: boolean): void {}

  onUpdate(dt: number): void {
    if (this._isActive && !this.isForever) this.curBuffTime -= dt;
  }

  /** Adds or removes an event handler on the entity that the buff listens to. */
  protected setNodeListenerEnabled(on: boolean, event: ListenID, handler: EventCallback): void {
    if (on) this.nodeWithBuffHandlers = this.listener?.node ?? null;
    this.nodeWithBuffHandlers?.changeListener(on, event, handler, this);
  }

  /** Returns the amount that this buff alone adds to the attribute. */
  protected getAttributeValue(attribute: GameatrDefine): number {
    return this.attrMap.getor(attribute, 0);
  }

  // ── Loading and unloading

  setOwner(owner: OrganismBase): void {
    this.owner = owner;
  }

  setCaster(caster: OrganismBase | null | undefined): this {
    this.caster = caster ?? null;
    return this;
  }

  setAttribute(fields: AnyFields): this {
    return Object.assign(this, fields);
  }

  /** Starts or restarts the buff on its owner. */
  load(row: BuffRow): void {
    this.buffCfg = row;
    this._isActive = this.appliesToAnyOf(this.owner.skillMgr?.skillIDs);
    this.buffLayer = 1;
    this.tempData = {};
    this.changeListener(false);
    this.changeListener(true);
    this.pendingOnLoadCalls++;
    this.owner.delayByGame(() => this.runOnePendingOnLoadCall());
    if (this.showsEffectAtStart) this.showBuffEffect();
    this.applyOneTimeAttributes();
  }

  unload(): void {
    this.pendingOnLoadCalls = 0;
    this.changeListener(false);
    for (const { type, data } of this.specialMap) {
      if (type === GameatrDefine.addSkill) this.owner.skillMgr?.clearByID(data[0]);
    }
    this.attrMap.clear();
    this.specialMap = [];
    this.clearAllEffect();
  }

  /** Makes the `onLoad` calls that are still due, because the buff is about to end. */
  runPendingOnLoadCalls(): void {
    for (let remaining = this.pendingOnLoadCalls; remaining > 0; remaining--) this.runOnePendingOnLoadCall();
  }

  /**
   * If the buff is bound to certain skills, activates it when the owner's skills include one of them, and deactivates
   * it otherwise. Returns whether this has changed anything.
   */
  activateForSkills(ownerSkills: readonly number[]): boolean {
    if (!this._cutVo.skillId) return false;
    const wasActive = this._isActive;
    this._isActive = this.appliesToAnyOf(ownerSkills);
    // Setting the number of stacks recalculates the buff's attributes and restarts its time.
    if (this._isActive) this.buffLayer = this.stackCount;
    return this._isActive !== wasActive;
  }

  /** Whether the buff is bound to one of the given skills. Also true if the buff isn't bound to any skill. */
  private appliesToAnyOf(skills: readonly number[] | undefined): boolean {
    const { skillId } = this._cutVo;
    return !skillId || skillId.includes(0) || (skills?.some((id) => skillId.includes(id)) ?? false);
  }

  protected get showsEffectAtStart(): boolean {
    return true;
  }

  private runOnePendingOnLoadCall(): void {
    if (this.pendingOnLoadCalls === 0) return;
    this.pendingOnLoadCalls--;
    this.onLoad();
  }

  /** Applies attributes that take effect only once, when the buff starts. */
  private applyOneTimeAttributes(): void {
    const { owner, attrMap, specialMap } = this;
    const replacedBuffId = attrMap.get(GameatrDefine.replaceBuff);
    if (replacedBuffId !== undefined) this.mgr.clearBuffByID(replacedBuffId);

    const skill = attrMap.get(GameatrDefine.replaceSkill);
    const oldSkillId = this._cutVo.skillId?.[0];
    if (skill !== undefined && oldSkillId !== undefined && owner.skillMgr?.skillIDs.includes(oldSkillId)) {
      owner.skillMgr.clearByID(oldSkillId);
      owner.addSkill(skill)?.checkGain();
    }
    // Iterate over copies, because an added skill may activate this buff and change the list.
    for (const { type, data } of [...specialMap]) {
      if (type === GameatrDefine.addSkill) owner.addSkill(data[0]);
    }
    for (const { type, data } of [...specialMap]) {
      if (type === GameatrDefine.addBuff) owner.addBuff(data[0]);
    }
  }

  // ── Calculating the current values

  /** Recalculates the current values from the table row and the bonuses from buffs that strengthen this buff. */
  checkGain(cur = this._cutVo, base = this._buffCfg, gains: AttributeMap = this.relatedBuffAttr): void {
    const getGain = (attribute: GameatrDefine) => gains.getor(attribute, 0);
    cur.weight = base.weight + getGain(GameatrDefine.buffWeight);
    cur.isOverlay = base.isOverlay + getGain(GameatrDefine.buffOverlay);
    base.otherValue?.forEach((value, i) => {
      cur.otherValue![i] = value * (1 + getGain(GameatrDefine.otherValueAdd));
    });
    cur.value.forEach((value, i) => {
      value[0] = base.value[i][0] * (1 + getGain(GameatrDefine.buffEffectAdd));
    });
    if (base.time !== -1) cur.time = base.time + getGain(GameatrDefine.buffDur);
    this.isSpecificSkill = cur.skillId;
    this.isForever ||= cur.time === -1;
    this.resetAttrMap();
  }

  resetAttrMap(): void {
    this.attrMap.clear();
    this.specialMap = [];
    if (!this.isActive) return;
    const { attr, value } = this._cutVo;
    attr.forEach((type, i) => {
      if (type === -1) return;
      const data = value[i];
      if (isNonStackingAttribute(type)) this.specialMap.push({ type, data });
      this.attrMap.set(type, isNonStackingAttribute(type) ? data[0] : data[0] * this.stackCount);
    });
  }

  // ── Changing the number of stacks

  get buffLayer(): number {
    return this.stackCount;
  }

  /** Setting the number of stacks also restarts the buff's time. */
  set buffLayer(stacks: number) {
    this.stackCount = stacks;
    this.resetAttrMap();
    this.resetRemainingTime();
  }

  setLayer(stacks: number): void {
    this.buffLayer = stacks;
    this.mgr.onBuffChanges(this._cutVo);
    for (const effect of this.cutEffect) effect.setActive(stacks > 0);
  }

  addLayer(): void {
    if (!this.isMaxLayer) this.setLayer(this.stackCount + 1);
  }

  unuseLayer(delta = -1): void {
    this.setLayer(Math.max(0, this.stackCount + delta));
  }

  /**
   * Sets the maximum number of stacks, which can differ between table rows with the same ID. The new maximum takes
   * effect when the buff's values are next recalculated.
   */
  setMaxStacks(max: number): void {
    this._buffCfg.isOverlay = max;
  }

  private resetRemainingTime(): void {
    this.curBuffTime = this.isForever ? ENDLESS_BUFF_SECONDS : this._cutVo.time;
  }

  // ── Showing visual effects

  /** Shows the effect that the table row defines. It stays until the buff ends. */
  showBuffEffect(): void {
    const [path, tier] = this._cutVo.res ?? [];
    if (!path) return;
    this.showEffectOnce(path, (game) =>
      game.showEffectByPath(path, {
        nodeAttr: { parent: this.owner.getShowTier(Number(tier)) ?? undefined, x: 0, y: 0 },
        spAttr: { loop: true, premultipliedAlpha: false },
      }),
    );
  }

  /**
   * Shows an effect as soon as it has loaded. Each path is shown only once. The effect is hidden while the buff has no
   * stacks, and removed when the buff ends.
   */
  protected showEffectOnce(path: string, createEffect: (game: Game.World) => Promise<Component>): void {
    const { game, cutEffect, cutEffectPath } = this;
    if (!game || cutEffectPath.includes(path)) return;
    cutEffectPath.push(path);
    void createEffect(game).then(({ node }) => {
      if (!cutEffectPath.includes(path)) return removeEffectNode(node);
      cutEffect.push(node);
      node.setActive(this.stackCount > 0);
    });
  }

  clearAllEffect(): void {
    this.cutEffect.forReverse(removeEffectNode);
    this.cutEffect.length = this.cutEffectPath.length = 0;
  }
}

function removeEffectNode(node: Node): void {
  const entity = node.getComponent(BaseEntity);
  if (entity) entity.removeEntityToUpdate();
  else if (node.nodeItem) NodePool.despawn(node.nodeItem);
  else node.destroy();
}
