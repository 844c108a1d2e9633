import { component, director, field, Node, Prefab, platform } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { EventModel } from '#game/module/event/EventModel';
import { Game } from '#game/module/fight/Game';
import { loadMode } from '#game/module/fight/loadMode';
import { GuideStep } from '#game/vo/GuideStep';
import { SlidingPages } from './SlidingPages';

/** Index of the page that contains the lobby's menu. The other pages are empty. */
const MENU_PAGE_INDEX = 3;
const LOBBY_PAGE_PATHS: readonly (string | undefined)[] = [
  undefined, // characters
  undefined, // companions
  undefined, // main view
  'ui/ModeBackpackHero/M20_PrePare_MenuView', // formerly card gacha, now the menu
  undefined, // dungeons
];

/** Path of the page that the menu displays first. */
const HOME_PAGE_PATH = 'ui/ModeBackpackHero/M20_PrePare_Fight';
/** Seconds until the lobby is preloaded during the first fight. By then, the fight has loaded its own files. */
const LOBBY_PRELOAD_DELAY_SECONDS = 15;

const FIRST_CHAPTER = 1;

/**
 * The root of the lobby. It exists as long as the game runs, and fights cover it. If the player is new, it starts the
 * first fight immediately.
 */
@component('BottomBarView')
@MVC.uilayer(MVC.eUILayer.Main)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class BottomBarView extends MVC.BaseView {
  @field(Node) pageView!: Node;
  @field([Prefab]) panelListPrefab: Prefab[] = [];

  protected override _viewBgm = SoundDefine.bgm_lobby;
  private slidingPages!: SlidingPages;
  /** Whether the first fight failed to load. */
  private hasFirstFightFailedToLoad = false;

  /**
   * Returns 0 (no music) while a fight is starting. Between two fights, the lobby is briefly active behind the loading
   * screen and would otherwise start its music.
   */
  override get viewBgm(): number {
    return Game.getCutMode() !== Game.Mode.NONE || this.shouldStartFirstFight ? 0 : super.viewBgm;
  }

  override onOpen(): void {
    this.slidingPages = new SlidingPages(this.pageView, this.panelListPrefab, LOBBY_PAGE_PATHS);
    // Try to load the menu again when the player taps the empty screen. The menu is missing if an update has removed
    // its files and the player has declined to reload the page.
    this.node.on('touchend', () => {
      if (!this.slidingPages.pages.has(MENU_PAGE_INDEX) && !this.shouldStartFirstFight)
        void this.showPage(MENU_PAGE_INDEX);
    });
  }

  override onHide(): void {
    this.unscheduleAllCallbacks();
    if (!this.slidingPages.pages.has(MENU_PAGE_INDEX))
      Time.delay(LOBBY_PRELOAD_DELAY_SECONDS, () => this.preloadLobby());
  }

  /** Preloads the lobby so that new players don't have to wait for it after their first fight. */
  private preloadLobby(): void {
    for (const path of [LOBBY_PAGE_PATHS[MENU_PAGE_INDEX]!, HOME_PAGE_PATH]) Manager.loader.preloadRes(path);
  }

  override setInfo(): void {
    if (Manager.vo.switchVo.minigameSwitch) EventModel.instance.userVo.ztpage = 1;
    if (this.shouldStartFirstFight) void this.startFirstFight();
    else void this.showPage(MENU_PAGE_INDEX);
  }

  override onClose(): void {
    this.slidingPages.hide();
  }

  async showPage(index: number, seconds?: number): Promise<MVC.BaseView | undefined> {
    const page = this.slidingPages.pages.get(index);
    page?.setOpenArgs(this._openArgs);
    if (index === MENU_PAGE_INDEX) page?.open();
    return this.slidingPages.show(index, MVC.openArgs().setIsNeedLoading(false), seconds);
  }

  private get shouldStartFirstFight(): boolean {
    const { switchVo, userVo } = Manager.vo;
    return (
      !this.hasFirstFightFailedToLoad &&
      Game.getCutMode() === Game.Mode.NONE &&
      !!switchVo.m20guideToggle[0] &&
      userVo.guideIndex === GuideStep.FirstFight &&
      switchVo.isEnterBackpack === 1 &&
      director.languageCode !== 'vn'
    );
  }

  private async startFirstFight(): Promise<void> {
    const mode = Game.Mode.CHAINS;
    let isLoaded = await loadMode(mode);
    // Keep trying while the player is offline, because there is nothing else to display. When the connection has
    // returned, try one last time.
    for (let isOnline = false; !isLoaded && !isOnline && this.shouldStartFirstFight; ) {
      isOnline = await platform.checkIfOnline();
      isLoaded = await loadMode(mode);
    }
    // The first fight may already be running, because the lobby can be opened twice.
    if (!this.shouldStartFirstFight) return;
    if (isLoaded) {
      Game.openFight(mode, { id: FIRST_CHAPTER });
      return;
    }
    this.hasFirstFightFailedToLoad = true;
    Manager.audio.playMusic(this.viewBgm);
    void this.showPage(MENU_PAGE_INDEX);
  }
}
