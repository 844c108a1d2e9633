import {
  component,
  field,
  Label,
  Node,
  ProgressBar,
  RichText,
  Sprite,
  type TouchEvent,
  tween,
} from '#engine';
import { CallID } from '#game/CallID';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { VideoButton } from '#game/component/UI/VideoButton';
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
import { wearFigure } from '../heroes/wearFigure';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { progressIn } from '../runs/progress';
import { canSign } from '../signIn/days';
import { LobbyPage } from './LobbyPage';
import { chapterOf, isLevelOpen, levelsOf, openerOf } from './openLevels';
import { ProgressBoxes } from './ProgressBoxes';
import { hasBox, nearestBox } from './progressRewards';
import { pulse } from './pulse';
import { showSideButtons } from './sideButtons';
import { grantSweep, SWEEP_RESULT } from './sweep';
import { Tab } from './tabs';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_PrePare_Fight': M20_PrePare_Fight;
  }
}

const { DiffType } = GameSeting;

const GROUNDS: Record<number, string | undefined> = {
  [DiffType.Ease]: 'bg_ptms',
  [DiffType.Hard]: 'bg_knms',
  [DiffType.Hell]: 'bg_dyms',
};

/** As far as the player sees ahead, and at least. */
const AHEAD = 2;
const FIRST_CHAPTERS = 5;

/** The first chapters point at their start button. */
const POINTED_AT = 5;

/** The player's home: the chapter to play next, what his progress has won, and the ways to everything else. */
@component('M20_PrePare_Fight')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(MVC.DefaultTransition)
export class M20_PrePare_Fight extends LobbyPage {
  @field(Sprite) ground!: Sprite;
  /** Everything else. */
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
  /** Another difficulty of the chapter has won a box. */
  @field(Node) diffRedpoint!: Node;
  @field(Node) pagelbtn!: Node;
  @field(Node) pagerbtn!: Node;
  /** Beside the arrows: a box waits on that side. */
  @field(Node) leftnode!: Node;
  @field(Node) rightnode!: Node;
  @field(Node) btn_start!: Node;
  @field(Label) startCost!: Label;
  @field(Node) hand!: Node;
  /** The same chapter as a backpack battle. */
  @field(Node) btn_pack!: Node;
  @field(Label) packCost!: Label;
  @field(Label) packBest!: Label;
  /** Whom the player plays, beside the start. */
  @field(GameSkeleton) hero!: GameSkeleton;
  /** Holds both sweep buttons. */
  @field(Node) sweeps!: Node;
  @field(Node) btnSweeping!: Node;
  @field(Node) btnSweepingAd!: Node;
  @field(Label) sweepCost!: Label;
  @field(Node) rewardRedpoint!: Node;
  @field(Node) signinRedpoint!: Node;

  /** The level that the card shows, and that start and sweep are for. */
  curSelectPass!: Readonly<BagModeLvRow>;
  private boxes!: ProgressBoxes;
  private wasPassed = false;
  private shownHero = 0;
  /** What the card showed at a tap whose video goes on: the player may turn to other chapters meanwhile. */
  private readonly tapped = new WeakMap<TouchEvent, Readonly<BagModeLvRow>>();

  override onOpen(): void {
    super.onOpen();
    this.boxes = new ProgressBoxes(this.boxnode, this.talk, () => this.reload());
    const remember = (event: TouchEvent) => void this.tapped.set(event, this.curSelectPass);
    // Who lifts his finger beside the button has tapped it, too.
    for (const end of ['touchend', 'touchcancel'] as const) this.btnSweepingAd.on(end, remember);
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.ResetView, this.setInfo, this);
    Notifier.changeListener(on, ListenID.PrePare_Fight_Skip, this.loadItem, this);
    Notifier.changeListener(on, ListenID.FightHightRound, this.reload, this);
    Notifier.changeListener(on, ListenID.Fight_PrePare_Refresh_SweepView, this.setSweepView, this);
    Notifier.changeListener(on, ListenID.ModeBack_RoundUnlock, this.pointAtStart, this);
    Notifier.changeListener(on, ListenID.Task_UpdateNextDayView, this.redrawSoon, this);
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

  /** A chapter that was won meanwhile makes way for the next one; a harder one stays, with the boxes that it has won. */
  override onSeen(): void {
    const { lvid, type } = this.curSelectPass;
    const isWon = !this.wasPassed && Manager.leveMgr.checkLvIsPass(lvid);
    if (isWon && type === DiffType.Ease) this.setInfo();
    else this.reload();
    this.resetview();
  }

  protected override redraw(): void {
    this.onSeen();
  }

  override onClickFrame(event: TouchEvent): void {
    super.onClickFrame(event);
    this.boxes.hush();
  }

  /** Shows the level on the card. */
  loadItem(lvid: number): void {
    const row = Cfg.BagModeLv.find({ lvid });
    if (!row) return;
    this.curSelectPass = row;
    this.boxes.show(row);
    this.showCard();
    this.showLock();
    this.showArrows();
    this.setSweepView();
  }

  /** The same chapter, as hard as the player likes. */
  selectDiff(difficulty: number): void {
    const level = levelsOf(this.chapter)[difficulty - 1];
    if (level) this.loadItem(level.lvid);
  }

  /** Click handler of the arrows; they lead from main chapter to main chapter. */
  pageChange(_event: unknown, step: string): void {
    this.loadItem(this.chapter + Number(step));
  }

  /** Click handler of the boxes beside the arrows. */
  toBox(_event: unknown, side: string): void {
    const level = nearestBox(this.chapter, Number(side));
    if (level) this.loadItem(level.lvid);
  }

  /** Check handler of difficulty toggles: "1" = from normal to hard, "0" = one step easier. */
  onClickDiffToggle(_event: unknown, data: string): void {
    const { lvid, type, unlockLvid } = this.curSelectPass;
    if (data === '1' && type === DiffType.Ease && unlockLvid) this.loadItem(unlockLvid[0]);
    if (data === '0' && type !== DiffType.Ease) this.loadItem(Manager.leveMgr.getPassMainID(lvid));
  }

  /** Click handler: the menu knows what the keys mean, and takes what a sweep costs. */
  override onBtn(event: unknown, key: string): void {
    const level = this.tapped.get(event as TouchEvent) ?? this.curSelectPass;
    Manager.leveMgr.PlayingLv = level.lvid;
    const menu = Notifier.call(CallID.M20_GetMenuView);
    menu?.onBtn(event, key, () => this.sweep(level));
    if (key.includes('mode')) this.hand.setActive(false);
  }

  toChallenges(): void {
    Notifier.send(ListenID.JumpOpenMainView, Tab.Activity);
  }

  toRecommendCode(): void {
    Notifier.send(ListenID.Activity_OpenRecommendCode);
  }

  /** Its data is the page of the hub. */
  toHub(_event: unknown, page: string): void {
    UIManager.Open('ui/setting/MoreGamesView', MVC.openArgs().setParam({ pageIndex: Number(page) }));
  }

  setSweepView(): void {
    const { lvid, type } = this.curSelectPass;
    const { sweep_count, sweep_count_ad } = Manager.leveMgr.vo.dailyData;
    const canSweep = type === DiffType.Ease && Manager.leveMgr.checkLvIsPass(lvid);
    const show = (button: Node, left: number, isShown: boolean): void => {
      button.setActive(canSweep && isShown);
      button.getComByChild(Label, 'count')!.string = formatStr('今日剩余%d次', left);
    };
    show(this.btnSweeping, sweep_count, sweep_count > 0);
    show(this.btnSweepingAd, sweep_count_ad, sweep_count <= 0 && sweep_count_ad > 0);
    this.btnSweepingAd.getComponent(VideoButton)!.setCanClick(true);
  }

  /** The ways to everything else, each by its own rule. */
  resetview(): void {
    showSideButtons(this.content);
    this.showHero();
    this.signinRedpoint.setActive(canSign());
    this.rewardRedpoint.setActive(ModeBackpackHeroModel.instance.ladder.isReady);
  }

  private get chapter(): number {
    return chapterOf(this.curSelectPass.lvid);
  }

  private reload(): void {
    this.loadItem(this.curSelectPass.lvid);
  }

  /** Whoever stands there already goes on as he was. */
  private showHero(): void {
    const { roleId } = ModeBackpackHeroModel.instance.cutUseRole;
    if (roleId === this.shownHero) return;
    this.shownHero = roleId;
    void wearFigure(this.hero, roleId);
  }

  private pointAtStart(): void {
    if (Manager.vo.userVo.guideIndex >= GuideStep.End) this.hand.setActive(true);
  }

  private showCard(): void {
    const { lvid, name, type, lvicon } = this.curSelectPass;
    const { leveMgr, vo } = Manager;
    const { colorStr, name: difficulty } = GameSeting.getDiffDef(type);
    this.diffText.text = formatStr(
      '<outline color=black width=3>难度:<color=%s>%s</c>',
      colorStr,
      difficulty,
    );
    // It holds the chapter's number.
    this.cardTitle.string = name;
    if (lvicon) void Manager.loader.loadSpriteToSprit(lvicon, this.passImg, this.node);
    const ground = `img/ModeChains/bg/${GROUNDS[type] ?? GROUNDS[DiffType.Ease]}`;
    void Manager.loader.loadSpriteToSprit(ground, this.ground, this.node);
    tween(this.nodeItem).stopLast().set({ scale: 1 }).to(0.1, { scale: 1.01 }).to(0.1, { scale: 1 }).start();

    const best = leveMgr.getLvMaxRound(lvid);
    this.roundBar.progress = best / 100;
    const isPassed = leveMgr.checkLvIsPass(lvid);
    this.wasPassed = isPassed;
    this.cardProgress.string = isPassed ? '已通关' : best === 0 ? '未通关' : formatStr('历史最佳 %d%', best);
    for (const cost of [this.startCost, this.sweepCost, this.packCost])
      cost.string = `x${vo.switchVo.fightStamina}`;
    this.packBest.string = progressIn(lvid);
    pulse(this.btn_start, 1.05, 0.7, !isPassed);
    const isPointedAt = leveMgr.vo.curPassLv <= POINTED_AT && vo.userVo.guideIndex >= GuideStep.End;
    this.hand.setActive(isPointedAt && lvid === leveMgr.CurChallengeLv);
  }

  private showLock(): void {
    const { lvid, type } = this.curSelectPass;
    const opener = openerOf(this.curSelectPass);
    const isEarly = Manager.leveMgr.vo.curPassLv < opener;
    const isLocked = !isLevelOpen(this.curSelectPass);
    if (type === DiffType.Ease) this.unlockinfo.string = formatStr('通关第%d章后解锁', lvid - 1);
    else if (isEarly) this.unlockinfo.string = formatStr('通关第%d章后解锁', opener);
    else this.unlockinfo.string = formatStr('通关%s关卡后解锁', GameSeting.getDiffDef(type - 1).name);
    this.sweeps.setActive(!isLocked);
    this.btn_start.setActive(!isLocked);
    // The harder ones are made for dragons.
    this.btn_pack.setActive(!isLocked && type === DiffType.Ease);
    this.lock.setActive(isLocked);
    this.unlockinfo.node.setActive(isLocked);
    this.passImg.node.opacity = isLocked ? 100 : 255;
  }

  private showArrows(): void {
    const { leveMgr } = Manager;
    const { chapter } = this;
    const last = Cfg.BagModeLv.filter({ type: DiffType.Ease }).at(-1)!.lvid;
    const end = Math.min(Math.max(leveMgr.CurChallengeLv + AHEAD, FIRST_CHAPTERS), last);
    this.pagelbtn.setActive(chapter > 1);
    this.pagerbtn.setActive(chapter < end);
    this.leftnode.setActive(!!nearestBox(chapter, -1));
    this.rightnode.setActive(!!nearestBox(chapter, 1));
    const others = levelsOf(chapter).filter(({ lvid }) => lvid !== this.curSelectPass.lvid);
    this.diffRedpoint.setActive(others.some(hasBox));
  }

  /** The menu has taken its price. */
  private sweep(cfg: Readonly<BagModeLvRow>): void {
    const paid = grantSweep(cfg.lvid);
    const args = MVC.openArgs()
      .setIsNeedLoading(false)
      .setMustCome()
      .setCallback(() => this.setSweepView())
      .setParam({ isWin: true, cfg, paid });
    UIManager.Open(SWEEP_RESULT, args);
    this.reload();
    // While the result comes, another tap would take another video, or the coupon for one.
    this.btnSweepingAd.getComponent(VideoButton)!.setCanClick(false);
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.Sweep);
  }
}
