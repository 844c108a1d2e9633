import { component, field, Label, Node, RichText, Skeleton, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { showAttributes } from '../attributes';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { paint } from '../paint';
import { HERO_LEVELS } from './heroLevels';
import { wearFigure } from './wearFigure';

/** Chapters that open the places, one after the other. */
const OPENS_WITH = [6, 12];

/** The heroes who support the current one: two places, and who can take them. */
@component('M20_Pop_RoleHelp')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_RoleHelp extends Pop {
  /** The places, in their order. */
  @field([Node]) slots!: Node[];
  /** These lists begin with an entry to copy. */
  @field(Node) attributes!: Node;
  @field(Node) talents!: Node;
  @field(Node) candidates!: Node;

  private readonly mode = ModeBackpackHeroModel.instance;

  /** Places that the player has opened. */
  private get freedonsite(): number {
    return OPENS_WITH.filter((chapter) => this.mode.rVo.curPassLv >= chapter).length;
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
      this.showSlot(slot, i, helplist[i]);
    });
    helplist.forEach((hero, i) => {
      this.showHelp(hero, i);
    });
    const others = this.mode.getRoleList().filter((hero) => !helplist.includes(hero));
    others
      .sort((a, b) => a - b)
      .forEach((hero, i) => {
        this.showCandidate(hero, i);
      });
  }

  /** Chooses a hero for the next place. */
  checkRole(hero: number): void {
    const { helplist } = this.mode.rVo;
    if (helplist.length >= OPENS_WITH.length) void AlertManager.showNormalTips('支援席位已满！');
    else if (helplist.length >= this.freedonsite) void AlertManager.showNormalTips('支援席位未解锁！');
    else this.choose([...helplist, hero]);
  }

  /** Takes a hero away; one behind him moves up. */
  unsetHelping(hero: number): void {
    this.choose(this.mode.rVo.helplist.filter((other) => other !== hero));
  }

  private choose(heroes: number[]): void {
    this.mode.rVo.helplist = heroes;
    this.refreshData();
  }

  private showSlot(slot: Node, i: number, hero?: number): void {
    const isOpen = i < this.freedonsite;
    const figure = slot.getComByChild(Skeleton, 'figure')!;
    figure.node.setActive(!!hero);
    if (hero) void wearFigure(figure, hero);
    const text = slot.getComByChild(Label, 'text')!;
    text.node.setActive(!hero);
    text.string = isOpen ? '请选择支援角色' : formatStr('背包战斗：通关章节%d后解锁槽位', OPENS_WITH[i]);
    onTap(slot, this, () => hero && this.unsetHelping(hero));
  }

  /** What a supporting hero brings. */
  private showHelp(roleId: number, i: number): void {
    const lv = Math.min(this.mode.getRoleLv(roleId), HERO_LEVELS);
    const { baseAtr } = Cfg.RoleLv.find({ roleId, lv })!;
    showAttributes(this.attributes, baseAtr, '+', baseAtr.length * i);
    const talent = Cfg.Buff.get(Cfg.RoleLv.find({ roleId, lv: 1 })!.buff[0]);
    const row = this.talents.findOrAddChild(i).setActive(true);
    row.getComByChild(RichText, 'desc')!.text = talent?.desc ?? '';
    paint(row.getComByChild(Sprite, 'icon')!, talent?.icon ?? '');
  }

  private showCandidate(hero: number, i: number): void {
    const cell = this.candidates.findOrAddChild(i).setActive(true);
    const isPlayed = this.mode.cutUseRole.roleId === hero;
    const { blockImg, tagImg } = GameSeting.getRarity(Cfg.RoleUnlock.get(hero)!.rarity);
    paint(cell.getComByChild(Sprite, 'ground')!, blockImg);
    paint(cell.getComByChild(Sprite, 'tag')!, tagImg);
    void wearFigure(cell.getComByChild(Skeleton, 'figure')!, hero);
    cell.getChildByName('mask')!.setActive(isPlayed);
    onTap(cell, this, () => !isPlayed && this.checkRole(hero));
  }
}

/** Only the latest callback counts. */
function onTap(node: Node, owner: object, call: () => void): void {
  node.off('click');
  node.on('click', call, owner);
}
