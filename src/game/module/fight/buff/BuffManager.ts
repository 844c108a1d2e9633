import { findClass, log } from '#engine';
import { type BuffRow, BuffType } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { TMap } from '#game/framework/collections/TMap';
import { Notifier } from '#game/framework/notify/Notifier';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { EntityType } from '#game/module/fight/entity/EntityType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import type { AttributeMap, BuffItem, BuffVo } from './BuffItem';

/** Selects buffs by the buff or skill that they strengthen. Buffs that aren't limited to certain IDs always match. */
interface BuffQuery {
  buffID?: number;
  skillID?: number;
}

/** Seconds from the last change of a hero's buffs until the UI is notified. */
const BUFF_CHANGE_EVENT_DELAY_SECONDS = 0.2;

/** An entity's buffs, and the total bonuses that they give to its attributes. */
export class BuffManager {
  isBanMove = false;
  isInvincible = false;
  isDisarm = false;
  /** The total bonus that all buffs give to each attribute. */
  readonly attrMapAll: AttributeMap = new TMap();
  /** For each attribute, the buffs whose table rows list it. */
  readonly attrBuffMap = new TMap<GameatrDefine, BuffItem[]>();

  /**
   * This array is always replaced and never modified, so that buffs can be added and removed while it is being
   * iterated.
   */
  private _bufflist: readonly BuffItem[] = [];
  /** Reused as the result of every query, so each query overwrites the previous result. */
  private readonly _letMap: AttributeMap = new TMap();
  private _buffChangMsg: Watcher | undefined;

  constructor(readonly ower: OrganismBase) {
    // Place the effects at the centre of the body. The offset is converted to the entity's local scale.
    const { x, y } = ower.bodyPosition.sub(ower.position).mulSelf(1 / (ower.scale || 1));
    const createEffectBox = (name: string, zIndex: number) =>
      ower.node.getORaddChildByName(name).setAttribute({ zIndex, x, y });
    ower.botEffectBox = createEffectBox('botEffectBox', -9);
    ower.topEffectBox = createEffectBox('topEffectBox', 999);
  }

  /** The buffs in the order in which they were added. */
  get bufflist(): readonly BuffItem[] {
    return this._bufflist;
  }

  // ── Adding buffs

  add(id: number, stacks = 1): BuffItem | undefined {
    const row = ModeCfg.Buff.tryGet(id)[1];
    if (row) return this.addByData(row, stacks);
    log.error('没有找到buffid:', id);
    return undefined;
  }

  /** Adds a buff. If the entity already has the buff, it gains a stack, or restarts if it can't stack. */
  addByData(row: BuffRow, stacks = 1): BuffItem | undefined {
    let buff = this.get(row.id);
    if (!buff) {
      buff = this.createBuffByType(row);
      if (!buff) return undefined;
      buff.setOwner(this.ower);
      buff.load(row);
      this._bufflist = [...this._bufflist, buff];
    } else if ((row.isOverlay ?? 1) > 1) {
      buff.setMaxStacks(row.isOverlay!);
      if (buff.isMaxLayer) return undefined;
      buff.addLayer();
    } else {
      buff.load(row);
    }
    if (stacks > 1) buff.setLayer(stacks);
    this.onBuffChanges(row);
    return buff;
  }

  createBuffByType({ className = 'Buff_Default' }: BuffRow): BuffItem | undefined {
    const Type = findClass<BuffItem>(className);
    if (!Type) log.error("can't find class by name", className);
    return Type && new Type();
  }

  // ── Removing buffs

  /** Removes the buff. Without an argument, removes all buffs. */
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
      if (buff.cutVo.type === BuffType.Debuff) this.clearBuff(buff);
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

  // ── Updating buffs

  onUpdate(dt: number): void {
    for (const buff of this._bufflist) {
      // Another buff may have removed this buff during the loop.
      if (!this._bufflist.includes(buff)) continue;
      buff.onUpdate(dt);
      if (buff.curBuffTime > 0) continue;
      buff.runPendingOnLoadCalls();
      this.clearBuff(buff);
    }
  }

  /** Recalculates the attribute sums and notifies the owner. If the owner is a hero, the UI is notified, too. */
  onBuffChanges(row?: BuffRow | BuffVo): void {
    if (!this.ower.isValid) return;
    this.attrBuffMap.clear();
    this.attrMapAll.clear();
    for (const buff of this._bufflist) {
      buff.checkGain();
      for (const attribute of buff.cutVo.attr) {
        const buffs = this.attrBuffMap.get(attribute);
        if (buffs) buffs.push(buff);
        else this.attrBuffMap.set(attribute, [buff]);
      }
      addToAttributeTotals(this.attrMapAll, buff.attrMap);
    }
    this.isBanMove = this.attrMapAll.has(GameatrDefine.freeze);
    this.isInvincible = this.attrMapAll.has(GameatrDefine.invincible);
    this.isDisarm = this.attrMapAll.has(GameatrDefine.disarm);
    if (this.ower.entityType === EntityType.Role) this.scheduleBuffChangeEvent();
    this.ower.node.emit(ListenID.Fight_OnBuff, row);
  }

  private scheduleBuffChangeEvent(): void {
    this._buffChangMsg?.cancel();
    this._buffChangMsg = this.ower.delayByGame(
      () => Notifier.send(ListenID.Fight_OnBuffChange, this._bufflist),
      BUFF_CHANGE_EVENT_DELAY_SECONDS,
    );
  }

  // ── Finding buffs and reading their attributes

  /** Calls `visit` for each buff, from last to first. */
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

  /** If the entity has the buff with this ID, passes it to `visit` and then removes it, unless `remove` is false. */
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
    const buffs = this.attrBuffMap.get(attribute) ?? [];
    visit(buffs.reduce((sum, buff) => sum + buff.attrMap.getor(attribute, 0), 0));
  }

  getAttrAsync(attribute?: GameatrDefine): Promise<number> {
    return new Promise((resolve) => this.getAttrSync(attribute, resolve));
  }

  getArrAttr(buffs: readonly BuffItem[], sums = this._letMap): AttributeMap {
    sums.clear();
    for (const buff of buffs) addToAttributeTotals(sums, buff.attrMap);
    return sums;
  }

  getAttrByIDs(ids: readonly number[], visit: (sums: AttributeMap) => void): void {
    visit(this.getArrAttr(this._bufflist.filter((buff) => ids.includes(buff.ID))));
  }

  /** Returns the active buffs that strengthen the given buff or skill. */
  getSpecificBuff({ buffID, skillID }: BuffQuery): BuffItem[] {
    const matches = (ids: number[] | undefined, id: number | undefined) =>
      !ids || id === undefined || ids.includes(id);
    return this._bufflist.filter(
      (buff) => buff.isActive && matches(buff.cutVo.buffId, buffID) && matches(buff.cutVo.skillId, skillID),
    );
  }

  getSpecificBuffAttr(query: BuffQuery): AttributeMap {
    return this.getArrAttr(this.getSpecificBuff(query));
  }
}

function addToAttributeTotals(sums: AttributeMap, amounts: AttributeMap): void {
  for (const [attribute, amount] of amounts.map) sums.add(attribute, amount);
}
