import { component, field, Label, Sprite } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Role } from '#game/module/fight/entity/Role';
import { ModeCfg } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { pickRandomIdFromPool } from '#game/module/fight/util/pickRandomIdFromPool';
import { showPowerUpEffect } from '#game/module/fight/util/showPowerUpEffect';
import { GameUtil } from '#game/util/GameUtil';
import { LaneObstacle } from './LaneObstacle';

/** A barrel that opens after a number of hits, regardless of their damage. The hero or the pet gets the buff inside. */
@component('ModeGuardingPail')
export class ModeGuardingPail extends LaneObstacle {
  /** Name of the buff in the barrel. */
  @field(Label) lb_desc!: Label;
  /** Number of hits left until the barrel opens. */
  @field(Label) lb_num!: Label;
  @field(Sprite) img_icon!: Sprite;
  /** Face of the hero or pet that gets the buff. */
  @field(Sprite) img_bx!: Sprite;
  protected override readonly stopHeightAboveHero = 130;
  getBuffId = 0;
  private displayedHp = -1;

  private get givesBuffToHero(): boolean {
    return this.lvCfg.dropExpRatio?.[0][0] === CurrencyConfigDefine.buffIdDrop;
  }

  private get buffReceiver(): Role | null {
    const { game } = this;
    return (this.givesBuffToHero ? (game?.mainRole as Role | undefined) : game?.rolePet) ?? null;
  }

  override init(): void {
    super.init();
    this.displayedHp = -1;
    const value = this.lvCfg.dropExpRatio?.[0][3] ?? 0;
    this.getBuffId = this.givesBuffToHero ? value : (pickRandomIdFromPool(value) ?? 0);
    this.showInfo();
  }

  showInfo(): void {
    const buff = ModeCfg.Buff.get(this.getBuffId);
    this.lb_desc.string = buff?.name ?? '';
    if (buff?.icon) void Manager.loader.loadSpriteToSprit(buff.icon, this.img_icon, this.node);
    const icon = this.buffReceiver?.myData?.icon;
    if (icon) void Manager.loader.loadSpriteToSprit(icon, this.img_bx, this.node);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.upMonHp();
  }

  upMonHp(): void {
    const hp = Math.max(0, Math.ceil(this.curHp + this.curArmor));
    if (hp === this.displayedHp) return;
    this.displayedHp = hp;
    this.lb_num.string = hp > 0 ? GameUtil.changeNumStr(hp, 6) : '';
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    if (this.curArmor > 0) this.curArmor--;
    else {
      this.curHp--;
      this.game?.showNumTips(1, this.haedPosition);
    }
    this.materialTwinkle();
    this.node.emit(ListenID.Fight_BeHit, hurt);
    if (this.curHp <= 0) this.toDead(hurt);
    return hurt;
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    super.toDead(hurt);
    const { x, y } = this.bodyPosition;
    void this.game?.showEffectByPath('bones/monster/flower', {
      nodeAttr: { x, y },
      spAttr: { defaultAnimation: 'explosion', isPlayerOnLoad: true },
      delayRemove: 1,
    });
  }

  override droppedItems(): void {
    const { buffReceiver } = this;
    if (this.getBuffId && buffReceiver) {
      buffReceiver.addBuff(this.getBuffId);
      showPowerUpEffect(buffReceiver, SoundDefine.ui_mergelv2);
    }
    Notifier.send(ListenID.M38_DropPail, this.node.x < 0 ? 1 : 2);
  }
}
