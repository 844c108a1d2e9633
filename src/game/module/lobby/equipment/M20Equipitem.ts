import { Component, component, field, Label, Node, ProgressBar, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { formatStr } from '#game/language/formatStr';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** A hero or equipment level, and the number of fragments needed for the next one. */
interface LevelRequirement {
  lv: number;
  upgradeNeedle: number;
}

/** An equipment card, which shows the piece's image, level and fragments. Hero cards extend this class. */
@component('M20Equipitem')
export class M20Equipitem extends Component {
  @field(Label) equipName!: Label;
  @field(Sprite) equipBg!: Sprite;
  /** Null on hero cards, which display a skeleton instead. */
  @field(Sprite) equipImg: Sprite | null = null;
  @field(Label) equipLv!: Label;
  /** Parent of all nodes that show the number of fragments. */
  @field(Node) progress!: Node;
  @field(ProgressBar) equipBar!: ProgressBar;
  @field(Label) equipFrame!: Label;
  /** Icon beside the bar while the player has enough fragments for the next level. */
  @field(Node) upgradeNode!: Node;
  /** Icon beside the bar while the player needs more fragments for the next level. */
  @field(Node) puzzleNode!: Node;

  equipcfg!: Readonly<RoleUnlockRow>;
  /** The fragments required for each level, starting with level 1. */
  eueiplvcfgs: readonly LevelRequirement[] = [];

  protected readonly mode = ModeBackpackHeroModel.instance;

  get equipID(): number {
    return this.equipcfg.id;
  }

  /** Whether the piece is equipped, or undefined if the player doesn't own it. */
  get isEquip(): boolean | undefined {
    return this.mode.getEquip(this.equipID)?.isFitOut;
  }

  setInfo(id: number): void {
    this.equipcfg = Cfg.RoleUnlock.get(id)!;
    this.eueiplvcfgs = this.getLevelRows(id);
    const { roleName, rarity, icon = '' } = this.equipcfg;
    this.equipName.string = roleName;
    loadImageIntoSprite(this.equipBg, `img/ModeBackpackHero/bg_option_0${rarity}`);
    if (this.equipImg) loadImageIntoSprite(this.equipImg, icon);
    this.resetState();
  }

  resetState(): void {
    const { level, need, isMaxLevel } = this;
    this.equipLv.string = isMaxLevel ? '已满级' : formatStr('等级%d', level);
    this.progress.setActive(this.isOwned);
    const fragmentCount = this.mode.fragmentsPack.has(this.equipID);
    const canUpgrade = need > 0 && fragmentCount >= need;
    this.equipFrame.string = need > 0 ? `${fragmentCount}/${need}` : fragmentCount;
    this.equipBar.progress = need > 0 ? fragmentCount / need : 1;
    this.upgradeNode.setActive(canUpgrade);
    this.puzzleNode.setActive(!canUpgrade);
  }

  protected get isOwned(): boolean {
    return this.isEquip !== undefined;
  }

  protected get level(): number {
    return this.mode.getEquipLv(this.equipID);
  }

  protected get isMaxLevel(): boolean {
    return this.level >= (this.eueiplvcfgs.at(-1)?.lv ?? 1);
  }

  /** Number of fragments needed for the next level, or 0 at the last level. */
  protected get need(): number {
    const currentLevel = this.isMaxLevel ? undefined : this.eueiplvcfgs.find(({ lv }) => lv === this.level);
    return currentLevel?.upgradeNeedle ?? 0;
  }

  protected getLevelRows(equipId: number): readonly LevelRequirement[] {
    return Cfg.EquipLv.filter({ equipId });
  }
}
