import {
  assets,
  component,
  field,
  type GameTouchEvent,
  Label,
  Node,
  ProgressBar,
  RichText,
  Sprite,
  SpriteFrame,
  tween,
} from '#engine';
import { CallID } from '#game/CallID';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { VideoButton } from '#game/component/UI/rewardButtons';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { TaskId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GuideStep } from '#game/vo/GuideStep';
import { getChapterNumber, getLevelId, getRequiredChapterNumber, isLevelUnlocked } from './chapterLevels';
import { showHeroSkeleton } from './heroes/showHeroSkeleton';
import { LobbyPage } from './LobbyPage';
import { loadImageIntoSprite } from './loadImageIntoSprite';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { ProgressRewardBoxes } from './ProgressRewardBoxes';
import { hasClaimableBox } from './progressRewards';
import { getProgressText } from './runs/getProgressText';
import { setPulsing } from './setPulsing';
import { canClaimFreeSignInReward } from './signIn/signInRewards';
import { giveSweepRewards, payForSweepWithAd, SWEEP_RESULT_VIEW_PATH } from './sweep';
import { Tab } from './tabs';
import { updateSideButtons } from './updateSideButtons';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_PrePare_Fight': M20_PrePare_Fight;
  }
}

const { DiffType } = GameSeting;

const BACKGROUND_IMAGE_BY_DIFFICULTY: Record<number, string | undefined> = {
  [DiffType.Ease]: 'bg_ptms',
  [DiffType.Hard]: 'bg_knms',
  [DiffType.Hell]: 'bg_dyms',
};

/** Number of locked chapters that the player can look at in advance. */
const VISIBLE_LOCKED_CHAPTER_COUNT = 2;
/** Number of chapters that the player can always look at. */
const MIN_VISIBLE_CHAPTERS = 5;

/** The last chapter with a hand that points at the start button. */
const LAST_CHAPTER_WITH_START_HINT = 5;

/** The start page of the lobby. Shows the next chapter with its progress rewards, and buttons for most other views. */
@component('M20_PrePare_Fight')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Fight extends LobbyPage {
  @field(Sprite) ground!: Sprite;
  /** Contains everything except the background. */
  @field(Node) content!: Node;
  @field(Node) nodeItem!: Node;
  @field(Label) cardTitle!: Label;
  @field(Label) cardProgress!: Label;
  @field(Sprite) passImg!: Sprite;
  @field(Node) lock!: Node;
  @field(Label) unlockinfo!: Label;
  @field(ProgressBar) roundBar!: ProgressBar;
  @field(Node) boxnode!: Node;
  @field(Node) talk!: Node;
  @field(RichText) diffText!: RichText;
  @field(Node) pagelbtn!: Node;
  @field(Node) pagerbtn!: Node;
  /** Notification badge beside the left arrow. Visible if the previous chapter has a box to claim. */
  @field(Node) leftnode!: Node;
  /** Notification badge beside the right arrow. Visible if the next chapter has a box to claim. */
  @field(Node) rightnode!: Node;
  @field(Node) btn_start!: Node;
  @field(Label) startCost!: Label;
  @field(Node) hand!: Node;
  /** Button that starts the displayed chapter as a backpack battle. */
  @field(Node) btn_pack!: Node;
  @field(Label) packCost!: Label;
  @field(Label) packBest!: Label;
  /** The player's current hero, displayed beside the start button. */
  @field(GameSkeleton) hero!: GameSkeleton;
  /** Contains both sweep buttons. A sweep gives the rewards of a passed chapter without a fight. */
  @field(Node) sweeps!: Node;
  @field(Node) btnSweeping!: Node;
  @field(Node) btnSweepingAd!: Node;
  @field(Label) sweepCost!: Label;
  @field(Node) rewardRedpoint!: Node;
  @field(Node) signinRedpoint!: Node;

  /**
   * The level that is displayed on the card in the middle of the page. A level is a chapter at one difficulty. The
   * start and sweep buttons apply to this level.
   */
  curSelectPass!: Readonly<BagModeLvRow>;
  private progressRewardBoxes!: ProgressRewardBoxes;
  private wasLevelAlreadyPassed = false;
  private displayedHeroId = 0;
  /**
   * The level that was displayed when the player tapped the sweep button with a rewarded ad. The player may switch to
   * another chapter before the ad has finished.
   */
  private readonly levelByTapEvent = new WeakMap<GameTouchEvent, Readonly<BagModeLvRow>>();

  override onOpen(): void {
    super.onOpen();
    this.progressRewardBoxes = new ProgressRewardBoxes(this.boxnode, this.talk, () =>
      this.refreshLevelCard(),
    );
    const rememberLevel = (event: GameTouchEvent) => void this.levelByTapEvent.set(event, this.curSelectPass);
    // A touch that leaves the button before it ends still counts as a tap, but sends `touchcancel` instead of
    // `touchend`.
    for (const endEvent of ['touchend', 'touchcancel'] as const)
      this.btnSweepingAd.on(endEvent, rememberLevel);
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.ResetView, this.setInfo, this);
    Notifier.changeListener(on, ListenID.PrePare_Fight_Skip, this.loadItem, this);
    Notifier.changeListener(on, ListenID.FightHightRound, this.refreshLevelCard, this);
    Notifier.changeListener(on, ListenID.Fight_PrePare_Refresh_SweepView, this.setSweepView, this);
    Notifier.changeListener(on, ListenID.ModeBack_RoundUnlock, this.pointAtStartButton, this);
    Notifier.changeListener(on, ListenID.Task_UpdateNextDayView, this.scheduleContentUpdate, this);
    Notifier.changeListener(on, ListenID.Main_ResetView, this.resetview, this);
    Notifier.changeListener(on, ListenID.Shop_InfoUpDate, this.resetview, this);
  }

  override onShowFinish(): void {
    super.onShowFinish();
    if (quorinSdk.isByteDance) Notifier.send(ListenID.Platform_byteDaceReportScene);
  }

  override setInfo(): void {
    this.loadItem(Manager.leveMgr.CurChallengeLv);
    this.resetview();
    if (Manager.vo.userVo.guideIndex !== GuideStep.Start) return;
    Notifier.send(ListenID.Common_Guide_Anim, this.btn_start, this.btn_start);
  }

  /**
   * Shows the next chapter if the player has just passed the displayed one. At higher difficulties, the same chapter
   * remains displayed, because it may contain boxes to claim.
   */
  override onShownAgain(): void {
    const { lvid, type } = this.curSelectPass;
    const isWon = !this.wasLevelAlreadyPassed && Manager.leveMgr.checkLvIsPass(lvid);
    if (isWon && type === DiffType.Ease) this.setInfo();
    else this.refreshLevelCard();
    this.resetview();
  }

  protected override updateContent(): void {
    this.onShownAgain();
  }

  override onClickFrame(event: GameTouchEvent): void {
    super.onClickFrame(event);
    this.progressRewardBoxes.hideRewardBubble();
  }

  /** Displays a level on the card. */
  loadItem(lvid: number): void {
    const row = Cfg.BagModeLv.find({ lvid });
    if (!row) return;
    this.curSelectPass = row;
    this.progressRewardBoxes.show(row);
    this.showLevelCard();
    this.updateLevelLock();
    this.updateChapterArrows();
    this.setSweepView();
  }

  /** Displays the same chapter at another difficulty. */
  selectDiff(difficulty: number): void {
    this.loadItem(getLevelId(this.chapter, difficulty));
  }

  /** Click handler of the arrows, which switch between the chapters of normal difficulty. */
  pageChange(_event: unknown, step: string): void {
    this.loadItem(this.chapter + Number(step));
  }

  /**
   * Called when the player selects a difficulty. `data` is "1" to switch from normal to hard, and "0" to return to
   * normal.
   */
  onClickDiffToggle(_event: unknown, data: string): void {
    const { lvid, type, unlockLvid } = this.curSelectPass;
    if (data === '1' && type === DiffType.Ease && unlockLvid) this.loadItem(unlockLvid[0]);
    if (data === '0' && type !== DiffType.Ease) this.loadItem(Manager.leveMgr.getPassMainID(lvid));
  }

  /**
   * Click handler. The menu performs the action for `key`. If the action is a sweep, `giveAndShowSweepRewards` is called
   * after the player has paid.
   */
  override onBtn(event: unknown, key: string): void {
    const levelOfAd = this.levelByTapEvent.get(event as GameTouchEvent);
    const level = levelOfAd ?? this.curSelectPass;
    Manager.leveMgr.PlayingLv = level.lvid;
    const onPaid = () => this.giveAndShowSweepRewards(level);
    if (levelOfAd) payForSweepWithAd(onPaid);
    else Notifier.call(CallID.M20_GetMenuView)?.onBtn(event, key, onPaid);
    if (key.includes('mode')) this.hand.setActive(false);
  }

  toChallenges(): void {
    Notifier.send(ListenID.JumpOpenMainView, Tab.Activity);
  }

  toTasks(): void {
    Notifier.send(ListenID.Task_OpenMainView);
  }

  toRecommendCode(): void {
    Notifier.send(ListenID.Activity_OpenRecommendCode);
  }

  /** Click handler. `page` is the page that the "More games" view displays first. */
  toHub(_event: unknown, page: string): void {
    UIManager.Open('ui/setting/MoreGamesView', MVC.openArgs().setParam({ pageIndex: Number(page) }));
  }

  setSweepView(): void {
    const { lvid, type } = this.curSelectPass;
    const { sweep_count, sweep_count_ad } = Manager.leveMgr.vo.dailyData;
    const canSweep = type === DiffType.Ease && Manager.leveMgr.checkLvIsPass(lvid);
    const showButton = (button: Node, left: number, isShown: boolean): void => {
      button.setActive(canSweep && isShown);
      button.getComByChild(Label, 'count')!.string = formatStr('今日剩余%d次', left);
    };
    showButton(this.btnSweeping, sweep_count, sweep_count > 0);
    showButton(this.btnSweepingAd, sweep_count_ad, sweep_count <= 0 && sweep_count_ad > 0);
    this.btnSweepingAd.getComponent(VideoButton)!.setCanClick(true);
  }

  /** Updates the buttons around the card, the hero and the notification badges. */
  resetview(): void {
    updateSideButtons(this.content);
    this.showHero();
    this.signinRedpoint.setActive(canClaimFreeSignInReward());
    this.rewardRedpoint.setActive(ModeBackpackHeroModel.instance.adRewards.isReady);
  }

  private get chapter(): number {
    return getChapterNumber(this.curSelectPass.lvid);
  }

  private refreshLevelCard(): void {
    this.loadItem(this.curSelectPass.lvid);
  }

  /** Displays the current hero. If the hero is already displayed, does nothing, so that the animation continues. */
  private showHero(): void {
    const { roleId } = ModeBackpackHeroModel.instance.cutUseRole;
    if (roleId === this.displayedHeroId) return;
    this.displayedHeroId = roleId;
    void showHeroSkeleton(this.hero, roleId);
  }

  private pointAtStartButton(): void {
    if (Manager.vo.userVo.guideIndex >= GuideStep.End) this.hand.setActive(true);
  }

  private showLevelCard(): void {
    const { lvid, name, type, lvicon } = this.curSelectPass;
    const { leveMgr, vo } = Manager;
    const { colorStr, name: difficulty } = GameSeting.getDiffDef(type);
    this.diffText.text = formatStr(
      '<outline color=black width=3>难度:<color=%s>%s</c>',
      colorStr,
      difficulty,
    );
    // Display only the name, because it already contains the number of the chapter.
    this.cardTitle.string = name;
    if (lvicon) {
      // Until the picture is loaded, display none instead of another chapter's picture.
      this.passImg.spriteFrame = assets.resources.get(lvicon, SpriteFrame);
      loadImageIntoSprite(this.passImg, lvicon);
    }
    const backgroundPath = `img/ModeChains/bg/${BACKGROUND_IMAGE_BY_DIFFICULTY[type] ?? BACKGROUND_IMAGE_BY_DIFFICULTY[DiffType.Ease]}`;
    loadImageIntoSprite(this.ground, backgroundPath);
    tween(this.nodeItem).stopLast().set({ scale: 1 }).to(0.1, { scale: 1.01 }).to(0.1, { scale: 1 }).start();

    const bestProgress = leveMgr.getLvMaxRound(lvid);
    this.roundBar.progress = bestProgress / 100;
    const isPassed = leveMgr.checkLvIsPass(lvid);
    this.wasLevelAlreadyPassed = isPassed;
    this.cardProgress.string = isPassed
      ? '已通关'
      : bestProgress === 0
        ? '未通关'
        : formatStr('历史最佳 %d%', bestProgress);
    for (const cost of [this.startCost, this.sweepCost, this.packCost])
      cost.string = `x${vo.switchVo.fightStamina}`;
    this.packBest.string = getProgressText(lvid);
    setPulsing(this.btn_start, 1.05, 0.7, !isPassed);
    const isPointedAt =
      leveMgr.vo.curPassLv <= LAST_CHAPTER_WITH_START_HINT && vo.userVo.guideIndex >= GuideStep.End;
    this.hand.setActive(isPointedAt && lvid === leveMgr.CurChallengeLv);
  }

  private updateLevelLock(): void {
    const { lvid, type } = this.curSelectPass;
    const unlockChapter = getRequiredChapterNumber(this.curSelectPass);
    const isEarly = Manager.leveMgr.vo.curPassLv < unlockChapter;
    const isLocked = !isLevelUnlocked(this.curSelectPass);
    if (type === DiffType.Ease) this.unlockinfo.string = formatStr('通关第%d章后解锁', lvid - 1);
    else if (isEarly) this.unlockinfo.string = formatStr('通关第%d章后解锁', unlockChapter);
    else this.unlockinfo.string = formatStr('通关%s关卡后解锁', GameSeting.getDiffDef(type - 1).name);
    this.sweeps.setActive(!isLocked);
    this.btn_start.setActive(!isLocked);
    // Higher difficulties only exist in the main fight, not in the backpack battle.
    this.btn_pack.setActive(!isLocked && type === DiffType.Ease);
    this.lock.setActive(isLocked);
    this.unlockinfo.node.setActive(isLocked);
    this.passImg.node.opacity = isLocked ? 100 : 255;
  }

  private updateChapterArrows(): void {
    const { leveMgr } = Manager;
    const { chapter } = this;
    const lastChapter = Cfg.BagModeLv.filter({ type: DiffType.Ease }).at(-1)!.lvid;
    const lastVisibleChapter = Math.min(
      Math.max(leveMgr.CurChallengeLv + VISIBLE_LOCKED_CHAPTER_COUNT, MIN_VISIBLE_CHAPTERS),
      lastChapter,
    );
    this.pagelbtn.setActive(chapter > 1);
    this.pagerbtn.setActive(chapter < lastVisibleChapter);
    this.leftnode.setActive(hasClaimableBox(chapter - 1));
    this.rightnode.setActive(hasClaimableBox(chapter + 1));
  }

  /** Gives the player the rewards of the level and shows them. Called after the player has paid for the sweep. */
  private giveAndShowSweepRewards(cfg: Readonly<BagModeLvRow>): void {
    const rewards = giveSweepRewards(cfg.lvid);
    const args = MVC.openArgs()
      .setIsNeedLoading(false)
      .setRetryUntilLoaded()
      .setCallback(() => this.setSweepView())
      .setParam({ isWin: true, cfg, grantedRewards: rewards });
    UIManager.Open(SWEEP_RESULT_VIEW_PATH, args);
    this.refreshLevelCard();
    // Disable the ad button while the result is loading. Otherwise, another tap would start another ad or use up an ad
    // coupon.
    this.btnSweepingAd.getComponent(VideoButton)!.setCanClick(false);
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.Sweep);
  }
}
