import { Component, component, field, Label, Node, RichText, ScrollView, tween } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { Notifier } from '#game/framework/notify/Notifier';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { loadMode } from '#game/module/fight/loadMode';
import { NotifyID } from '#game/NotifyID';
import { KnifeOpponentItem } from './KnifeOpponentItem';
import { consumeRankUpNotice, getKnifeDuelLevels } from './knifeLadderProgress';
import { getAdProgressText, getUnlockConditionText } from './levelDisplay';
import { MoreGames } from './MoreGames';
import { startLevel } from './startLevel';

/** The result of the last knife duel. */
export enum LadderResult {
  None = -1,
  Fall = 0,
  Climb = 1,
}

/** Height of the ground below the ladder. */
const GROUND_HEIGHT = 333;
const LADDER_SCROLL_SECONDS = 0.3;
/** Seconds between the click on the start button and the duel. */
const DUEL_START_DELAY_SECONDS = 0.9;

/** The ladder of opponents in the knife duels. The player climbs it by winning. */
@component('KnifeLadder')
export class KnifeLadder extends Component {
  @field(Label) lockTips!: Label;
  @field(Node) btn_start!: Node;
  @field(VideoButton) btn_video!: VideoButton;
  @field(RichText) num!: RichText;
  /** Badge that pulses before a duel begins. */
  @field(Node) badge!: Node;
  /** Arrows that blink when the player climbs up. */
  @field(Node) up!: Node;
  /** Arrows that blink when the player falls down. */
  @field(Node) down!: Node;
  @field(ScrollView) scroll!: ScrollView;
  /** The scrolling content, with the rungs from the bottom to the top. */
  @field(Node) content!: Node;
  /** Shows the player's current level. */
  @field(Label) playerLevel!: Label;

  private get current(): number {
    return Math.min(Manager.vo.userVo.knifePassLv, getKnifeDuelLevels().length - 1);
  }

  /**
   * Called when the page becomes visible. If the player has won a duel since the last visit, the climb is shown now.
   */
  onPageShown(): void {
    const { knifePassLv } = Manager.vo.userVo;
    if (consumeRankUpNotice()) {
      this.resetList(knifePassLv - 1);
      this.showRankChange(this.up, () => this.resetList());
    } else {
      this.resetList();
      this.scrollToPos();
    }
  }

  /** Updates the rungs, and marks the first `beaten` opponents as beaten. */
  resetList(beaten = Manager.vo.userVo.knifePassLv): void {
    const { content } = this;
    const rows = getKnifeDuelLevels();
    const step = content.children[0].height;
    content.height = Math.max(GROUND_HEIGHT + rows.length * step, this.scroll.node.height);
    rows.forEach((row, i) => {
      const rung = content.findOrAddChild(i);
      // `y` is measured from the top of the content.
      rung.y = GROUND_HEIGHT + (i + 0.5) * step - content.height;
      rung.getComponent(KnifeOpponentItem)!.refresh(row, i, i < beaten);
    });
    this.checkKnifeBtn();
  }

  /** Updates the buttons for the next opponent. The player can either start the duel or unlock it. */
  checkKnifeBtn(): void {
    const row = getKnifeDuelLevels()[this.current];
    const isOpen = !!row && MoreGames.isUnlocked(row);
    this.btn_start.setActive(isOpen);
    this.lockTips.node.setActive(!!row && !isOpen);
    this.btn_video.node.setActive(!!row && !isOpen);
    this.playerLevel.string = formatStr('第%d关', this.current + 1);
    if (!row) return;
    this.lockTips.string = getUnlockConditionText(row);
    this.btn_video.eventPram = { unlockID: MoreGames.getLevelKey(row) };
    this.num.text = getAdProgressText(row);
  }

  /** Click handler for the ad button, called after the player has watched the ad. */
  onVideoUnlock(): void {
    MoreGames.countAdTowardsUnlock(getKnifeDuelLevels()[this.current]);
    this.resetList();
  }

  /** Click handler. Scrolls to the next opponent and starts the duel. */
  async onClickOpenGame(): Promise<void> {
    const row = getKnifeDuelLevels()[this.current];
    if (!(await loadMode(row.type)) || !this.isValid) return;
    Notifier.send(NotifyID.Game_BanClick, DUEL_START_DELAY_SECONDS);
    this.scrollToPos();
    tween(this.badge)
      .stopLast()
      .set({ active: true, scale: 1 })
      .delay(0.3)
      .to(0.15, { scale: 1.8 })
      .to(0.15, { scale: 1 })
      .delay(0.3)
      .set({ active: false })
      .call(() => void startLevel(row))
      .start();
  }

  /**
   * Moves the player up by one rung, or back to the bottom. So far, `step` is always `None`, because wins are already
   * saved at the end of the duel, and defeats have no effect on the ladder.
   */
  refreshKnifePage(step: LadderResult): void {
    const { userVo } = Manager.vo;
    if (step === LadderResult.Fall) {
      this.showRankChange(this.down, () => {
        userVo.knifePassLv = 0;
        this.resetList();
      });
    } else if (step === LadderResult.Climb) {
      this.showRankChange(this.up, () => {
        if (userVo.knifePassLv < getKnifeDuelLevels().length) userVo.knifePassLv++;
        this.resetList();
      });
    }
  }

  scrollToPos(): void {
    const { height } = this.content.children[0];
    const scrollDistance = this.content.height - GROUND_HEIGHT - height;
    this.scroll.scrollToVerticalFraction(
      Math.min((this.current * height) / scrollDistance, 1),
      LADDER_SCROLL_SECONDS,
    );
  }

  private showRankChange(arrows: Node, updateLadder: () => void): void {
    tween(arrows).to(0.3, { opacity: 255 }).delay(0.15).to(0.3, { opacity: 0 }).union().repeat(3).start();
    this.scheduleOnce(updateLadder, 0.6);
    this.scheduleOnce(() => this.scrollToPos(), 0.9);
  }
}
