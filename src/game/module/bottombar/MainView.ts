import { component, field, Label, Node, Prefab, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { SlidingPages } from './SlidingPages';

const LOBBY_PAGE_PATH_PREFIX = 'ui/ModeBackpackHero/M20_PrePare_';
const LOBBY_TABS = [
  { name: '商店', page: `${LOBBY_PAGE_PATH_PREFIX}Shop`, x: -257 },
  { name: '角色', page: `${LOBBY_PAGE_PATH_PREFIX}Role`, x: -129 },
  { name: '战斗', page: `${LOBBY_PAGE_PATH_PREFIX}Fight`, x: 0 },
  { name: '装备', page: `${LOBBY_PAGE_PATH_PREFIX}Equip`, x: 129 },
  { name: '活动', page: `${LOBBY_PAGE_PATH_PREFIX}Activity`, x: 257 },
];
const PAGE_SLIDE_SECONDS = 0.1;

/**
 * Former lobby, whose pages are side by side and slide when the player selects a tab. It can only be opened by its
 * path.
 */
@component('MainView')
@MVC.uilayer(MVC.eUILayer.Main)
@MVC.uiqueue(MVC.eUIQueue.Scene)
@MVC.transition(MVC.DefaultTransition)
export class MainView extends Pop {
  @field(Node) pageView!: Node;
  @field([Prefab]) panelListPrefab: Prefab[] = [];
  @field(Node) selectbg!: Node;
  @field(Node) iconNode!: Node;
  @field(Label) tabName!: Label;

  private tab = -1;
  private slidingPages!: SlidingPages;

  override onOpen(): void {
    super.onOpen();
    const paths = LOBBY_TABS.map(({ page }) => page);
    this.slidingPages = new SlidingPages(this.pageView, this.panelListPrefab, paths);
  }

  override setInfo(): void {
    this.selectTab(this._openArgs.select, 0);
  }

  override onClose(): void {
    super.onClose();
    this.slidingPages.hide();
  }

  /** Click handler for the tabs. `tab` is the index of the tab. */
  override onBtn(_event: unknown, tab: string): void {
    this.selectTab(Number(tab), PAGE_SLIDE_SECONDS);
  }

  private selectTab(tab: number, seconds: number): void {
    if (tab === this.tab) return;
    const previousTab = this.tab;
    const { name, x } = LOBBY_TABS[tab];
    this.tab = tab;
    this.tabName.string = name;
    this.tabName.node.x = x;
    this.iconNode.children.forEach((icon, i) => {
      tween(icon)
        .stopLast()
        .to(PAGE_SLIDE_SECONDS, { scale: i === tab ? 1 : 0.8 })
        .start();
    });
    tween(this.selectbg).stopLast().to(seconds, { x }).start();
    void this.slidingPages.show(tab, this._openArgs, 2 * seconds);
    Notifier.send(ListenID.Main_UpdateCurPage, tab, previousTab);
  }
}
