import { component, type Size } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { ListenID } from '#game/ListenID';
import { DragonBody } from '#game/module/fight/entity/DragonBody';
import { Role } from '#game/module/fight/entity/Role';
import { ModeCfg } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { TideDefendModel } from '../TideDefendModel';
import type { TideWorld } from './TideWorld';

const TURRET = 30400;
/** Of its picture: what can be hit. */
const BODY = 0.7;
const SPARK_RISE = 15;

/** The turret: it fires up the field by itself, and the player moves it sideways. */
@component('MTideDefendRmod')
export class MTideDefendRmod extends Role {
  /** Gates count its volleys, however fast they come. */
  protected override readonly _logicTime = 0;

  override get game(): TideWorld | null {
    return super.game as TideWorld | null;
  }

  override get settingScale(): number {
    return 0.5;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    this.node.changeListener(on, ListenID.M34_GetBuff, this.onGetBuff, this);
  }

  override setRole(): void {
    const roleId = this.game?.miniGameCfg.roleId ?? TURRET;
    this.roleId = roleId;
    this.property ??= new Property.Vo(this);
    this.property.set(ModeCfg.Role.find({ roleId }));
    this.updateProperty();
    this.myData = Cfg.RoleUnlock.get(roleId) ?? null;
    const { startSkill } = this.myData ?? {};
    if (startSkill) this.addSkill(startSkill, true, true);
    this.forwardDirection.setVal(0, 100);
    this.initHp();
    void this.showLife();
  }

  /** Only where something can hurt it. */
  private async showLife(): Promise<void> {
    const { game } = this;
    if (!game || !TideDefendModel.instance.bShowMatrix(game.miniGameCfg)) return;
    const bar = await game.createLifeBar(this);
    bar.isPermanent = true;
  }

  override onNewSize({ width, height }: Size): void {
    this.fitTo({ width: BODY * width, height: BODY * height } as Size);
    this.skillMgr?.launchPoint.set(this.bodyPosition.subSelf(this.position));
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    const taken = super.behit(hurt);
    if (taken) this.game?.showDamageDisplay(taken, this.haedPosition);
    return taken;
  }

  override toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game?.sendEvent('BatchFail');
    quorinSdk.vibrate(0);
    endFight(false);
  }

  /** Every shot sparks at the muzzle. */
  override onSkill(): void {
    const { x, y } = this.haedPosition;
    void this.game?.showEffectByPath('bones/fx_spark', {
      nodeAttr: { x, y: y + SPARK_RISE },
      spAttr: { defaultAnimation: 'fx', isPlayerOnLoad: true },
      delayRemove: 0.3,
    });
  }

  /** A gate has made it better, or worse. */
  private onGetBuff(): void {
    void this.game?.showEffectByPath('bones/skill/fx_buff_ad', {
      nodeAttr: { parent: this.node },
      spAttr: { defaultAnimation: 'animation', isPlayerOnLoad: true },
      delayRemove: 1,
    });
  }

  onCollisionEnter({ comp }: FCollider): void {
    if (comp instanceof DragonBody && comp.curIndex > 0 && comp.owerChains)
      this.behit(comp.owerChains.getHurt());
  }
}
