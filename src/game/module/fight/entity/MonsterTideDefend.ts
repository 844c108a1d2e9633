import { component, field, Label, type Size, Sprite } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { RoleId } from '#game/config/ids';
import type { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { offerCards } from '#game/module/fight/util/drops';
import { endFight } from '#game/module/fight/util/endFight';
import { showBulletImpact } from '#game/module/fight/util/showBulletImpact';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import { MonsterTidal } from './MonsterTidal';
import type { Role } from './Role';

const NORMAL_CARD_POOL_TYPE = 1;
const HIGH_QUALITY_CARD_POOL_TYPE = 2;

/**
 * A monster that moves down to the hero's line. The player loses when a monster reaches this line. Barrels, which
 * contain a reward, also belong to this class, but simply disappear there.
 */
@component('MonsterTideDefend')
export class MonsterTideDefend extends MonsterTidal {
  /** ID of the sound that is played when a bullet hits the monster. 0 means no sound. */
  @field(Number) SoundId = 0;
  /** Path of the effect that is shown when a bullet hits the monster. */
  @field(String) bombImgStr = '';
  @field(Label) LifeLabelMn: Label | null = null;
  @field(Label) LifeLabelBoss: Label | null = null;
  @field(Sprite) img_bx: Sprite | null = null;
  private displayedHp: number | null = null;

  get mode(): MVC.BaseModel | null {
    return this.game!.mode;
  }

  private get hero(): Role | null {
    return this.game!.mainRole as Role | null;
  }

  get bBarrel(): boolean {
    return Boolean(this.lvCfg.dropExpRatio);
  }

  /** Monsters in a formation move straight down, so that the formation keeps its shape. */
  override get bAligning(): boolean {
    return Boolean(this.lvCfg.bronMatrix);
  }

  override init(): void {
    super.init();
    this.disableSidewaysDrift();
    this.displayedHp = null;
    this.updateChestImage();
  }

  /** Places the hit points on the middle of the body. */
  override onNewSize(size: Size): void {
    super.onNewSize(size);
    this.LifeLabelMn?.node.setPosition(0, size.height / 2);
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
    if (hp === this.displayedHp) return;
    this.displayedHp = hp;
    const text = hp > 0 ? GameUtil.changeNumStr(hp, 4) : '';
    if (this.LifeLabelBoss) this.LifeLabelBoss.string = this.bBarrel ? text : '';
    if (this.LifeLabelMn) this.LifeLabelMn.string = this.bBarrel ? '' : text;
  }

  /** Offers the cards that a barrel contains. Other drops are ignored. */
  override droppedItems(): void {
    const { dropExpRatio } = this.lvCfg;
    const [drop] = dropExpRatio ? this.game!.getDroppedItems(dropExpRatio) : [];
    if (drop?.id !== CurrencyConfigDefine.buffSelect) return;
    offerCards({
      type: drop.num === HIGH_QUALITY_CARD_POOL_TYPE ? HIGH_QUALITY_CARD_POOL_TYPE : NORMAL_CARD_POOL_TYPE,
    });
  }

  onCollisionEnter(other: FCollider): void {
    const hero = this.hero?.myData;
    if (this.bBarrel || !hero || hero.id === RoleId.Turret) return;
    showBulletImpact(this.game!, other, this.SoundId, this.bombImgStr, 15);
  }

  /** Shows a chest on a barrel that contains cards. The chest's image depends on the quality of the cards. */
  private updateChestImage(): void {
    const chests = this.lvCfg.dropExpRatio?.filter(([item]) => item === CurrencyConfigDefine.buffSelect);
    const chest = chests?.lastVal;
    this.img_bx?.node.setActive(Boolean(chest));
    if (!chest || !this.img_bx) return;
    const imagePath = `img/ModeChains/icon_tcs_bx0${chest[1] === 1 ? 1 : 3}`;
    Manager.loader.loadSpriteToSprit(imagePath, this.img_bx, this.node);
  }
}
