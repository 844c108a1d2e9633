import { component, field, Label, Sprite } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { RoleId } from '#game/config/ids';
import type { MVC } from '#game/framework/MVC';
import { State } from '#game/fsm/State';
import { Manager } from '#game/manager/Manager';
import type { MonsterTidalState } from '#game/module/fight/state/MonsterTidalState';
import { offerCards } from '#game/module/fight/util/drops';
import { endFight } from '#game/module/fight/util/endFight';
import { showImpact } from '#game/module/fight/util/showImpact';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import { MonsterTidal } from './MonsterTidal';
import type { Role } from './Role';

/** Pools of cards. */
const NORMAL = 1;
const HIGH = 2;

/** Loses the fight when it reaches the hero's line; a barrel carries a reward instead, and just passes. */
@component('MonsterTideDefend')
export class MonsterTideDefend extends MonsterTidal {
  /** Heard when a shot hits it; 0 = nothing. */
  @field(Number) SoundId = 0;
  /** Seen when a shot hits it. */
  @field(String) bombImgStr = '';
  @field(Label) LifeLabelMn: Label | null = null;
  @field(Label) LifeLabelBoss: Label | null = null;
  @field(Sprite) img_bx: Sprite | null = null;
  private shownHp: number | null = null;

  get mode(): MVC.BaseModel | null {
    return this.game!.mode;
  }

  private get hero(): Role | null {
    return this.game!.mainRole as Role | null;
  }

  get bBarrel(): boolean {
    return Boolean(this.lvCfg.dropExpRatio);
  }

  /** Formations come down in order. */
  override get bAligning(): boolean {
    return Boolean(this.lvCfg.bronMatrix);
  }

  override init(): void {
    super.init();
    // Straight down its lane.
    (this.fsm!.getStateByTag(State.Type.MOVE) as MonsterTidalState.MoveState).dtMoveX = 0;
    this.shownHp = null;
    this.showChest();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.upMonHp();
    this.reachPos();
  }

  reachPos(): void {
    const { hero } = this;
    if (!this.isActive || !hero || this.node.y > hero.haedPosition.y) return;
    if (this.bBarrel) this.removeEntityToUpdate();
    else endFight(false);
  }

  upMonHp(): void {
    const hp = Math.max(0, Math.ceil(this.curHp));
    if (hp === this.shownHp) return;
    this.shownHp = hp;
    const text = hp > 0 ? GameUtil.changeNumStr(hp, 4) : '';
    if (this.LifeLabelBoss) this.LifeLabelBoss.string = this.bBarrel ? text : '';
    if (!this.LifeLabelMn) return;
    this.LifeLabelMn.string = this.bBarrel ? '' : text;
    this.LifeLabelMn.node.setPosition(0, (this.roleNode?.height ?? 0) / 2);
  }

  /** A barrel's reward is a choice of cards, never goods. */
  override droppedItems(): void {
    const { dropExpRatio } = this.lvCfg;
    const [drop] = dropExpRatio ? this.game!.getDroppedItems(dropExpRatio) : [];
    if (drop?.id !== CurrencyConfigDefine.buffSelect) return;
    offerCards({ type: drop.num === HIGH ? HIGH : NORMAL });
  }

  onCollisionEnter(other: FCollider): void {
    const hero = this.hero?.myData;
    if (this.bBarrel || !hero || hero.id === RoleId.Turret) return;
    showImpact(this.game!, other, this.SoundId, this.bombImgStr, 15);
  }

  /** The chest on a barrel tells how good its cards are. */
  private showChest(): void {
    const chests = this.lvCfg.dropExpRatio?.filter(([item]) => item === CurrencyConfigDefine.buffSelect);
    const chest = chests?.lastVal;
    this.img_bx?.node.setActive(Boolean(chest));
    if (!chest || !this.img_bx) return;
    const picture = `img/ModeChains/icon_tcs_bx0${chest[1] === 1 ? 1 : 3}`;
    Manager.loader.loadSpriteToSprit(picture, this.img_bx, this.node);
  }
}
