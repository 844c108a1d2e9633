import {
  component,
  type EventHandler,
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
import { HERO_CHAPTER, openedBy } from '../BackpackRecord';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { act } from './actions';
import { greet, greetLate, offerCardsOnce, putOffGreetings } from './greetings';
import { pageOf } from './LobbyPage';
import { Tab } from './tabs';

/** Seconds in which pages change. */
const FADE = 0.1;

/** The lobby's page: what the player owns above, five tabs below, and between them the page of the chosen one. */
@component('M20_PrePare_MenuView')
@MVC.uilayer(MVC.eUILayer.Main)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M20_PrePare_MenuView extends MVC.BaseView {
  @field(ToggleContainer) toggleContainer!: ToggleContainer;
  /** Holds the pages. */
  @field(Node) viewnode!: Node;
  /** Flashes over them when they change. */
  @field(Node) tweenbg!: Node;
  /** The tabs' red points. */
  @field([Node]) menunodes: Node[] = [];
  /** Unseen buttons. */
  @field(Node) testers!: Node;

  /** The pages that have come, in the order in which they came. */
  readonly menulist: { name: string; view: Node }[] = [];
  /** The page that is shown, and the tab that the player chose last. */
  curmenu = '';
  oldTap = '';

  override onOpen(): void {
    this.showTab(Tab.Fight);
    greet();
  }

  /** Also when a fight has left, which covers only what holds this page. */
  override onEnable(): void {
    greetLate();
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Game_Load, this.onFight, this);
    Notifier.changeListener(on, ListenID.JumpOpenMainView, this.jumpTo, this);
    Notifier.changeCall(on, CallID.M20_GetMenuView, this.getSelf, this);
    if (on) system.on('resize', this.fillScreen, this);
    else system.off('resize', this.fillScreen, this);
  }

  override setInfo(): void {
    this.fillScreen();
    this.showRoleLock();
    const { userVo, switchVo } = Manager.vo;
    this.testers.setActive(!!userVo.uuid_white || switchVo.GM > 0);
    if (userVo.guideIndex === GuideStep.ToEquipment) Time.delay(0.5, () => this.pointAtEquipment());
  }

  /** Check handler of the tabs. */
  menuCheck(toggle: Toggle): void {
    const key = keyOf(toggle);
    const isLocked = key === 'Role' && !this.isRoleOpen;
    if (!key || isLocked) {
      void AlertManager.showNormalTips(isLocked ? openedBy(HERO_CHAPTER) : '敬请期待');
      this.checkTab();
      return;
    }
    if (key === this.curmenu) return;
    if (this.oldTap === 'Shop' && key === 'Fight') offerCardsOnce();
    tween(this.tweenbg)
      .stopLast()
      .set({ active: true })
      .to(FADE, { opacity: 255 })
      .to(FADE, { opacity: 0 })
      .set({ active: false })
      .start();
    this.loadList(key);
    this.oldTap = key;
  }

  /** Shows a tab's page for whoever leads the player there. */
  initMenu(toggle: Toggle): void {
    this.tweenbg.setAttribute({ opacity: 0, active: false });
    toggle.check();
    this.loadList(keyOf(toggle));
  }

  showTab(tab: Tab): void {
    this.initMenu(this.toggleContainer.toggleItems[tab]);
  }

  loadList(key: string): void {
    // Until a page has come, the last one stays: behind them lies the title.
    if (this.menulist.some(({ name }) => name === key)) this.turnTo(key);
    if (key !== this.curmenu) UIManager.callOff(pageOf(this.curmenu));
    this.curmenu = key;
    if (Manager.vo.userVo.guideIndex === GuideStep.ToFight) Notifier.send(ListenID.Common_Guide_Close);
    Notifier.send(ListenID.M20_CheckMenu, key, { showCb: (page) => this.takePage(key, page) });
  }

  /** Click handler of this page's buttons and of those of its tabs: what a key does stands beside the others. */
  override onBtn(_event: unknown, key: string, done?: () => void): void {
    act(this, key, done);
  }

  /** A fight begins: it waits for no page that hasn't come. The last one still shows. */
  private onFight(): void {
    const last = this.menulist.find(({ view }) => view.active);
    if (last && UIManager.callOff(pageOf(this.curmenu))) {
      this.curmenu = last.name;
      this.checkTab();
    }
    putOffGreetings();
  }

  private checkTab(): void {
    this.toggleContainer.toggleItems.find((tab) => keyOf(tab) === this.curmenu)?.check();
  }

  private get isRoleOpen(): boolean {
    return ModeBackpackHeroModel.instance.fightinfopack.has('rolemenu') > 0;
  }

  private turnTo(key: string): void {
    for (const { name, view } of this.menulist) {
      const isChosen = name === key;
      view.zIndex = isChosen ? 1 : 0;
      if (isChosen) view.active = true;
      view.setPosition(0, 0);
      tween(view)
        .stopLast()
        .to(FADE, { opacity: isChosen ? 255 : 0 })
        .set({ active: isChosen })
        .start();
    }
  }

  private takePage(name: string, view: Node): void {
    view.parent = this.viewnode;
    view.setPosition(0, 0);
    view.getORaddComponent(Widget).setAttribute({ left: 0, right: 0, top: 0, bottom: 0 });
    this.menulist.push({ name, view });
    // The other pages and every reward show some of them.
    if (this.menulist.length === 1) Manager.loader.preloadResDir('img/icon', SpriteFrame);
    // It has to say so when nothing else comes.
    Manager.loader.hold('ui/common/alert/tip').catch(() => {});
    // The player may have gone on while it came.
    if (name === this.curmenu) this.turnTo(name);
    else view.active = false;
  }

  private showRoleLock(): void {
    const role = this.toggleContainer.toggleItems[Tab.Role].node;
    role.getChildByName('lock')!.setActive(!this.isRoleOpen);
    this.menunodes[Tab.Role]?.setActive(this.isRoleOpen);
  }

  private pointAtEquipment(): void {
    if (!this.isValid) return;
    const { node } = this.toggleContainer.toggleItems[Tab.Equip];
    const tweencb = () =>
      Notifier.send(ListenID.Common_Guide_Anim, node, node, { x: 0, y: 0 }, undefined, true);
    Notifier.send(ListenID.Common_Guide_Forcus, { targetNode: node, tweencb });
  }

  private fillScreen(): void {
    const { width, height } = Manager.vo.designSize;
    this.node.setContentSize(width, height);
  }

  private jumpTo(tab: Tab): void {
    const toggle = this.toggleContainer.toggleItems[tab];
    toggle.check();
    this.menuCheck(toggle);
  }

  private getSelf(): this {
    return this;
  }
}

function keyOf(toggle: Toggle): string {
  const [handler]: (EventHandler | undefined)[] = toggle.checkEvents;
  return handler?.customEventData ?? '';
}
