import { component, field, Label, Node, Skeleton, Toggle } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { LobbyPage } from '../lobby/LobbyPage';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { roleItem } from './roleItem';
import { wearFigure } from './wearFigure';

/** The heroes: the one who is played on the stage, and all others below. */
@component('M20_PrePare_Role')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Role extends LobbyPage {
  @field(Label) heroName!: Label;
  @field(Label) heroLevel!: Label;
  @field(Skeleton) bones!: Skeleton;
  @field(Toggle) heroesTab!: Toggle;
  /** Each begins with a card to copy. */
  @field(Node) unlockedHeroes!: Node;
  @field(Node) lockedHeroes!: Node;

  private readonly mode = ModeBackpackHeroModel.instance;

  override changeListener(on: boolean): void {
    const { M20_RoleChange, M20_RoleListChange, M20_GetRoleFrag } = ListenID;
    for (const event of [M20_RoleChange, M20_RoleListChange, M20_GetRoleFrag] as const) {
      Notifier.changeListener(on, event, this.redrawSoon, this);
    }
    Notifier.changeCall(on, CallID.M20_SelectRole, this.getSelf, this);
  }

  override setInfo(): void {
    this.loadRoleContent();
  }

  loadRoleContent(): void {
    const { roleId, lv } = this.mode.cutUseRole;
    this.heroName.string = Cfg.RoleUnlock.get(roleId)?.roleName ?? '';
    this.heroLevel.string = lv;
    void wearFigure(this.bones, roleId);
    const heroes = Cfg.RoleUnlock.filter({ type: RoleKind.Hero });
    const isUnlocked = ({ id }: { id: number }) => this.mode.roleIsUnlock(id);
    // The one on the stage needs no card.
    const others = heroes.filter((hero) => isUnlocked(hero) && hero.id !== roleId);
    fill(this.unlockedHeroes, others);
    fill(
      this.lockedHeroes,
      heroes.filter((hero) => !isUnlocked(hero)),
    );
  }

  /** A card opens what it offers: all others close. */
  changeDrop(opened: roleItem): void {
    for (const card of this.node.getComponentsInChildren(roleItem)) if (card !== opened) card.hideDropList();
  }

  /** Click handlers. */
  showCurRoleInfo(): void {
    const { roleId } = this.mode.cutUseRole;
    Notifier.send(ListenID.M20_ShowRoleInfo, MVC.openArgs().setParam({ roleid: roleId }));
  }

  showHelpRoleInfo(): void {
    UIManager.Open('ui/ModeBackpackHero/M20_Pop_RoleHelp');
  }

  /** Check handler of the tabs: there is nothing behind the turrets' yet. */
  toggleChangle(_toggle: Toggle, key: string): void {
    if (key !== 'tower') return;
    void AlertManager.showNormalTips('敬请期待');
    this.heroesTab.check();
  }

  protected override redraw(): void {
    this.loadRoleContent();
  }

  private getSelf(): this {
    return this;
  }
}

/** A card for each hero; a list without any is hidden with its heading. */
function fill(box: Node, heroes: readonly { id: number }[]): void {
  box.parent!.setActive(heroes.length > 0);
  heroes.forEach(({ id }, i) => {
    box.findOrAddChild(i).setActive(true).getComponent(roleItem)!.setInfo(id);
  });
  for (const card of box.children.slice(heroes.length)) card.setActive(false);
}
