import { component, field, Label, Node, Prefab, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { SlidingPages } from './SlidingPages';

const LOBBY = 'ui/ModeBackpackHero/M20_PrePare_';
const TABS = [
  { name: '商店', page: `${LOBBY}Shop`, x: -257 },
  { name: '角色', page: `${LOBBY}Role`, x: -129 },
  { name: '战斗', page: `${LOBBY}Fight`, x: 0 },
  { name: '装备', page: `${LOBBY}Equip`, x: 129 },
  { name: '活动', page: `${LOBBY}Activity`, x: 257 },
];
const SLIDE = 0.1;

/** An earlier lobby: pages side by side, which slide as tabs are chosen. It opens by its path alone. */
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
  private slides!: SlidingPages;

  override onOpen(): void {
    super.onOpen();
    const paths = TABS.map(({ page }) => page);
    this.slides = new SlidingPages(this.pageView, this.panelListPrefab, paths);
  }

  override setInfo(): void {
    this.switchTo(this._openArgs.select, 0);
  }

  override onClose(): void {
    super.onClose();
    this.slides.hide();
  }

  /** Click handler of the tabs. */
  override onBtn(_event: unknown, tab: string): void {
    this.switchTo(Number(tab), SLIDE);
  }

  private switchTo(tab: number, seconds: number): void {
    if (tab === this.tab) return;
    const before = this.tab;
    const { name, x } = TABS[tab];
    this.tab = tab;
    this.tabName.string = name;
    this.tabName.node.x = x;
    this.iconNode.children.forEach((icon, i) => {
      tween(icon)
        .stopLast()
        .to(SLIDE, { scale: i === tab ? 1 : 0.8 })
        .start();
    });
    tween(this.selectbg).stopLast().to(seconds, { x }).start();
    void this.slides.show(tab, this._openArgs, 2 * seconds);
    Notifier.send(ListenID.Main_UpdateCurPage, tab, before);
  }
}
