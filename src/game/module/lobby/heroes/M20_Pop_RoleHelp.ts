import { component, field, Label, Node, RichText, Skeleton, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { AttributeEntry } from '#game/config/columnTypes';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { fillList } from '../fillList';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { showAttributes } from '../showAttributes';
import { showHeroSkeleton } from './showHeroSkeleton';

/** Chapters that unlock the first and second slot for a supporting hero. */
const SUPPORT_SLOT_UNLOCK_CHAPTERS = [6, 12];

/** Lets the player choose up to two heroes who support the current hero. */
@component('M20_Pop_RoleHelp')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_RoleHelp extends Pop {
  @field([Node]) slots!: Node[];
  /** List of the attributes that the supporting heroes add. The first child is the template for the rows. */
  @field(Node) attributes!: Node;
  /** List of the talents that the supporting heroes add. The first child is the template for the rows. */
  @field(Node) talents!: Node;
  /** List of the heroes who can still be chosen. The first child is the template for the cells. */
  @field(Node) candidates!: Node;

  private readonly mode = ModeBackpackHeroModel.instance;

  /** Number of slots that the player has unlocked. */
  private get freedonsite(): number {
    return SUPPORT_SLOT_UNLOCK_CHAPTERS.filter((chapter) => this.mode.rVo.curPassLv >= chapter).length;
  }

  override setInfo(): void {
    this.refreshData();
  }

  override onClickFrame(): void {
    this.close();
  }

  refreshData(): void {
    const { helplist } = this.mode.rVo;
    // A supporting hero who has become the current one adds nothing.
    const supporters = helplist.filter((hero) => hero !== this.mode.cutUseRole.roleId);
    const attributes = supporters.flatMap((hero) => this.getAttributes(hero));
    const others = this.mode.getRoleList().filter((hero) => !helplist.includes(hero));
    this.slots.forEach((slot, i) => {
      this.showSupportSlot(slot, i, helplist[i]);
    });
    showAttributes(this.attributes, attributes, '+');
    fillList(this.talents, supporters, showTalent);
    others.sort((a, b) => a - b);
    fillList(this.candidates, others, (cell, hero) => this.showHeroCandidate(cell, hero));
  }

  /** Puts a hero into the next free slot. */
  checkRole(hero: number): void {
    const { helplist } = this.mode.rVo;
    if (helplist.length >= SUPPORT_SLOT_UNLOCK_CHAPTERS.length)
      void AlertManager.showNormalTips('支援席位已满！');
    else if (helplist.length >= this.freedonsite) void AlertManager.showNormalTips('支援席位未解锁！');
    else this.setSupportingHeroes([...helplist, hero]);
  }

  /** Removes a supporting hero. The hero in the next slot moves up. */
  unsetHelping(hero: number): void {
    this.setSupportingHeroes(this.mode.rVo.helplist.filter((other) => other !== hero));
  }

  private setSupportingHeroes(heroes: number[]): void {
    this.mode.rVo.helplist = heroes;
    this.refreshData();
  }

  private showSupportSlot(slot: Node, i: number, hero?: number): void {
    const isOpen = i < this.freedonsite;
    const skeleton = slot.getComByChild(Skeleton, 'figure')!;
    skeleton.node.setActive(!!hero);
    if (hero) void showHeroSkeleton(skeleton, hero);
    const text = slot.getComByChild(Label, 'text')!;
    text.node.setActive(!hero);
    text.string = isOpen
      ? '请选择支援角色'
      : formatStr('背包战斗：通关章节%d后解锁槽位', SUPPORT_SLOT_UNLOCK_CHAPTERS[i]);
    setClickListener(slot, this, () => hero && this.unsetHelping(hero));
  }

  private getAttributes(roleId: number): readonly AttributeEntry[] {
    return Cfg.RoleLv.find({ roleId, lv: this.mode.getRoleLv(roleId) })?.baseAtr ?? [];
  }

  private showHeroCandidate(cell: Node, hero: number): void {
    const isCurrent = this.mode.cutUseRole.roleId === hero;
    const { blockImg, tagImg } = GameSeting.getRarity(Cfg.RoleUnlock.get(hero)!.rarity);
    loadImageIntoSprite(cell.getComByChild(Sprite, 'ground')!, blockImg);
    loadImageIntoSprite(cell.getComByChild(Sprite, 'tag')!, tagImg);
    void showHeroSkeleton(cell.getComByChild(Skeleton, 'figure')!, hero);
    cell.getChildByName('mask')!.setActive(isCurrent);
    setClickListener(cell, this, () => !isCurrent && this.checkRole(hero));
  }
}

/** Shows the talent that a supporting hero adds. */
function showTalent(row: Node, roleId: number): void {
  const talent = Cfg.Buff.get(Cfg.RoleLv.find({ roleId, lv: 1 })?.buff[0] ?? 0);
  row.getComByChild(RichText, 'desc')!.text = talent?.desc ?? '';
  loadImageIntoSprite(row.getComByChild(Sprite, 'icon')!, talent?.icon ?? '');
}

/** Replaces a node's click listener. */
function setClickListener(node: Node, owner: object, onClick: () => void): void {
  node.off('click');
  node.on('click', onClick, owner);
}
