import { component, field, Node, Skeleton, Sprite } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { M20Equipitem } from '../equipment/M20Equipitem';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { popIn } from '../popIn';
import { showHeroSkeleton } from './showHeroSkeleton';

/** Card of a hero. A tap opens a drop-down with the possible actions. */
@component('roleItem')
export class roleItem extends M20Equipitem {
  @field(Skeleton) skel!: Skeleton;
  @field(Sprite) rarityImg!: Sprite;
  @field(Node) locknode!: Node;
  @field(Node) dropNode!: Node;
  @field(Node) btnuse!: Node;

  override setInfo(hero: number): void {
    super.setInfo(hero);
    void showHeroSkeleton(this.skel, hero);
    loadImageIntoSprite(this.rarityImg, GameSeting.getRarity(this.equipcfg.rarity).tagImg);
  }

  override resetState(): void {
    super.resetState();
    this.equipLv.string = formatStr('等级%d', this.level);
    this.locknode.setActive(!this.isUnlocked);
    this.btnuse.setActive(this.isUnlocked);
    this.hideDropList();
  }

  /** Click handler of the card. Opens or closes the drop-down. */
  showDropList(): void {
    const isOpen = this.dropNode.active;
    Notifier.call(CallID.M20_SelectRole)?.changeDrop(this);
    if (isOpen) this.hideDropList();
    else popIn(this.dropNode);
  }

  hideDropList(): void {
    this.dropNode.setActive(false);
  }

  showHandle(isShown: boolean): void {
    this.node.setActive(isShown);
  }

  /** Closes the drop-down and shows the card if it was hidden. */
  delete(): void {
    this.hideDropList();
    this.showHandle(true);
  }

  /** Click handler. Opens the details of the hero. */
  showInfo(): void {
    Notifier.send(ListenID.M20_ShowRoleInfo, MVC.openArgs().setParam({ roleid: this.equipID }));
  }

  /** Click handler. Makes this hero the current one. */
  select(): void {
    if (!this.isUnlocked) return;
    this.mode.useRole(this.equipID);
    Notifier.send(ListenID.M20_RoleChange);
  }

  protected override get isOwned(): boolean {
    return true;
  }

  protected override get level(): number {
    return this.mode.getRoleLv(this.equipID);
  }

  /** Number of fragments needed for the next level or, if the hero is locked, to unlock the hero. */
  protected override get need(): number {
    return this.isUnlocked ? super.need : this.equipcfg.Count;
  }

  protected override getLevelRows(roleId: number) {
    return Cfg.RoleLv.filter({ roleId });
  }

  private get isUnlocked(): boolean {
    return this.mode.roleIsUnlock(this.equipID);
  }
}
