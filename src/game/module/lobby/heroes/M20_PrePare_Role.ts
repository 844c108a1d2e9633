import { component, field, Label, Node, Skeleton, Toggle } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { fillList } from '../fillList';
import { LobbyPage } from '../LobbyPage';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { roleItem } from './roleItem';
import { showHeroSkeleton } from './showHeroSkeleton';

/** Shows the current hero on a stage, and the cards of all other heroes below it. */
@component('M20_PrePare_Role')
@MVC.uilayer(MVC.eUILayer.Panel)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Role extends LobbyPage {
  @field(Label) heroName!: Label;
  @field(Label) heroLevel!: Label;
  @field(Skeleton) bones!: Skeleton;
  @field(Toggle) heroesTab!: Toggle;
  /** Cards of the unlocked heroes. The first child is the template. */
  @field(Node) unlockedHeroes!: Node;
  /** Cards of the locked heroes. The first child is the template. */
  @field(Node) lockedHeroes!: Node;

  private readonly mode = ModeBackpackHeroModel.instance;

  override changeListener(on: boolean): void {
    const { M20_RoleChange, M20_RoleListChange, M20_GetRoleFrag } = ListenID;
    for (const event of [M20_RoleChange, M20_RoleListChange, M20_GetRoleFrag] as const) {
      Notifier.changeListener(on, event, this.scheduleContentUpdate, this);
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
    void showHeroSkeleton(this.bones, roleId);
    const heroes = Cfg.RoleUnlock.filter({ type: RoleType.Hero });
    const isUnlocked = ({ id }: { id: number }) => this.mode.roleIsUnlock(id);
    // Leave out the current hero, who is already displayed above the cards.
    const others = heroes.filter((hero) => isUnlocked(hero) && hero.id !== roleId);
    showHeroCards(this.unlockedHeroes, others);
    showHeroCards(
      this.lockedHeroes,
      heroes.filter((hero) => !isUnlocked(hero)),
    );
  }

  /** Closes the drop-downs of all other cards. Called when the player opens the drop-down of a card. */
  changeDrop(opened: roleItem): void {
    for (const card of this.node.getComponentsInChildren(roleItem)) if (card !== opened) card.hideDropList();
  }

  /** Click handler. Opens the details of the current hero. */
  showCurRoleInfo(): void {
    const { roleId } = this.mode.cutUseRole;
    Notifier.send(ListenID.M20_ShowRoleInfo, MVC.openArgs().setParam({ roleid: roleId }));
  }

  /** Click handler. Lets the player choose the supporting heroes. */
  showHelpRoleInfo(): void {
    UIManager.Open('ui/ModeBackpackHero/M20_Pop_RoleHelp');
  }

  /** Called when the player selects a tab. The tab for turrets has no content yet. */
  toggleChangle(_toggle: Toggle, key: string): void {
    if (key !== 'tower') return;
    void AlertManager.showNormalTips('敬请期待');
    this.heroesTab.check();
  }

  protected override updateContent(): void {
    this.loadRoleContent();
  }
}

/** Shows a card for each hero. If there are no heroes, hides the list and its heading. */
function showHeroCards(box: Node, heroes: readonly { id: number }[]): void {
  box.parent!.setActive(heroes.length > 0);
  fillList(box, heroes, (card, { id }) => card.getComponent(roleItem)!.setInfo(id));
}
