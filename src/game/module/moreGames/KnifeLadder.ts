import { Component, component, field, Label, Node, RichText, ScrollView, tween } from '#engine';
import { VideoButton } from '#game/component/UI/VideoButton';
import { Notifier } from '#game/framework/notify/Notifier';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { NotifyID } from '#game/NotifyID';
import { KnifeRung } from './KnifeRung';
import { rungs, takeRise } from './ladder';
import { lockText, videoText } from './look';
import { MoreGames } from './MoreGames';
import { startLevel } from './startLevel';

/** What happened in the last duel. */
export enum LadderStep {
  None = -1,
  Fall = 0,
  Climb = 1,
}

/** Free ground below the first rung. */
const GROUND = 333;
const SCROLL_TIME = 0.3;
/** Seconds until a duel begins. */
const WALK = 0.9;

/** The duels with knives, one above the other: the player climbs by winning. */
@component('KnifeLadder')
export class KnifeLadder extends Component {
  @field(Label) lockTips!: Label;
  @field(Node) btn_start!: Node;
  @field(VideoButton) btn_video!: VideoButton;
  @field(RichText) num!: RichText;
  /** Beats when a duel begins. */
  @field(Node) badge!: Node;
  /** Blink when the player climbs or falls. */
  @field(Node) up!: Node;
  @field(Node) down!: Node;
  @field(ScrollView) scroll!: ScrollView;
  /** What scrolls: the rungs, from the ground up. */
  @field(Node) content!: Node;
  /** Where the player stands. */
  @field(Label) playerLevel!: Label;

  private get current(): number {
    return Math.min(Manager.vo.userVo.knifePassLv, rungs().length - 1);
  }

  /** The page comes into view: a duel that was won since the last time moves the player up now. */
  onSeen(): void {
    const { knifePassLv } = Manager.vo.userVo;
    if (takeRise()) {
      this.resetList(knifePassLv - 1);
      this.blink(this.up, () => this.resetList());
    } else {
      this.resetList();
      this.scrollToPos();
    }
  }

  /** So many are shown as beaten. */
  resetList(beaten = Manager.vo.userVo.knifePassLv): void {
    const { content } = this;
    const rows = rungs();
    const step = content.children[0].height;
    content.height = Math.max(GROUND + rows.length * step, this.scroll.node.height);
    rows.forEach((row, i) => {
      const rung = content.findOrAddChild(i);
      // It hangs from the upper end.
      rung.y = GROUND + (i + 0.5) * step - content.height;
      rung.getComponent(KnifeRung)!.refresh(row, i, i < beaten);
    });
    this.checkKnifeBtn();
  }

  /** What the player can do about the next opponent. */
  checkKnifeBtn(): void {
    const row = rungs()[this.current];
    const isOpen = !!row && MoreGames.isOpen(row);
    this.btn_start.setActive(isOpen);
    this.lockTips.node.setActive(!!row && !isOpen);
    this.btn_video.node.setActive(!!row && !isOpen);
    this.playerLevel.string = formatStr('第%d关', this.current + 1);
    if (!row) return;
    this.lockTips.string = lockText(row);
    this.btn_video.eventPram = { unlockID: MoreGames.keyOf(row) };
    this.num.text = videoText(row);
  }

  /** Click handler of the video button. */
  onVideoUnlock(): void {
    MoreGames.addVideo(rungs()[this.current]);
    this.resetList();
  }

  /** Click handler: the player walks up to his opponent. */
  async onClickOpenGame(): Promise<void> {
    const row = rungs()[this.current];
    if (!(await Game.prepare(row.type)) || !this.isValid) return;
    Notifier.send(NotifyID.Game_BanClick, WALK);
    this.scrollToPos();
    const begin = () => void startLevel(row);
    tween(this.badge)
      .stopLast()
      .set({ active: true, scale: 1 })
      .delay(0.3)
      .to(0.15, { scale: 1.8 })
      .to(0.15, { scale: 1 })
      .delay(0.3)
      .set({ active: false })
      .call(begin)
      .start();
  }

  /** Shows what the last duel changed. */
  refreshKnifePage(step: LadderStep): void {
    const { userVo } = Manager.vo;
    if (step === LadderStep.Fall) {
      this.blink(this.down, () => {
        userVo.knifePassLv = 0;
        this.resetList();
      });
    } else if (step === LadderStep.Climb) {
      this.blink(this.up, () => {
        if (userVo.knifePassLv < rungs().length) userVo.knifePassLv++;
        this.resetList();
      });
    }
  }

  scrollToPos(): void {
    const { height } = this.content.children[0];
    const way = this.content.height - GROUND - height;
    this.scroll.scrollToPercentVertical(Math.min((this.current * height) / way, 1), SCROLL_TIME);
  }

  private blink(arrows: Node, change: () => void): void {
    tween(arrows).to(0.3, { opacity: 255 }).delay(0.15).to(0.3, { opacity: 0 }).union().repeat(3).start();
    this.scheduleOnce(change, 0.6);
    this.scheduleOnce(() => this.scrollToPos(), 0.9);
  }
}
