import { component, field, Label, Node, RichText, Skeleton, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ModeBackpackHeroModel } from '../../ModeBackpackHeroModel';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { showAttributes } from '../showAttributes';
import { MAX_HERO_LEVEL } from './maxHeroLevel';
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
    for (const list of [this.attributes, this.talents, this.candidates]) list.hideAllChildren();
    this.slots.forEach((slot, i) => {
      this.showSupportSlot(slot, i, helplist[i]);
    });
    helplist.forEach((hero, i) => {
      this.showSupportingHeroBonuses(hero, i);
    });
    const others = this.mode.getRoleList().filter((hero) => !helplist.includes(hero));
    others
      .sort((a, b) => a - b)
      .forEach((hero, i) => {
        this.showHeroCandidate(hero, i);
      });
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

  /** Shows the attributes and the talent that a supporting hero adds. */
  private showSupportingHeroBonuses(roleId: number, i: number): void {
    const lv = Math.min(this.mode.getRoleLv(roleId), MAX_HERO_LEVEL);
    const { baseAtr } = Cfg.RoleLv.find({ roleId, lv })!;
    showAttributes(this.attributes, baseAtr, '+', baseAtr.length * i);
    const talent = Cfg.Buff.get(Cfg.RoleLv.find({ roleId, lv: 1 })!.buff[0]);
    const row = this.talents.findOrAddChild(i).setActive(true);
    row.getComByChild(RichText, 'desc')!.text = talent?.desc ?? '';
    loadImageIntoSprite(row.getComByChild(Sprite, 'icon')!, talent?.icon ?? '');
  }

  private showHeroCandidate(hero: number, i: number): void {
    const cell = this.candidates.findOrAddChild(i).setActive(true);
    const isCurrent = this.mode.cutUseRole.roleId === hero;
    const { blockImg, tagImg } = GameSeting.getRarity(Cfg.RoleUnlock.get(hero)!.rarity);
    loadImageIntoSprite(cell.getComByChild(Sprite, 'ground')!, blockImg);
    loadImageIntoSprite(cell.getComByChild(Sprite, 'tag')!, tagImg);
    void showHeroSkeleton(cell.getComByChild(Skeleton, 'figure')!, hero);
    cell.getChildByName('mask')!.setActive(isCurrent);
    setClickListener(cell, this, () => !isCurrent && this.checkRole(hero));
  }
}

/** Replaces a node's click listener. */
function setClickListener(node: Node, owner: object, onClick: () => void): void {
  node.off('click');
  node.on('click', onClick, owner);
}
