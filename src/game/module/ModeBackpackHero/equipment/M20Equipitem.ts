import { Component, component, field, Label, Node, ProgressBar, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { formatStr } from '#game/language/formatStr';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { paint } from '../paint';

/** What one level of a piece or hero asks for before the next. */
interface LevelStep {
  lv: number;
  upgradeNeedle: number;
}

/** The card of a piece of equipment: picture, level, and how far its fragments reach. Heroes' cards build upon it. */
@component('M20Equipitem')
export class M20Equipitem extends Component {
  @field(Label) equipName!: Label;
  @field(Sprite) equipBg!: Sprite;
  /** Heroes show their figure instead. */
  @field(Sprite) equipImg: Sprite | null = null;
  @field(Label) equipLv!: Label;
  /** Everything about fragments. */
  @field(Node) progress!: Node;
  @field(ProgressBar) equipBar!: ProgressBar;
  @field(Label) equipFrame!: Label;
  /** One of these two stands beside the bar: there are enough, or there aren't. */
  @field(Node) upgradeNode!: Node;
  @field(Node) puzzleNode!: Node;

  equipcfg!: Readonly<RoleUnlockRow>;
  /** All levels, from the first on. */
  eueiplvcfgs: readonly LevelStep[] = [];

  protected readonly mode = ModeBackpackHeroModel.instance;

  get equipID(): number {
    return this.equipcfg.id;
  }

  /** Whether it is one of those that fight; undefined when the player doesn't own it. */
  get isEquip(): boolean | undefined {
    return this.mode.getEquip(this.equipID)?.isFitOut;
  }

  setInfo(id: number): void {
    this.equipcfg = Cfg.RoleUnlock.get(id)!;
    this.eueiplvcfgs = this.levelsOf(id);
    const { roleName, rarity, icon = '' } = this.equipcfg;
    this.equipName.string = roleName;
    paint(this.equipBg, `img/ModeBackpackHero/bg_option_0${rarity}`);
    if (this.equipImg) paint(this.equipImg, icon);
    this.resetState();
  }

  resetState(): void {
    const { level, need, isLast } = this;
    this.equipLv.string = isLast ? '已满级' : formatStr('等级%d', level);
    this.progress.setActive(this.isOwned);
    const held = this.mode.fragmentsPack.has(this.equipID);
    const canRise = need > 0 && held >= need;
    this.equipFrame.string = need > 0 ? `${held}/${need}` : held;
    this.equipBar.progress = need > 0 ? held / need : 1;
    this.upgradeNode.setActive(canRise);
    this.puzzleNode.setActive(!canRise);
  }

  protected get isOwned(): boolean {
    return this.isEquip !== undefined;
  }

  protected get level(): number {
    return this.mode.getEquipLv(this.equipID);
  }

  protected get isLast(): boolean {
    return this.level >= (this.eueiplvcfgs.at(-1)?.lv ?? 1);
  }

  /** Fragments for the next level; 0 when there is none. */
  protected get need(): number {
    const step = this.isLast ? undefined : this.eueiplvcfgs.find(({ lv }) => lv === this.level);
    return step?.upgradeNeedle ?? 0;
  }

  protected levelsOf(equipId: number): readonly LevelStep[] {
    return Cfg.EquipLv.filter({ equipId });
  }
}
