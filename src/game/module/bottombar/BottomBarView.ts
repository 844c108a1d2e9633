import { component, director, field, host, Node, Prefab } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { EventModel } from '#game/module/event/EventModel';
import { Game } from '#game/module/fight/Game';
import { GuideStep } from '#game/vo/GuideStep';
import { SlidingPages } from './SlidingPages';

/** The lobby's menu; the other places stay empty. */
const MENU = 3;
const PATHS: readonly (string | undefined)[] = [
  undefined, // 人物
  undefined, // 伙伴
  undefined, // 主界面
  'ui/ModeBackpackHero/M20_PrePare_MenuView', // 抽卡
  undefined, // 副本
];

/** The menu's first page. */
const HOME = 'ui/ModeBackpackHero/M20_PrePare_Fight';
/** Seconds until a fight has fetched what it needs. */
const WELL_UNDER_WAY = 15;

const FIRST_CHAPTER = 1;

/** The lobby's root: it stays for the whole run, and fights cover it. A new player is led into his first fight at once. */
@component('BottomBarView')
@MVC.uilayer(MVC.eUILayer.Main)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class BottomBarView extends MVC.BaseView {
  @field(Node) pageView!: Node;
  @field([Prefab]) panelListPrefab: Prefab[] = [];

  protected override _viewBgm = SoundDefine.bgm_lobby;
  private slides!: SlidingPages;
  /** The first fight could not be loaded. */
  private isFightMissing = false;

  /** None while a fight is on its way: between two of them the lobby stands behind the curtain. */
  override get viewBgm(): number {
    return Game.getCutMode() !== Game.Mode.NONE || this.isFirstFightDue ? 0 : super.viewBgm;
  }

  override onOpen(): void {
    this.slides = new SlidingPages(this.pageView, this.panelListPrefab, PATHS);
    // Who has declined a new page for a menu that has gone has nothing else to tap.
    this.node.on('touchend', () => {
      if (!this.slides.pages.has(MENU) && !this.isFirstFightDue) void this.showPanel(MENU);
    });
  }

  override onHide(): void {
    this.unscheduleAllCallbacks();
    if (!this.slides.pages.has(MENU)) Time.delay(WELL_UNDER_WAY, () => this.fetchHome());
  }

  /** A new player comes to know the lobby after his first fight: without waiting for it. */
  private fetchHome(): void {
    for (const path of [PATHS[MENU]!, HOME]) Manager.loader.preloadRes(path);
  }

  override setInfo(): void {
    if (Manager.vo.switchVo.minigameSwitch) EventModel.instance.userVo.ztpage = 1;
    if (this.isFirstFightDue) void this.startFirstFight();
    else void this.showPanel(MENU);
  }

  override onClose(): void {
    this.slides.hide();
  }

  async showPanel(place: number, seconds?: number): Promise<MVC.BaseView | undefined> {
    const known = this.slides.pages.get(place);
    known?.setOpenArgs(this._openArgs);
    if (place === MENU) known?.open();
    return this.slides.show(place, MVC.openArgs().setIsNeedLoading(false), seconds);
  }

  private get isFirstFightDue(): boolean {
    const { switchVo, userVo } = Manager.vo;
    return (
      !this.isFightMissing &&
      Game.getCutMode() === Game.Mode.NONE &&
      !!switchVo.m20guideToggle[0] &&
      userVo.guideIndex === GuideStep.FirstFight &&
      switchVo.isEnterBackpack === 1 &&
      director.languageCode !== 'vn'
    );
  }

  private async startFirstFight(): Promise<void> {
    const mode = Game.Mode.CHAINS;
    let isThere = await Game.prepare(mode);
    // Without a network there is nothing else to lead him to, and it may only just be back.
    for (let isOnline = false; !isThere && !isOnline && this.isFirstFightDue; ) {
      isOnline = await host.isOnline();
      isThere = await Game.prepare(mode);
    }
    // The lobby may have been asked for twice.
    if (!this.isFirstFightDue) return;
    if (isThere) {
      Notifier.send(Game.getMouth(mode).mouth, mode, MVC.openArgs().setParam({ id: FIRST_CHAPTER }));
      return;
    }
    this.isFightMissing = true;
    Manager.audio.playMusic(this.viewBgm);
    void this.showPanel(MENU);
  }
}
