import { classByName, log } from '#engine';
import { BuffKind, type BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { TMap } from '#game/framework/collections/TMap';
import { Notifier } from '#game/framework/notify/Notifier';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { EntityType } from '#game/module/fight/entity/EntityType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import type { AttrMap, BuffItem, BuffVo } from './BuffItem';

/** Buffs by what they boost: a buff that names nothing boosts everything. */
export interface BuffQuery {
  buffID?: number;
  skillID?: number;
}

/** Seconds in which the changes of a hero's buffs are gathered into one notice. */
const NOTICE_DELAY = 0.2;

/** The buffs of one fighter, and what they add up to. */
export class BuffManager {
  isBanMove = false;
  isInvincible = false;
  isDisarm = false;
  /** What all buffs together add to each attribute. */
  readonly attrMapAll: AttrMap = new TMap();
  /** The buffs whose row lists the attribute. */
  readonly attrBuffMap = new TMap<GameatrDefine, BuffItem[]>();

  /** Replaced, never changed: whoever walks it may add and remove buffs. */
  private _bufflist: readonly BuffItem[] = [];
  /** One for all queries: read it before the next one. */
  private readonly _letMap: AttrMap = new TMap();
  private _buffChangMsg: Watcher | undefined;

  constructor(readonly ower: OrganismBase) {
    // At its body, in its own scale.
    const { x, y } = ower.bodyPosition.sub(ower.position).mulSelf(1 / (ower.scale || 1));
    const box = (name: string, zIndex: number) =>
      ower.node.getORaddChildByName(name).setAttribute({ zIndex, x, y });
    ower.botEffectBox = box('botEffectBox', -9);
    ower.topEffectBox = box('topEffectBox', 999);
  }

  /** In order of arrival. */
  get bufflist(): readonly BuffItem[] {
    return this._bufflist;
  }

  // ── Adding

  add(id: number, layers = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.tryGet(id)[1];
    if (row) return this.addByData(row, layers);
    log.error('没有找到buffid:', id);
    return undefined;
  }

  /** A buff that is held already gains a layer, or starts anew when its layers don't stack. */
  addByData(row: BuffRow, layers = 1): BuffItem | undefined {
    let buff = this.get(row.id);
    if (!buff) {
      buff = this.createBuffByType(row);
      if (!buff) return undefined;
      buff.setOwner(this.ower);
      buff.load(row);
      this._bufflist = [...this._bufflist, buff];
    } else if ((row.isOverlay ?? 1) > 1) {
      buff.limitLayers(row.isOverlay!);
      if (buff.isMaxLayer) return undefined;
      buff.addLayer();
    } else {
      buff.load(row);
    }
    if (layers > 1) buff.setLayer(layers);
    this.onBuffChanges(row);
    return buff;
  }

  createBuffByType({ className = 'Buff_Default' }: BuffRow): BuffItem | undefined {
    const Type = classByName<BuffItem>(className);
    if (!Type) log.error("can't find class by name", className);
    return Type && new Type();
  }

  // ── Removing

  /** Without a buff: all of them. */
  clearBuff(buff?: BuffItem): void {
    if (buff && !this._bufflist.includes(buff)) return;
    if (buff) this.remove(buff);
    else for (const each of this._bufflist) this.remove(each);
    this.onBuffChanges(buff?.cutVo);
  }

  clearBuffByID(id: number): void {
    let last: BuffItem | undefined;
    this.forEach((buff) => {
      if (buff.ID !== id) return;
      this.remove(buff);
      last = buff;
    });
    this.onBuffChanges(last?.cutVo);
  }

  clearDebuff(): void {
    this.forEach((buff) => {
      if (buff.cutVo.type === BuffKind.Debuff) this.clearBuff(buff);
    });
  }

  destroy(): void {
    this.clearBuff();
    this.attrMapAll.clear();
    this.attrBuffMap.clear();
  }

  private remove(buff: BuffItem): void {
    this._bufflist = this._bufflist.filter((other) => other !== buff);
    buff.unload();
  }

  // ── Time and changes

  onUpdate(dt: number): void {
    for (const buff of this._bufflist) {
      // Another one may have removed it in this very pass.
      if (!this._bufflist.includes(buff)) continue;
      buff.onUpdate(dt);
      if (buff.curBuffTime > 0) continue;
      buff.expire();
      this.clearBuff(buff);
    }
  }

  /** Adds everything up again, and tells the owner and, for a hero, the screen. */
  onBuffChanges(row?: BuffRow | BuffVo): void {
    if (!this.ower.isValid) return;
    this.attrBuffMap.clear();
    this.attrMapAll.clear();
    for (const buff of this._bufflist) {
      buff.checkGain();
      for (const attribute of buff.cutVo.attr) {
        const carriers = this.attrBuffMap.get(attribute);
        if (carriers) carriers.push(buff);
        else this.attrBuffMap.set(attribute, [buff]);
      }
      addTo(this.attrMapAll, buff.attrMap);
    }
    this.isBanMove = this.attrMapAll.has(GameatrDefine.freeze);
    this.isInvincible = this.attrMapAll.has(GameatrDefine.invincible);
    this.isDisarm = this.attrMapAll.has(GameatrDefine.disarm);
    if (this.ower.entityType === EntityType.Role) this.noticeLater();
    this.ower.node.emit(ListenID.Fight_OnBuff, row);
  }

  private noticeLater(): void {
    this._buffChangMsg?.cancel();
    this._buffChangMsg = this.ower.delayByGame(
      () => Notifier.send(ListenID.Fight_OnBuffChange, this._bufflist),
      NOTICE_DELAY,
    );
  }

  // ── Queries

  /** From the last to the first. */
  forEach(visit: (buff: BuffItem, index: number) => void): void {
    const list = this._bufflist;
    for (let i = list.length - 1; i >= 0; i--) visit(list[i], i);
  }

  get(id: number): BuffItem | undefined {
    return this._bufflist.find((buff) => buff.ID === id);
  }

  isHasID(ids: readonly number[]): BuffItem | undefined {
    return this._bufflist.find((buff) => ids.includes(buff.ID));
  }

  /** Hands over the held buff of that id, and spends it unless it is to stay. */
  use(id: number, remove = true, visit?: (buff: BuffItem) => void): void {
    const buff = this.get(id);
    if (!buff) return;
    visit?.(buff);
    if (remove) this.clearBuff(buff);
  }

  isHasAttr(attribute: GameatrDefine): boolean {
    return this._bufflist.some((buff) => buff.attrMap.has(attribute));
  }

  getAttr(attribute = GameatrDefine.exp, fallback = 0): number {
    return this.attrMapAll.getor(attribute, fallback);
  }

  getAttrSync(attribute = GameatrDefine.exp, visit: (sum: number) => void): void {
    const carriers = this.attrBuffMap.get(attribute) ?? [];
    visit(carriers.reduce((sum, buff) => sum + buff.attrMap.getor(attribute, 0), 0));
  }

  getAttrAsync(attribute?: GameatrDefine): Promise<number> {
    return new Promise((resolve) => this.getAttrSync(attribute, resolve));
  }

  getArrAttr(buffs: readonly BuffItem[], sums = this._letMap): AttrMap {
    sums.clear();
    for (const buff of buffs) addTo(sums, buff.attrMap);
    return sums;
  }

  getAttrByIDs(ids: readonly number[], visit: (sums: AttrMap) => void): void {
    visit(this.getArrAttr(this._bufflist.filter((buff) => ids.includes(buff.ID))));
  }

  /** The active buffs that boost the buff or the skill in question. */
  getSpecificBuff({ buffID, skillID }: BuffQuery): BuffItem[] {
    const covers = (ids: number[] | undefined, id: number | undefined) =>
      !ids || id === undefined || ids.includes(id);
    return this._bufflist.filter(
      (buff) => buff.isActive && covers(buff.cutVo.buffId, buffID) && covers(buff.cutVo.skillId, skillID),
    );
  }

  getSpecificBuffAttr(query: BuffQuery): AttrMap {
    return this.getArrAttr(this.getSpecificBuff(query));
  }
}

function addTo(sums: AttrMap, amounts: AttrMap): void {
  for (const [attribute, amount] of amounts.map) sums.add(attribute, amount);
}
