import type { AnyFields, Component, Handler, Node } from '#engine';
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

/** Amounts that buffs add to attributes. */
export type AttrMap = TMap<GameatrDefine, number>;
/** A row whose chance and layer cap are filled in. */
export type BuffVo = BuffRow & { weight: number; isOverlay: number };

/** An attribute that layers don't multiply, with its whole list of values. */
export interface SpecialValue {
  type: GameatrDefine;
  data: number[];
}

/** What `curBuffTime` shows of a buff that never ends. */
const ENDLESS = 999;

const isSpecial = (attribute: GameatrDefine): boolean => Cfg.Gameatr.tryGet(attribute)[1]?.isOverLay === 0;

/**
 * One buff of one fighter: a copy of its row, its layers, the time left, and what it adds to attributes. What it does
 * beyond that is said by the classes that extend this one; a row names its class.
 */
export class BuffItem {
  ID = 0;
  /** The amounts at the present layers; empty while the buff is inactive. */
  readonly attrMap: AttrMap = new TMap();
  specialMap: SpecialValue[] = [];
  /** Seconds left. */
  curBuffTime = 0;
  isForever = false;
  /** Its owner has one of the skills that it is bound to, or it is bound to none. */
  _isActive = false;
  owner!: OrganismBase;
  /** Who applied it. */
  caster: OrganismBase | null = null;
  /** Free for the buff's class; stored along with the buff. */
  tempData: AnyFields = {};
  /** The skills that it is bound to. */
  isSpecificSkill: number[] | undefined;
  readonly cutEffect: Node[] = [];
  /** Effects that were shown already: each shows once. */
  readonly cutEffectPath: string[] = [];

  protected _buffCfg!: BuffVo;
  protected _cutVo!: BuffVo;
  private _buffLayer = 0;
  /** Kept, since a pet may have another master by the time the buff ends. */
  private heard: Node | null = null;
  /** Start hooks that wait for the world's next tick. */
  private startsDue = 0;

  /** The values at work: the row's, with all gains. */
  get cutVo(): BuffVo {
    return this._cutVo;
  }

  get buffCfg(): BuffVo {
    return this._cutVo;
  }

  set buffCfg(row: BuffRow) {
    this.ID = row.id;
    this._buffCfg = { ...row, weight: row.weight ?? 1, isOverlay: row.isOverlay || 1 };
    this._cutVo = copyRow(this._buffCfg);
    this.checkGain();
    this.restartTime();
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

  /** Whom it listens to: a pet's buff may react to what happens to the pet's master. */
  get listener(): OrganismBase | null | undefined {
    return this._cutVo.listenObject === 2 ? this.owner.parent : this.owner;
  }

  get targetCamp(): number[] {
    const { campType, atkCamp } = this.owner;
    if (this._cutVo.object === 1) return [atkCamp];
    return this._cutVo.object === 2 ? [campType] : [campType, atkCamp];
  }

  get isActive(): boolean {
    return this._isActive && this._buffLayer > 0;
  }

  get isMaxLayer(): boolean {
    const { isOverlay } = this._cutVo;
    return !isOverlay || this._buffLayer >= isOverlay;
  }

  /** More than one layer fits. */
  get isStackable(): boolean {
    return this._cutVo.isOverlay > 1;
  }

  /** One chance test: every reading draws anew. */
  get isWeight(): boolean {
    return Game.weightFloat(this._cutVo.weight);
  }

  /** The owner's buffs that boost this one. */
  get relatedBuff(): BuffItem[] {
    return this.mgr.getSpecificBuff({ buffID: this.ID });
  }

  get relatedBuffAttr(): AttrMap {
    return this.mgr.getSpecificBuffAttr({ buffID: this.ID });
  }

  get saveData(): { ID: number; cfg: BuffRow; buffLayer: number; curBuffTime: number; tempData: AnyFields } {
    const { ID, _buffCfg: cfg, buffLayer, curBuffTime, tempData } = this;
    return { ID, cfg, buffLayer, curBuffTime, tempData };
  }

  // ── Hooks of the classes

  /** In the world's next tick after the buff was loaded: it is in the list then, and its caster is known. */
  onLoad(): void {}

  excute(): void {}

  changeListener(_on: boolean): void {}

  onUpdate(dt: number): void {
    if (this._isActive && !this.isForever) this.curBuffTime -= dt;
  }

  /** Hears an event of the fighter whom it listens to, on his own node. */
  protected listenTo(on: boolean, event: ListenID, handler: Handler): void {
    if (on) this.heard = this.listener?.node ?? null;
    this.heard?.changeListener(on, event, handler, this);
  }

  /** What it adds to the attribute by itself. */
  protected amount(attribute: GameatrDefine): number {
    return this.attrMap.getor(attribute, 0);
  }

  // ── Life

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

  /** Starts the buff on its owner, or starts it anew. */
  load(row: BuffRow): void {
    this.buffCfg = row;
    this._isActive = this.isBoundTo(this.owner.skillMgr?.skillIDs);
    this.buffLayer = 1;
    this.tempData = {};
    this.changeListener(false);
    this.changeListener(true);
    this.startsDue++;
    this.owner.delayByGame(() => this.startNext());
    if (this.showsEffectAtStart) this.showBuffEffect();
    this.applySpecials();
  }

  unload(): void {
    this.startsDue = 0;
    this.changeListener(false);
    for (const { type, data } of this.specialMap) {
      if (type === GameatrDefine.addSkill) this.owner.skillMgr?.clearByID(data[0]);
    }
    this.attrMap.clear();
    this.specialMap = [];
    this.clearAllEffect();
  }

  /** Its time is over: what should have happened at its start still does. */
  expire(): void {
    for (let due = this.startsDue; due > 0; due--) this.startNext();
  }

  /** Whether one of the skills is one that the buff asks for. */
  isBoundTo(skills: readonly number[] | undefined): boolean {
    const { skillId } = this._cutVo;
    return !skillId || skillId.includes(0) || (skills?.some((id) => skillId.includes(id)) ?? false);
  }

  protected get showsEffectAtStart(): boolean {
    return true;
  }

  private startNext(): void {
    if (this.startsDue === 0) return;
    this.startsDue--;
    this.onLoad();
  }

  /** Attributes that do something once, at the start. */
  private applySpecials(): void {
    const { owner, attrMap, specialMap } = this;
    const replaced = attrMap.get(GameatrDefine.replaceBuff);
    if (replaced !== undefined) this.mgr.clearBuffByID(replaced);

    const skill = attrMap.get(GameatrDefine.replaceSkill);
    const old = this._cutVo.skillId?.[0];
    if (skill !== undefined && old !== undefined && owner.skillMgr?.skillIDs.includes(old)) {
      owner.skillMgr.clearByID(old);
      owner.addSkill(skill)?.checkGain();
    }
    // Adding changes the map: an added skill may switch this very buff.
    for (const { type, data } of [...specialMap]) {
      if (type === GameatrDefine.addSkill) owner.addSkill(data[0]);
    }
    for (const { type, data } of [...specialMap]) {
      if (type === GameatrDefine.addBuff) owner.addBuff(data[0]);
    }
  }

  // ── Values

  /** The current values: those of the row, raised by the gains of the buffs that boost this one. */
  checkGain(cur = this._cutVo, base = this._buffCfg, gains: AttrMap = this.relatedBuffAttr): void {
    const gain = (attribute: GameatrDefine) => gains.getor(attribute, 0);
    cur.weight = base.weight + gain(GameatrDefine.buffWeight);
    cur.isOverlay = base.isOverlay + gain(GameatrDefine.buffOverlay);
    base.otherValue?.forEach((value, i) => {
      cur.otherValue![i] = value * (1 + gain(GameatrDefine.otherValueAdd));
    });
    cur.value.forEach((value, i) => {
      value[0] = base.value[i][0] * (1 + gain(GameatrDefine.buffEffectAdd));
    });
    if (base.time !== -1) cur.time = base.time + gain(GameatrDefine.buffDur);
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
      if (isSpecial(type)) this.specialMap.push({ type, data });
      this.attrMap.set(type, isSpecial(type) ? data[0] : data[0] * this._buffLayer);
    });
  }

  // ── Layers

  get buffLayer(): number {
    return this._buffLayer;
  }

  /** Every change of the layers gives the buff its full time again. */
  set buffLayer(layers: number) {
    this._buffLayer = layers;
    this.resetAttrMap();
    this.restartTime();
  }

  setLayer(layers: number): void {
    this.buffLayer = layers;
    this.mgr.onBuffChanges(this._cutVo);
    for (const effect of this.cutEffect) effect.setActive(layers > 0);
  }

  addLayer(): void {
    if (!this.isMaxLayer) this.setLayer(this._buffLayer + 1);
  }

  unuseLayer(delta = -1): void {
    this.setLayer(Math.max(0, this._buffLayer + delta));
  }

  /** A row may ask for another cap than before; it counts from the next change on. */
  limitLayers(most: number): void {
    this._buffCfg.isOverlay = most;
  }

  private restartTime(): void {
    this.curBuffTime = this.isForever ? ENDLESS : this._cutVo.time;
  }

  // ── Effects

  /** The row's figure, for as long as the buff is there. */
  showBuffEffect(): void {
    const [path, tier] = this._cutVo.res ?? [];
    if (!path) return;
    this.showEffect(path, (game) =>
      game.showEffectByPath(path, {
        nodeAttr: { parent: this.owner.getShowTier(Number(tier)) ?? undefined, x: 0, y: 0 },
        spAttr: { loop: true, premultipliedAlpha: false },
      }),
    );
  }

  /** Shows what arrives later: once, for as long as the buff is there, and hidden while it has no layer. */
  protected showEffect(path: string, make: (game: Game.World) => Promise<Component>): void {
    const { game, cutEffect, cutEffectPath } = this;
    if (!game || cutEffectPath.includes(path)) return;
    cutEffectPath.push(path);
    void make(game).then(({ node }) => {
      if (!cutEffectPath.includes(path)) return removeEffect(node);
      cutEffect.push(node);
      node.setActive(this._buffLayer > 0);
    });
  }

  clearAllEffect(): void {
    this.cutEffect.forReverse(removeEffect);
    this.cutEffect.length = this.cutEffectPath.length = 0;
  }
}

function removeEffect(node: Node): void {
  const entity = node.getComponent(BaseEntity);
  if (entity) entity.removeEntityToUpdate();
  else if (node.nodeItem) NodePool.despawn(node.nodeItem);
  else node.destroy();
}
