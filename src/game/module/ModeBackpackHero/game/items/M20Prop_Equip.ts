import { component, Layout, LayoutType, type Node, type Size, Sprite, tween } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import type { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Property } from '#game/module/fight/util/Property';
import { GameUtil } from '#game/util/GameUtil';
import { choiceLevel } from '../choiceLevel';
import { BlockSize, equipArmor, equipWeapon, PropType, ReactionType, RoundStatus } from '../kinds';
import type { M20_PackBlockItem } from '../M20_PackBlockItem';
import type { SavedProp } from '../RecordData';
import { clearAuras, spreadAuras } from './auras';
import { payCoins } from './coinBag';
import { type Figures, M20Prop, type Reaction } from './M20Prop';
import type { GemData, M20Prop_Gemstone } from './M20Prop_Gemstone';
import { type FightingStats, getPropertyCfg, type SupportStats, wordsFor } from './stats';
import { type Stomach, swallow } from './swallow';

/** Two pieces react when their middles are nearer than this, squared. */
const REACH = BlockSize ** 1.8;

const CHOICE = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
/** What rising and offered pieces show, by merge level. */
const BURSTS: Record<number, [figure: string, sound: SoundDefine] | undefined> = {
  2: ['bones/ui/fx_compound_blue', SoundDefine.ui_mergelv2],
  3: ['bones/ui/fx_compound_yellow', SoundDefine.ui_mergelv3],
  4: ['bones/ui/fx_compound_purple', SoundDefine.ui_mergelv4],
};
const GLOWS: Record<number, string | undefined> = {
  2: 'bones/ui/fx_promotel_blue',
  3: 'bones/ui/fx_promotel_yellow',
  4: 'bones/ui/fx_promotel_purple',
};
/** Whose gems stand side by side. */
const WIDE = [21, 31, 33];

interface SavedEquip extends SavedProp {
  gemStones: GemData[];
  buffList: { ID: number; cfg: BuffRow; buffLayer: number; curBuffTime: number; tempData: object }[];
  skillList: number[];
  property?: { extra: Property.Vo['extra'] };
  extraProperty?: SupportStats;
}

/** Weapons, armour and coin bags, which merge into higher levels and carry gems, and the pieces that enlarge the pack. */
@component('M20Prop_Equip')
export class M20Prop_Equip extends M20Prop {
  /** At the level that the player has raised it to. */
  equipCfg!: Readonly<EquipLvRow>;
  extraProperty: SupportStats = { armor: 0, armorRate: 0, heal: 0, healRate: 0, sliverCoin: 0 };
  gemStones: M20Prop_Gemstone[] = [];
  /** What is merged into it: it goes when this piece has risen. */
  private meal: M20Prop_Equip | null = null;

  // ── What it is

  get isEquipment(): boolean {
    return this.propType === PropType.MergeEquipment;
  }

  get isWeapon(): boolean {
    return equipWeapon.includes(this.roleID);
  }

  get isArmor(): boolean {
    return equipArmor.includes(this.roleID);
  }

  /** An advanced form of its level. */
  override get isMerge(): boolean {
    const { equipId, lv } = this.mergeCfg;
    return Cfg.EquipMergeLv.find({ equipId, lv }) !== this.mergeCfg;
  }

  override get nextLv(): Readonly<EquipMergeLvRow> | undefined {
    const { equipId, lv } = this.mergeCfg;
    return Cfg.EquipMergeLv.find({ equipId, lv: lv + 1 });
  }

  get isMaxLv(): boolean {
    return !this.nextLv;
  }

  /** It carries as many gems as its merge level. */
  get isGemMax(): boolean {
    return this.gemStones.length >= this.mergeCfg.lv;
  }

  override get prorSkillId(): number | undefined {
    return (this.mergeCfg.skill ?? this.equipCfg.skill)[0];
  }

  override get figureData(): Figures {
    return this.perSecond(this.property?.cut, this.extraProperty);
  }

  override get figureNextData(): Figures {
    const next = this.nextLv;
    if (!next) return this.figureData;
    const { property, extraProperty } = getPropertyCfg(this.equipCfg, next);
    return this.perSecond(property, extraProperty);
  }

  private perSecond(stats: Pick<FightingStats, 'atk'> | undefined, { heal, armor }: SupportStats): Figures {
    const cd = this.firstSkill?.cutVo.cd;
    if (!stats || !cd) return { Atk: 0, Hp: 0, Def: 0 };
    return { Atk: stats.atk / cd, Hp: heal / cd, Def: armor / cd };
  }

  getExhibitMsg(attribute: GameatrDefine, value: number): string {
    return wordsFor(this, attribute, value);
  }

  protected override get animation(): string | undefined {
    const stomach = this.buffMgr?.get(BuffId.Swallows)?.tempData as Stomach | undefined;
    const eaten = stomach?.SwallowIDs?.length;
    return eaten ? `0${eaten}` : super.animation;
  }

  // ── Making

  override set(row: Readonly<EquipMergeLvRow>, saved?: SavedProp): void {
    super.set(row, saved);
    const equipId = this.roleCfg.id;
    const lv = this.game.mode.getEquipLv(equipId);
    this.equipCfg = Cfg.EquipLv.find({ equipId, lv }) ?? Cfg.EquipLv.find({ equipId })!;
    this.gemStones = [];
    void this.showArt();
    this.resetGemStones();
    if (!this.isEquipment) return;
    this.setProperty();
    this.curHp = this.maxAllHp;
    for (const buff of row.buff ?? []) this.addBuff(buff);
  }

  setProperty(): void {
    const { property, extraProperty } = getPropertyCfg(this.equipCfg, this.mergeCfg);
    this.extraProperty = extraProperty;
    this.property ??= new Property.Vo(this);
    this.property.set(property);
    this.skillMgr?.clearAll();
    const { skill = this.equipCfg.skill, bulletId } = this.mergeCfg;
    for (const id of skill) {
      const added = this.addSkill(id, false);
      if (added && bulletId) added.skillCfg.bulletId = added.cutVo.bulletId = bulletId;
    }
    this.updateProperty();
  }

  private async showArt(): Promise<void> {
    const { mergeCfg, img } = this;
    this.resetState();
    const picture = await Manager.loader.loadSpriteToSprit(mergeCfg.res, img, this.node);
    if (this.isValid && this.mergeCfg === mergeCfg) this.resetState(picture.size);
  }

  override resetState(art: Size | undefined = this.img.spriteFrame?.size): void {
    super.resetState(art);
    this.resetGemStones();
  }

  /** A glow for an offer that is worth more. */
  async showWorth(): Promise<void> {
    const glow = this.isEquipment ? GLOWS[this.mergeCfg.lv] : undefined;
    if (!glow || this.promotelEffect) return;
    const figure = await this.packView.showFigure(glow, { parent: this.node, zIndex: -1 }, { loop: true });
    const isUsed = !this.isValid || this.promotelEffect || this.blockList.length > 0;
    if (isUsed) figure.destroy();
    else this.promotelEffect = figure;
  }

  resetGemStones(): void {
    const row = this.node.getChildByName('gemStones')!;
    const { pointList, blockType, gemStones } = this;
    row.setActive(this.isEquipment && gemStones.length > 0);
    // In the corner of its lowest cell on the left: a corner piece may have none in its own.
    const corner = pointList.reduce((first, cell) =>
      cell.x < first.x || (cell.x === first.x && cell.y < first.y) ? cell : first,
    );
    row.setPosition(corner.x - BlockSize / 2 + 10, corner.y - BlockSize / 2 + 10);
    row.getComponent(Layout)!.type = WIDE.includes(blockType) ? LayoutType.HORIZONTAL : LayoutType.VERTICAL;
    row.children.forEach((slot: Node, i: number) => {
      const gem = gemStones[i];
      slot.setActive(!!gem);
      if (gem) void Manager.loader.loadSpriteToSprit(gem.gemCfg.res, slot.getComponent(Sprite)!, this.node);
    });
  }

  protected override onTap(): void {
    if (this.isEquipment)
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_EquipMergeInfo', MVC.openArgs().setParam(this));
  }

  // ── Reactions

  override checkReaction(item: M20Prop): Reaction | undefined {
    if (!this.isEquipment || item === this || !item.isUnlock || !this.isUnlock) return undefined;
    const d = this.node.position.distanceSqr(item.node.position);
    if (d > REACH) return undefined;
    if (item instanceof M20Prop_Equip) {
      if (item.mergeCfg === this.mergeCfg && item.nextLv) return { type: ReactionType.Upgrade, item, d };
      return item.buffMgr?.get(BuffId.Swallows) ? { type: ReactionType.SWALLOW, item, d } : undefined;
    }
    return item.roleID === ReactionType.Sacrifice ? { type: ReactionType.Sacrifice, item, d } : undefined;
  }

  override setReaction({ type, item, d }: Reaction): void {
    if (type === ReactionType.SWALLOW) swallow(item as M20Prop_Equip, this);
    else if (type === ReactionType.Sacrifice) item.setReaction({ type, item: this, d });
    else this.mergeInto(item as M20Prop_Equip);
  }

  /** Too many gems for the next level: the player decides. */
  private mergeInto(target: M20Prop_Equip): void {
    const gems = [...target.gemStones, ...this.gemStones];
    const excess = gems.length - target.nextLv!.lv;
    if (excess <= 0) {
      this.setCompound(target, this);
      return;
    }
    // There it stays without a yes.
    this.packView.setInSpareBox(this);
    AlertManager.showSelectAlert({
      title: '提示',
      desc: formatStr('合成后的装备宝石数量超过上限，会随机销毁%d个宝石，确定合成吗?', excess),
      confirmText: '确认',
      confirm: () => {
        for (const gem of GameUtil.getRandomInArray(gems, excess)) {
          for (const piece of [target, this]) if (piece.gemStones.includes(gem)) piece.breakGem(gem);
        }
        this.packView.removeInPack(this);
        this.setCompound(target, this);
      },
    });
  }

  /** The target rises, and only then the other one goes: until the player has chosen a way both are there. */
  setCompound(target: M20Prop_Equip, dragged: M20Prop_Equip): void {
    dragged.node.setActive(false);
    target.meal = dragged;
    target.upgrade();
  }

  private finishMeal(): void {
    const { meal, role } = this;
    if (!meal) return;
    this.meal = null;
    for (const gem of [...meal.gemStones]) if (!this.isGemMax) this.setMosaic(gem);
    meal.gemStones = meal.gemStones.filter((gem) => !this.gemStones.includes(gem));
    meal.unuse();
    const luck = role?.buffMgr?.get(BuffId.MergesLiftMore);
    if (luck?.isWeight) this.packView.later(0.2, () => this.isValid && this.upgrade());
    if (role?.buffMgr?.get(BuffId.MergesPay)) {
      const { lv } = this.mergeCfg;
      this.packView.paySilver(this.node, lv, lv);
    }
    this.packView.lesson.onMerged();
  }

  /** One merge level up. Where there are several ways, the player chooses, and this is called again with the row. */
  override upgrade(row?: Readonly<EquipMergeLvRow>): void {
    const { equipId, lv } = this.mergeCfg;
    const ways = row ? [row] : Cfg.EquipMergeLv.filter({ equipId, lv: lv + 1 });
    if (ways.length === 0) return;
    if (ways.length > 1 && this.mayChoose) {
      this.askForWay(ways);
      return;
    }
    this.become(ways[0]);
    for (const buff of ways[0].buff ?? []) this.addBuff(buff);
    this.buffMgr?.clearBuffByID(BuffId.Copied);
    this.removePromotelEffect();
    const burst = BURSTS[ways[0].lv];
    if (burst) {
      void this.packView.showFigure(burst[0], { parent: this.node }, {}, 1);
      Manager.audio.playAudio(burst[1]);
    }
    if (ways[0].lv === 3 && this.mayChoose && this.game.mode.canMergeEquip.includes(equipId)) {
      const promise =
        '<outline color=black width=2>合成至<color=#00ff00>4级</c>解锁进阶<color=#0fffff>%s</color></outline>';
      this.showTips(formatStr(promise, this.roleCfg.roleName));
    }
    this.finishMeal();
    Notifier.send(ListenID.Fight_OnSkillChange, []);
  }

  /** Several pieces may rise at once: one question comes after the other, and one for each piece. */
  private askForWay(list: readonly Readonly<EquipMergeLvRow>[]): void {
    if (UIManager.queue.some(({ type, args }) => type === CHOICE && args?.param.prop === this)) return;
    UIManager.OpenInQueue(CHOICE, MVC.openArgs().setParam({ prop: this, list }).setMustCome());
  }

  override downgrading(): void {
    const { equipId, lv } = this.mergeCfg;
    const row = Cfg.EquipMergeLv.find({ equipId, lv: lv - 1 });
    if (!row) return;
    this.become(row);
    void this.packView.showFigure('bones/ui/fx_down', { parent: this.node }, {}, 1);
    Notifier.send(ListenID.Fight_OnSkillChange, []);
  }

  /** Whether the player is asked which way the piece goes beyond level 3. */
  private get mayChoose(): boolean {
    return this.equipCfg.lv >= choiceLevel(this.roleCfg);
  }

  private become(row: Readonly<EquipMergeLvRow>): void {
    const most = this.maxAllHp;
    this.mergeCfg = row;
    this.setProperty();
    this.curHp += this.maxAllHp - most;
    void this.showArt();
    const { figure, artScale } = this;
    tween(figure)
      .stopLast()
      .to(0.1, { scale: 1.25 * artScale, angle: 0 })
      .to(0.2, { scale: artScale })
      .start();
  }

  /** Sets a gem into it, while there is a free place: what the gem gives belongs to the piece then. */
  setMosaic(gem: M20Prop_Gemstone): void {
    if (!gem.isValid || this.isGemMax) return;
    this.hold(gem);
    for (const buff of gem.gemCfg.buff ?? []) this.addBuff(buff);
  }

  private hold(gem: M20Prop_Gemstone): void {
    this.gemStones.push(gem);
    gem.node.setActive(false);
    gem.node.parent = this.node;
    this.packView.forget(gem);
    this.resetGemStones();
  }

  /** The gem is gone, and what it gave. */
  private breakGem(gem: M20Prop_Gemstone): void {
    this.gemStones = this.gemStones.filter((each) => each !== gem);
    for (const id of gem.gemCfg.buff ?? []) {
      const gift = this.buffMgr?.get(id);
      if (gift && gift.buffLayer > 1) gift.unuseLayer();
      else this.buffMgr?.clearBuffByID(id);
    }
    gem.unuse();
  }

  /** Takes over what another piece is, beside what this one is itself. */
  cloneBy(source: M20Prop_Equip): void {
    const { base, extra } = source.property!;
    const own = this.property!.extra;
    for (const key of Object.keys(own) as (keyof typeof own)[]) own[key] += base[key] + extra[key];
    for (const key of Object.keys(this.extraProperty) as (keyof SupportStats)[]) {
      this.extraProperty[key] += source.extraProperty[key];
    }
    for (const { id } of source.skillMgr?.skills ?? []) this.addSkill(id);
    for (const { ID, cutVo, buffLayer } of source.buffMgr?.bufflist ?? []) {
      const held = this.buffMgr?.get(ID)?.buffLayer ?? 0;
      this.addBuffByData(cutVo)?.setLayer(Math.min(held + buffLayer, cutVo.isOverlay));
    }
    this.updateProperty();
    this.curHp += source.curHp;
    this.resetState();
  }

  /** Shrinks to one cell: the first that it covers, if it lies in the pack. */
  setMin(): void {
    const [cell] = this.blockList;
    this.packView.removeInPack(this);
    this.resetBlockType(1);
    if (cell) this.packView.setInPack(this, [cell]);
    else this.packView.setInSpareBox(this);
    this.resetState();
  }

  override excute(): void {
    payCoins(this);
  }

  // ── Neighbours

  override checkBuffEffect(cells?: readonly M20_PackBlockItem[], isApplied = false): Set<M20Prop> {
    return spreadAuras(this, cells, isApplied);
  }

  /** What neighbours give each other holds for one wave. */
  onFight_RoundState(status = this.game.bronMonsterMgr!.cutStatus): void {
    if (status === RoundStatus.SELECTEQUIP) this.clearSpecialBuff();
    if (status === RoundStatus.BATTLE) this.checkBuffEffect(undefined, true);
  }

  clearSpecialBuff(): void {
    clearAuras(this);
  }

  // ── Storing

  override get saveData(): SavedProp {
    const { gemStones, blockType, buffMgr, skillMgr, property, extraProperty, isEquipment } = this;
    return {
      ...super.saveData,
      gemStones: gemStones.map(({ gemData }) => ({ ...gemData })),
      blockType,
      buffList: (buffMgr?.bufflist ?? []).map(({ saveData }) => saveData),
      skillList: skillMgr?.skills.map(({ id }) => id) ?? [],
      ...(isEquipment && {
        property: { extra: { ...property!.extra } },
        extraProperty: { ...extraProperty },
      }),
    };
  }

  override readData(stored: SavedProp): void {
    if (!this.isEquipment) return;
    const saved = stored as SavedEquip;
    for (const { cfg, ...state } of saved.buffList ?? []) this.addBuffByData(cfg)?.setAttribute(state);
    const held = this.skillMgr?.skillIDs ?? [];
    for (const id of saved.skillList ?? []) if (!held.includes(id)) this.addSkill(id);
    Object.assign(this.property!.extra, saved.property?.extra);
    if (saved.extraProperty) this.extraProperty = { ...saved.extraProperty };
    for (const gem of saved.gemStones ?? []) void this.restoreGem(gem);
    this.clearSpecialBuff();
    this.updateProperty();
    this.curHp = saved.curHp;
    this.resetState();
  }

  private async restoreGem(gemData: GemData): Promise<void> {
    const row = Cfg.EquipMergeLv.get(gemData.mergeID);
    if (!row) return;
    const gem = (await this.packView.newProp(row)) as M20Prop_Gemstone;
    if (!this.isValid) return gem.unuse();
    gem.readData({ ...gem.saveData, isUnlock: true, gemData });
    // What it gives was stored with the piece, which may have lost a level since.
    this.hold(gem);
  }
}
