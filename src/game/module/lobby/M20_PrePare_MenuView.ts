import {
  component,
  field,
  Node,
  SpriteFrame,
  system,
  type Toggle,
  ToggleContainer,
  tween,
  Widget,
} from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { GuideStep } from '#game/vo/GuideStep';
import { getRequiredChapterText, HERO_PAGE_UNLOCK_CHAPTER } from './BackpackProgress';
import { getLobbyPagePath } from './LobbyPage';
import { performLobbyAction } from './lobbyActions';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import {
  offerSubscriptionOnce,
  postponePopups,
  queueStartupPopups,
  showPostponedPopups,
} from './startupPopups';
import { Tab } from './tabs';

/** Duration of a fade between two pages, in seconds. */
const PAGE_FADE_SECONDS = 0.1;
/**
 * Minimum time between two moments at which a page appears, in seconds. Otherwise, quick taps on the tabs could make the
 * screen flash more than three times per second, which is dangerous for players with photosensitive epilepsy.
 */
const MIN_SECONDS_BETWEEN_PAGES = 0.5;

/**
 * The lobby. The player's currencies are at the top, the tabs are at the bottom, and the page of the selected tab is in
 * between.
 */
@component('M20_PrePare_MenuView')
@MVC.uilayer(MVC.eUILayer.Main)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M20_PrePare_MenuView extends MVC.BaseView {
  @field(ToggleContainer) toggleContainer!: ToggleContainer;
  /** Parent of the pages. */
  @field(Node) viewnode!: Node;
  /** Covers the pages briefly while they change. */
  @field(Node) tweenbg!: Node;
  /** Notification badges on the tabs, in the order of the tabs. */
  @field([Node]) menunodes: Node[] = [];
  /** Parent of the invisible buttons for testers. */
  @field(Node) testers!: Node;

  /** The loaded pages, in the order they were loaded. */
  readonly menulist: { name: string; view: Node }[] = [];
  /** Key of the selected page. */
  curmenu = '';
  /** Key of the tab that the player tapped last. */
  oldTap = '';
  /** Earliest time at which the next page may appear. */
  private nextPageTime = 0;

  override onOpen(): void {
    this.showTab(Tab.Fight);
    queueStartupPopups();
  }

  /** Also called after a fight, because a fight only hides the parent of this view instead of closing it. */
  override onEnable(): void {
    showPostponedPopups();
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Game_Load, this.onFightStarted, this);
    Notifier.changeListener(on, ListenID.JumpOpenMainView, this.jumpToTab, this);
    Notifier.changeCall(on, CallID.M20_GetMenuView, this.getSelf, this);
    system.changeListener(on, 'resize', this.resizeToDesignSize, this);
  }

  override setInfo(): void {
    this.resizeToDesignSize();
    this.updateHeroPageLock();
    const { userVo, switchVo } = Manager.vo;
    this.testers.setActive(!!userVo.uuid_white || switchVo.GM > 0);
    if (userVo.guideIndex === GuideStep.OpenEquipmentTab) Time.delay(0.5, () => this.pointAtEquipmentTab());
  }

  /** Called when the player selects a tab. */
  menuCheck(toggle: Toggle): void {
    const key = getTabKey(toggle);
    const isLocked = key === 'Role' && !this.isHeroPageUnlocked;
    if (!key || isLocked) {
      void AlertManager.showNormalTips(
        isLocked ? getRequiredChapterText(HERO_PAGE_UNLOCK_CHAPTER) : '敬请期待',
      );
      this.selectCurrentTab();
      return;
    }
    if (key === this.curmenu) return;
    if (this.oldTap === 'Shop' && key === 'Fight') offerSubscriptionOnce();
    // If the page has to be loaded first, `addPage` covers the change.
    if (this.hasPage(key)) this.coverPagesBriefly();
    this.loadList(key);
    this.oldTap = key;
  }

  private hasPage(key: string): boolean {
    return this.menulist.some(({ name }) => name === key);
  }

  /** Covers the pages while they change. If the player taps the tabs quickly, they stay covered for longer. */
  private coverPagesBriefly(): void {
    const additionalSeconds = Math.max(this.nextPageTime - Time.time - PAGE_FADE_SECONDS, 0);
    tween(this.tweenbg)
      .stopLast()
      .set({ active: true })
      .to(PAGE_FADE_SECONDS, { opacity: 255 })
      .delay(additionalSeconds)
      .call(() => {
        this.nextPageTime = Time.time + MIN_SECONDS_BETWEEN_PAGES;
      })
      .to(PAGE_FADE_SECONDS, { opacity: 0 })
      .set({ active: false })
      .start();
  }

  /** Selects a tab without the transition that follows a tap. */
  initMenu(toggle: Toggle): void {
    this.tweenbg.setAttribute({ opacity: 0, active: false });
    toggle.check();
    this.loadList(getTabKey(toggle));
  }

  showTab(tab: Tab): void {
    this.initMenu(this.toggleContainer.toggleItems[tab]);
  }

  /** Selects a tab as if the player had tapped it. */
  jumpToTab(tab: Tab): void {
    const toggle = this.toggleContainer.toggleItems[tab];
    toggle.check();
    this.menuCheck(toggle);
  }

  loadList(key: string): void {
    // The previous page stays visible until the new one is loaded. Otherwise, the title screen behind the pages would
    // be visible.
    if (this.hasPage(key)) this.switchToPage(key);
    if (key !== this.curmenu) UIManager.cancelOpening(getLobbyPagePath(this.curmenu));
    this.curmenu = key;
    if (Manager.vo.userVo.guideIndex === GuideStep.OpenFightTab) Notifier.send(ListenID.Common_Guide_Close);
    Notifier.send(ListenID.M20_CheckMenu, key, { showCb: (page) => this.addPage(key, page) });
  }

  /** Click handler of all buttons in the lobby and on its pages. `lobbyActions.ts` defines the action for each key. */
  override onBtn(_event: unknown, key: string, done?: () => void): void {
    performLobbyAction(this, key, done);
  }

  /**
   * Called when a fight begins. If a page is still loading, cancels it and selects the tab of the visible page again.
   */
  private onFightStarted(): void {
    const visiblePage = this.menulist.find(({ view }) => view.active);
    if (visiblePage && UIManager.cancelOpening(getLobbyPagePath(this.curmenu))) {
      this.curmenu = visiblePage.name;
      this.selectCurrentTab();
    }
    // If the lobby is hidden, another fight is running. The queue then contains the views of that fight, for example
    // its result.
    if (this.node.activeInHierarchy) postponePopups();
  }

  private selectCurrentTab(): void {
    this.toggleContainer.toggleItems.find((tab) => getTabKey(tab) === this.curmenu)?.check();
  }

  private get isHeroPageUnlocked(): boolean {
    return ModeBackpackHeroModel.instance.fightinfopack.has('rolemenu') > 0;
  }

  private switchToPage(key: string): void {
    for (const { name, view } of this.menulist) {
      const isChosen = name === key;
      view.zIndex = isChosen ? 1 : 0;
      if (isChosen) view.active = true;
      view.setPosition(0, 0);
      tween(view)
        .stopLast()
        .to(PAGE_FADE_SECONDS, { opacity: isChosen ? 255 : 0 })
        .set({ active: isChosen })
        .start();
    }
  }

  private addPage(name: string, view: Node): void {
    view.parent = this.viewnode;
    view.setPosition(0, 0);
    view.getORaddComponent(Widget).setAttribute({ left: 0, right: 0, top: 0, bottom: 0 });
    this.menulist.push({ name, view });
    // When the first page is loaded, preload the icons that the other pages and the rewards need.
    if (this.menulist.length === 1) Manager.loader.preloadResDir('img/icon', SpriteFrame);
    // Short messages must be able to appear even when nothing else can be loaded, so their prefab stays in memory.
    Manager.loader.loadAndKeepInMemory('ui/common/alert/tip').catch(() => {});
    // The player may have selected another tab while the page was loading.
    if (name !== this.curmenu) {
      view.active = false;
      return;
    }
    // If the game has selected the page instead of the player, there is no transition.
    if (name === this.oldTap) {
      this.coverPagesBriefly();
      view.opacity = 0;
    }
    this.switchToPage(name);
  }

  private updateHeroPageLock(): void {
    const role = this.toggleContainer.toggleItems[Tab.Role].node;
    role.getChildByName('lock')!.setActive(!this.isHeroPageUnlocked);
    this.menunodes[Tab.Role]?.setActive(this.isHeroPageUnlocked);
  }

  private pointAtEquipmentTab(): void {
    // The player may have opened the equipment page in the meantime.
    if (!this.isValid || Manager.vo.userVo.guideIndex !== GuideStep.OpenEquipmentTab) return;
    const { node } = this.toggleContainer.toggleItems[Tab.Equip];
    const tweencb = () =>
      Notifier.send(ListenID.Common_Guide_Anim, node, node, { x: 0, y: 0 }, undefined, true);
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: node, tweencb });
  }

  private resizeToDesignSize(): void {
    const { width, height } = Manager.vo.designSize;
    this.node.setContentSize(width, height);
  }

  private getSelf(): this {
    return this;
  }
}

function getTabKey(toggle: Toggle): string {
  return toggle.checkEvents.at(0)?.customEventData ?? '';
}
