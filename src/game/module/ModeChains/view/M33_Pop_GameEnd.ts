import {
  component,
  field,
  type GameTouchEvent,
  Label,
  Node,
  ProgressBar,
  Sprite,
  tween,
  Vec2,
} from '#engine';
import { ShareButton } from '#game/component/UI/rewardButtons';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { getAvailableShareId, videoToShareScene } from '#game/module/ad/videoToShare';
import { Game } from '#game/module/fight/Game';
import { getRewardIconPath } from '#game/module/item/rewards';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import type { ChapterWorld } from '../game/ChapterWorld';
import { isChallenge } from '../levelInfo';

export interface ResultParam {
  isWin?: boolean;
  cfg: Readonly<BagModeLvRow>;
  /** Progress from 0 to 1. Undefined after a sweep, which grants a level's rewards without a fight. */
  progress?: number;
  /** Rewards that the player already has. The view only displays them. */
  grantedRewards: Reward[];
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_Pop_GameEnd': M33_Pop_GameEnd;
  }
}

const VICTORY_SCREEN_CONTENT = {
  banner: 'img/common/img_slbt',
  art: 'img/ModeChains/ui/img_sl',
  title: '恭喜过关',
};
const DEFEAT_SCREEN_CONTENT = {
  banner: 'img/common/img_sbbt',
  art: 'img/ModeChains/ui/img_sb',
  title: '挑战失败',
};
/** Returns the paths of the images that the result view needs for these rewards, in addition to its prefab. */
export const getResultScreenImagePaths = (rewards: Reward[]): string[] => [
  ...[VICTORY_SCREEN_CONTENT, DEFEAT_SCREEN_CONTENT].flatMap(({ banner, art }) => [banner, art]),
  ...rewards.flatMap((reward) => [getRewardIconPath(reward), getRewardSlotImagePath(reward)]),
];
const getRewardSlotImagePath = ({ rarity = 0 }: Reward): string => GameSeting.getRarity(rarity).blockImg;

const MAX_REWARD_SLOTS_PER_ROW = 5;
const REWARD_SLOT_SPACING = 122;
/** Returns the scale of the reward slots. The fewer slots there are, the larger they are. */
const getRewardSlotScale = (rows: number, slotsPerRow: number): number => {
  if (slotsPerRow === MAX_REWARD_SLOTS_PER_ROW) return 1;
  return rows === 1 ? 1.25 : 1.12;
};
/** Position of the large image above the rewards, from which they fly in. */
const REWARD_START_POSITION = { x: 0, y: 300 };
/** Seconds until the pop-up has opened. */
const POPUP_OPENING_SECONDS = 0.3;
const PROGRESS_FILL_SECONDS = 0.8;
/**
 * Seconds until a single reward has appeared and the player has seen it. Only then can the next view in the queue open.
 */
const REWARD_DISPLAY_SECONDS = 1.2;

/**
 * Displays the result of a chapter and lets the player continue. Also used after a sweep, which grants a level's
 * rewards without a fight.
 */
@component('M33_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_GameEnd extends Pop<ResultParam> {
  /** The sprites of the banner and of the large image. */
  @field([Sprite]) imgArr: Sprite[] = [];
  /** Rays and confetti behind the hero after a win. */
  @field(Node) feast!: Node;
  /** The dragon's head at the end of the progress bar. It is displayed after a defeat. */
  @field(Node) quarry!: Node;
  /** Parent of the reward slots. */
  @field(Node) rewards!: Node;
  @field(ProgressBar) progressBar!: ProgressBar;
  /** Displays the progress in percent. */
  @field(Label) num!: Label;
  /** Parent of the buttons. Only the buttons that fit the result are visible. */
  @field(Node) buttons!: Node;
  @field(Node) damage!: Node;

  nextCfg: Readonly<BagModeLvRow> | undefined;
  private damagePanel: Node | null = null;

  get game(): ChapterWorld | null {
    return Game.mgr as ChapterWorld | null;
  }

  /** The displayed progress, from 0 to 1. */
  get progress(): number {
    return this.progressBar.progress;
  }

  set progress(ratio: number) {
    this.progressBar.progress = ratio;
    this.num.string = `${Math.floor(100 * ratio)}%`;
  }

  override setInfo(): void {
    const { isWin = false, cfg, progress = 1, grantedRewards } = this.param;
    this.nextCfg = Cfg.BagModeLv.find({ lvid: Manager.leveMgr.CurChallengeLv });

    this.showResult(isWin);
    this.showButtons(cfg, isWin);
    this.showProgress(progress);
    this.showRewards(grantedRewards);
  }

  /** Click handler of the buttons. */
  override onBtn(_event: unknown, name: string): void {
    const { nextCfg } = this;
    if (name === 'Replay') this.payAndStartFight(() => Notifier.send(ListenID.Game_Replay));
    if (name === 'NextLevel' && nextCfg) {
      const args = MVC.openArgs().setParam({ id: nextCfg.lvid });
      this.payAndStartFight(() => Notifier.send(ListenID.Game_NextLV, args));
    }
    if (name === 'BackToMain') {
      // Views that are still in the queue will then open in the lobby.
      Notifier.send(ListenID.Fight_BackToMain);
      this.close();
    }
  }

  /** Shows or hides the damage that each of the hero's skills has dealt. */
  async onClickDamagePanel({ current: button }: GameTouchEvent): Promise<void> {
    if (this.damagePanel) {
      this.damagePanel.active = !this.damagePanel.active;
      return;
    }
    const panel = await Manager.loader.loadPrefab('ui/fight/DamagePanel');
    if (!button.isValid || this.damagePanel) return panel.destroy();
    this.damagePanel = panel;
    panel.setAttribute({ parent: button, scale: 1.5 });
    const [board] = panel.children;
    // Replace the panel's own background. It is translucent, so the list behind the panel would show through.
    void Manager.loader.loadSpriteToSprit('img/kit/well', board.getComponent(Sprite)!, this.node);
    // Centre the panel on the screen. Positions can't be converted with the button's current scale, because the button
    // is still pressed and therefore smaller than usual.
    const halfWidth = (board.width * panel.scale) / 2;
    panel.setPosition(-halfWidth - button.x, -button.y);
  }

  override onClickFrame(): void {
    this.damagePanel?.setActive(false);
  }

  /** Once a day, asks players who have reached a certain level to subscribe to the game. */
  override onHideFinish(): void {
    super.onHideFinish();
    const { userVo, switchVo } = Manager.vo;
    if (!userVo.dailyData.isSubscribePop || Manager.leveMgr.CurChallengeLv < switchVo.subscriptionLv) return;
    userVo.dailyData.isSubscribePop = false;
    Manager.vo.saveUserData();
    Notifier.send(ListenID.Platform_checkFeedSubscribeStatus);
  }

  setItemInfo(reward: Reward, slot: Node): void {
    const showImage = (path: string, name: string): void =>
      void Manager.loader.loadSpriteToSprit(path, slot.getComByPath(Sprite, name)!, this.node);
    showImage(getRewardIconPath(reward), 'icon');
    showImage(getRewardSlotImagePath(reward), 'bg');
    slot.getComByPath(Label, 'val')!.string = reward.num;
    slot.getChildByPath('icon/fragments')!.setActive(reward.type === GameSeting.GoodsType.Fragment);
    const { glowColor } = GameSeting.getRarity(reward.rarity ?? 0);
    const aura = slot.getChildByName('aura')!.setActive(!!glowColor);
    if (glowColor) aura.color = glowColor;
  }

  /**
   * Starts a fight if the player has enough energy, and closes the view. If a new weapon still has to be announced, the
   * announcement opens instead, because the next fight would discard it. Further taps have no effect until the player has
   * closed it.
   */
  private payAndStartFight(startFight: () => void): void {
    if (UIManager.queue.some(({ type }) => type !== this.assetPath)) {
      UIManager.removeFromQueue(this.assetPath);
      return;
    }
    Game.payEnergyAndStart(() => {
      startFight();
      this.close();
    });
  }

  private showResult(isWin: boolean): void {
    const { banner, art, title } = isWin ? VICTORY_SCREEN_CONTENT : DEFEAT_SCREEN_CONTENT;
    [banner, art].forEach((path, i) => {
      void Manager.loader.loadSpriteToSprit(path, this.imgArr[i], this.node);
    });
    this.labelArr[0].string = title;
    this.feast.setActive(isWin);
    this.quarry.setActive(!isWin);
    Manager.audio.playAudio(isWin ? SoundDefine.gamewin : SoundDefine.gamefail);
  }

  private showButtons(level: BagModeLvRow, isWin: boolean): void {
    const { buttons, game, nextCfg } = this;
    const { fightStamina } = Manager.vo.switchVo;
    // A challenge can't be repeated here, because each attempt uses up one of the day's tries.
    buttons.hideAllChildren().setActive(game !== null && !isChallenge(level));
    this.damage.setActive(game !== null);
    // After the last chapter, there is no next level. The level can only be repeated.
    const hasNextLevel = nextCfg?.lvid !== level.lvid;
    buttons.getChildByName(isWin && hasNextLevel ? 'btn_next' : 'btn_playagain')!.setActive(true);
    for (const costLabel of this.labelArr.slice(1)) costLabel.string = `-${fightStamina}`;

    const shareId = getAvailableShareId(isWin ? videoToShareScene.GameWin : videoToShareScene.GameFail);
    if (shareId === undefined) return;
    const button = buttons.getChildByName('btn_Share')!.setActive(true);
    button.getComponent(ShareButton)!.shareID = shareId;
    button.getComByPath(Label, 'Label')!.string = isWin ? '炫耀一下' : '求助好友';
  }

  /** Fills the progress bar, which is hidden after a sweep. */
  private showProgress(progress: number): void {
    this.progressBar.node.parent!.setActive(this.game !== null);
    this.progress = 0;
    tween(this)
      .stopLast()
      .delay(POPUP_OPENING_SECONDS)
      .to(PROGRESS_FILL_SECONDS, { progress }, { easing: 'sineOut' })
      .start();
  }

  /** Displays the rewards, which fly in one after the other from the large image. */
  private showRewards(grantedRewards: Reward[]): void {
    const { rewards } = this;
    const visibleRewards = grantedRewards.filter(({ num }) => num > 0);
    rewards.hideAllChildren();
    const rows = Math.ceil(visibleRewards.length / MAX_REWARD_SLOTS_PER_ROW);
    // Distribute the rewards over the rows as evenly as possible.
    const slotsPerRow = Math.ceil(visibleRewards.length / rows);
    const slotScale = getRewardSlotScale(rows, slotsPerRow);
    rewards.height = rows * REWARD_SLOT_SPACING * slotScale;
    visibleRewards.forEach((reward, i) => {
      const slot = rewards.findOrAddChild(i).setActive(true);
      this.setItemInfo(reward, slot);
      const position = getRewardSlotOffset(i, visibleRewards.length, slotsPerRow).mulSelf(
        slotScale * REWARD_SLOT_SPACING,
      );
      slot.setAttribute({ position: REWARD_START_POSITION, scale: 0 });
      tween(slot)
        .delay(0.1 * i)
        .call(() => Manager.audio.playAudio(SoundDefine.reward))
        .to(0.3, { position, scale: slotScale }, { easing: 'backOut' })
        .start();
    });
    this.scheduleOnce(
      () => UIManager.removeFromQueue(this.assetPath),
      REWARD_DISPLAY_SECONDS + 0.1 * visibleRewards.length,
    );
  }
}

/**
 * Returns the position of a reward slot, in units of slots. The rows are filled one after the other, and each row is
 * centred.
 */
function getRewardSlotOffset(index: number, count: number, slotsPerRow: number): Vec2 {
  const row = Math.floor(index / slotsPerRow);
  const slotsInRow = Math.min(slotsPerRow, count - row * slotsPerRow);
  return new Vec2(
    (index % slotsPerRow) - (slotsInRow - 1) / 2,
    (Math.ceil(count / slotsPerRow) - 1) / 2 - row,
  );
}
