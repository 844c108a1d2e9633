import { Color, component, field, Label, Node, type Size, Sprite, tween } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Role } from '#game/module/fight/entity/Role';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';
import { ModeCfg } from '#game/module/fight/Game';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GameUtil } from '#game/util/GameUtil';
import type { BackHeroProp } from './BackHeroProp';
import { heroBuffs, supportTalents } from './heroBuffs';
import type { M20Prop_Equip } from './items/M20Prop_Equip';
import { PassType, PropType, RoundStatus } from './kinds';
import type { PackWorld } from './PackWorld';
import type { SavedHome } from './RecordData';

/** Its own, before any bonus. */
const HIT_POINTS = 100;
const ATTACKS = ['attack', 'attack2', 'attack3'];
/** Skills that pour something over him. */
const POURED = [1340, 13400, 13420];
const FLASH = 0.5;
const FLASH_FADE = 0.05;
const HURT = new Color(255, 60, 60);
const HEALED = new Color(0, 255, 0);

/**
 * Whom the run defends. He doesn't fire: the equipment in the pack does. His life is one with theirs: a hit goes to the
 * armour first, then to him, then to the pieces in the order in which they were placed.
 */
@component('BackpackHeroHome')
export class BackpackHeroHome extends Role {
  @field(Sprite) hpSprite!: Sprite;
  @field(Label) hpLabel!: Label;
  @field(Sprite) armorSprite!: Sprite;
  @field(Label) armorLabel!: Label;
  /** Seen only while there is armour. */
  @field([Node]) armorNodeArr!: Node[];

  /** The fighters of this wave. */
  declare petList: BackHeroProp[];
  /** Revives so far. */
  reliveNum = 0;
  lvCfg!: Readonly<RoleLvRow>;
  /** Strength of the white flash. */
  twinkleNum = 0;

  override get game(): PackWorld {
    return super.game as PackWorld;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_Kill, this.onFight_Kill, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
    Notifier.changeListener(on, ListenID.Fight_OnSkillChange, this.resetUI, this, PriorLowest);
  }

  /** He never moves. */
  override registerState(): void {}
  override toMove(): void {}

  // ── Start

  override init(): void {
    super.init();
    this.reliveNum = 0;
    this.twinkleNum = 0;
    this._curArmor = 0;
    this.radius = this.node.height;
  }

  /** Becomes the hero of that level, with all that he brings into a run. */
  setData(row: Readonly<RoleLvRow>): void {
    const { game } = this;
    this.level = 1;
    this.levelExp = 0;
    this.property = new Property.Vo(this, { hp: HIT_POINTS, atk: 0 });
    this.updateProperty();
    this.initHp();
    this.lvCfg = row;
    this.myData = Cfg.RoleUnlock.get(row.roleId) ?? null;
    this.addBuff(BuffId.WaveSilver);
    if (!game.lastReadData) for (const id of this.startBuffs()) this.addBuff(id);
    for (const id of game.passParam.Buff ?? []) this.addBuff(id);
    for (const buff of heroBuffs(game.mode, row)) this.addBuffByData(buff);
    this.initHp();
    this.resetUI();
  }

  private startBuffs(): number[] {
    const { mode, passType } = this.game;
    const { roleId, lv } = this.lvCfg;
    const talents = [...mode.fightHeroBuff(roleId, lv), ...supportTalents(mode, roleId)];
    if (passType !== PassType.ChallengeCoin) return talents;
    // The clock leaves little time to win cards: he begins with what his equipment has learned.
    const cards = mode.cardPool?.norBuffPool[0] ?? [];
    return [...talents, ...mode.getUnlockBuff().unlock.filter((id) => cards.includes(id))];
  }

  /** As he was when the run was closed. */
  restore({ curHp, _level, _levelExp }: SavedHome): void {
    this._level = _level;
    this.levelCfg = ModeCfg.LevelExp.tryGet(_level)[1] ?? null;
    this._nextLevelExp = ModeCfg.LevelExp.tryGet(_level + 1)[1]?.levelUpExp || Number.MAX_SAFE_INTEGER;
    this._levelExp = _levelExp;
    // Nobody comes back dead: a life that can't be read is a whole one.
    if (curHp > 0) this.curHp = curHp;
    Notifier.send(ListenID.Fight_ExpUpdate, _levelExp, 0);
  }

  get saveData(): SavedHome {
    const { curHp, _level, _levelExp, _nextLevelExp, lvCfg } = this;
    return { roleId: lvCfg.roleId, lv: lvCfg.lv, curHp, _level, _levelExp, _nextLevelExp };
  }

  // ── Look

  override get myData(): Readonly<RoleUnlockRow> | null {
    return this._myData;
  }

  override set myData(row: Readonly<RoleUnlockRow> | null) {
    this._myData = row;
    if (row?.spine) void this.wear(row.spine);
    this.onNewSize(this.roleNode!.size);
  }

  private async wear(spine: string): Promise<void> {
    if (!this.mySkeleton || !(await wearSkeleton(this.mySkeleton, spine)) || !this.isActive) return;
    this.mySkeleton.playQueue(['idle']);
    this.onNewSize(this.roleNode!.size);
  }

  /** Where he stands is as far as monsters come. */
  override onNewSize({ height }: Size): void {
    const { x, y } = this.roleNode!;
    const { game } = this;
    this._haedPosition.setVal(x, y + 0.8 * height);
    this._bodyPosition.setVal(x, y + 0.2 * height);
    this.skillMgr?.launchPoint.set(this._haedPosition);
    this.botEffectBox?.setPosition(x, y);
    this.topEffectBox?.setPosition(x, y);
    const bottom = this.bodyPosition.y;
    game.scenceSize[2] = bottom;
    game.scenceSize[3] = bottom + (Manager.vo.designSize.height / 2 / game.gameCamera.cutZoomRatio) * 0.9;
  }

  resetUI(): void {
    if (!this.isActive) return;
    const { curAllHp, maxAllHp, curArmor } = this;
    for (const node of this.armorNodeArr) node.setActive(curArmor > 0);
    this.hpLabel.string = String(Math.round(curAllHp));
    this.armorLabel.string = String(Math.max(0, Math.ceil(curArmor)));
    tween(this.hpSprite)
      .stopLast()
      .to(0.2, { fillRange: curAllHp / maxAllHp })
      .start();
    tween(this.armorSprite)
      .stopLast()
      .to(0.2, { fillRange: curArmor / maxAllHp })
      .start();
  }

  override materialTwinkle(): void {
    this.twinkleNum = FLASH;
    this._mals?.setProperty('setwhite', FLASH);
    quorinSdk.vibrate(0);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.twinkleNum <= 0) return;
    this.twinkleNum -= FLASH_FADE;
    this._mals?.setProperty('setwhite', Math.max(0, this.twinkleNum));
  }

  // ── One life with the equipment

  /** The equipment in the pack, in the order in which it was placed. */
  get equipList(): M20Prop_Equip[] {
    const items = this.game.packView?.propList.arr ?? [];
    return items.filter(({ propType }) => propType === PropType.MergeEquipment) as M20Prop_Equip[];
  }

  private get ownMaxHp(): number {
    return super.maxAllHp;
  }

  override get curHp(): number {
    return this._curHp;
  }

  /** His own share of the life. */
  override set curHp(hp: number) {
    this._curHp = GameUtil.clampf(hp, 0, this.ownMaxHp);
    this.curHpProgress = this._curHp / this.ownMaxHp;
  }

  get curAllHp(): number {
    return this.equipList.reduce((sum, { curHp }) => sum + curHp, this.curHp);
  }

  override get maxAllHp(): number {
    return this.equipList.reduce((sum, { property }) => sum + (property?.cut.hp ?? 0), this.ownMaxHp);
  }

  private sumOf(attribute: Attribute): number {
    return this.buffMgr?.getAttr(attribute) ?? 0;
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    const { game, bodyPosition } = this;
    if (hurt.type === Hurt.Type.Block) {
      void AlertManager.showTipsText('格挡!', {
        parent: game.topUINode,
        position: bodyPosition,
        group: 'Game',
      });
    } else game.showDamageDisplay(hurt, bodyPosition, HURT);

    const absorbed = Math.min(this.curArmor, hurt.val);
    this.curArmor -= absorbed;
    let left = hurt.val - absorbed;
    for (const part of [this, ...this.equipList]) {
      const taken = Math.min(part.curHp, left);
      part.curHp -= taken;
      left -= taken;
    }
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.resetUI();
    this.materialTwinkle();
    if (this.curAllHp <= 0) this.toDead();
    return hurt;
  }

  override treat({ baseVal }: Hurt.Data): void {
    if (this.isDead) return;
    let left = baseVal * (1 + this.sumOf(Attribute.hpPer));
    this.game.showNumTips(Math.round(left), this.bodyPosition, HEALED);
    for (const part of [this, ...this.equipList]) {
      const most = part === this ? this.ownMaxHp : part.maxAllHp;
      const taken = Math.min(most - part.curHp, left);
      part.curHp += taken;
      left -= taken;
    }
    this.resetUI();
  }

  /** Unscaled, no bonus counts. */
  override addArmor(value: number, isScaled = true): void {
    const bonus = isScaled ? this.sumOf(Attribute.shieldPer) : 0;
    const most = this.maxAllHp * (1 + this.sumOf(Attribute.sheildLimit));
    this.curArmor = Math.min(this.curArmor + value * (1 + bonus), most);
    this.resetUI();
  }

  // ── Death and revive

  override toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game.sendEvent('BatchFail');
    this.isCanRelive =
      this.game.passType !== PassType.ChallengeCoin && this.reliveNum < Manager.vo.switchVo.adRevive;
    if (this.isCanRelive) {
      this.reliveNum++;
      Notifier.send(ListenID.Fight_OpenReliveView);
    } else Notifier.send(ListenID.Fight_End, false);
  }

  /** Everything is whole again, the pack opens, and the lost wave comes once more. */
  override relive(): void {
    const { game } = this;
    const { adReviveSliverCoin: silver } = Manager.vo.switchVo;
    game.clearAllMonster();
    game.clearAllBullet();
    this.buffMgr?.clearDebuff();
    this.isDead = false;
    for (const part of [this, ...this.equipList]) part.initHp();
    game.knapsackMgr.addGoods(CurrencyConfigDefine.silver, silver);
    void Manager.items?.showItemTips({
      itemID: CurrencyConfigDefine.silver,
      nodeAttr: { scale: 0.8 },
      timeScale: 2,
    });
    this.resetUI();
    game.bronMonsterMgr!.repeatWave();
  }

  // ── What happens in the fight

  private onFight_RoundState(): void {
    if (this.game.bronMonsterMgr?.cutStatus !== RoundStatus.BATTLE) return;
    this.curArmor = 0;
    this.buffMgr?.clearDebuff();
    this.resetUI();
  }

  private onFight_Kill({ exp }: MonsterOrder): void {
    if (exp) this.addExp(exp);
  }

  /** He or one of his fighters has killed it. */
  override onKill(kind: Parameters<Role['onKill']>[0]): void {
    this.node.emit(ListenID.Fight_Kill, kind);
  }

  /** A piece of equipment acts: he swings his arm. */
  override onSkill({ id }: BaseSkill): void {
    this.mySkeleton?.playQueue([GameUtil.randomArr(ATTACKS)!, 'idle']);
    if (!POURED.includes(id)) return;
    void this.game.showEffectByPath('bones/skill/fx_draw', {
      nodeAttr: { position: this.bodyPosition.clone() },
      delayRemove: 1,
    });
  }

  override OnBuff(row?: BuffRow): void {
    super.OnBuff(row);
    this.resetUI();
  }
}
