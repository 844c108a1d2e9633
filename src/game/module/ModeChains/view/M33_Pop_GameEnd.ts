import {
  component,
  director,
  field,
  Label,
  Node,
  ProgressBar,
  Sprite,
  type TouchEvent,
  tween,
  Vec2,
} from '#engine';
import { ShareButton } from '#game/component/UI/ShareButton';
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
import { shareLeftFor, videoToShareScene } from '#game/module/ad/videoToShare';
import { Game } from '#game/module/fight/Game';
import { iconOf } from '#game/module/item/rewards';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import type { ChainsWorld } from '../game/ChainsWorld';
import { settleFight } from '../settleFight';

export interface ResultParam {
  isWin?: boolean;
  /** The running fight's level unless given. */
  cfg?: Readonly<BagModeLvRow>;
  /** A sweep's rewards, which the player has already: they are only shown. */
  paid?: Reward[];
}

declare module '#game/framework/mvc/OpenArgs' {
  interface ViewParams {
    'ui/ModeChains/M33_Pop_GameEnd': ResultParam;
  }
}

const WON = { banner: 'img/common/img_slbt', art: 'img/ModeChains/ui/img_sl', title: '恭喜过关' };
const LOST = { banner: 'img/common/img_sbbt', art: 'img/ModeChains/ui/img_sb', title: '挑战失败' };
/** Levels from this type on are challenges: each costs one of the day's tries. */
const CHALLENGE = 10;
/** Everything short of a win is less than the whole. */
const MOST_OF_A_LOSS = 0.99;

const SLOTS_IN_A_ROW = 5;
const SLOT_STEP = 122;
/** Above them, where the picture stands. */
const FROM = { x: 0, y: 300 };
/** Seconds until the pop-up stands and its rewards come. */
const ENTRANCE = 0.3;
const COUNT_SECONDS = 0.8;
/** Seconds until a single reward has come and was looked at. */
const REWARDS_SEEN = 1.2;

/**
 * The end of a chapter, and of a sweep in the lobby: it keeps the result, pays for it, and leads on. Everything is kept
 * and paid when it opens, so that a page that is closed here loses nothing.
 */
@component('M33_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_GameEnd extends Pop {
  /** Banner and picture. */
  @field([Sprite]) imgArr: Sprite[] = [];
  /** Behind the winner. */
  @field(Node) rays!: Node;
  /** Holds a slot for each reward. */
  @field(Node) rewards!: Node;
  @field(ProgressBar) progressBar!: ProgressBar;
  /** The progress in percent. */
  @field(Label) num!: Label;
  /** The ways on, of which the fitting ones are shown. */
  @field(Node) buttons!: Node;
  @field(Node) damage!: Node;

  rewardList: Reward[] = [];
  nextCfg: Readonly<BagModeLvRow> | undefined;
  private damagePanel: Node | null = null;
  private isPaid = false;

  get game(): ChainsWorld | null {
    return Game.mgr as ChainsWorld | null;
  }

  /** What bar and label show, from 0 to 1. */
  get progress(): number {
    return this.progressBar.progress;
  }

  set progress(share: number) {
    this.progressBar.progress = share;
    this.num.string = `${Math.floor(100 * share)}%`;
  }

  override onOpen(): void {
    super.onOpen();
    this.isPaid = false;
  }

  override setInfo(): void {
    // A fight ends once, however often that is told.
    if (this.isPaid) return;
    const { game } = this;
    const { isWin = false, cfg = game!.miniGameCfg, paid }: ResultParam = this.param ?? {};
    // First of all: what the result opens, as a new weapon, is told in views of its own. They wait behind this one.
    game?.cleanRewardView();
    UIManager.cleanDelayView();
    if (game) UIManager.StoreInQueue(this.assetPath);
    const progress = isWin ? 1 : Math.min(game?.progress ?? 0, MOST_OF_A_LOSS);
    this.isPaid = true;
    this.rewardList = paid ?? settleFight(cfg, isWin, progress);
    this.nextCfg = Cfg.BagModeLv.find({ lvid: Manager.leveMgr.CurChallengeLv });

    this.showResult(isWin);
    this.showButtons(cfg, isWin);
    this.showProgress(progress);
    this.showRewards();
  }

  /** Click handler of the ways on. */
  override onBtn(_event: unknown, name: string): void {
    const { nextCfg } = this;
    if (name === 'Replay') Game.payStamina(() => this.goOn(() => Notifier.send(ListenID.Game_Replay)));
    if (name === 'NextLevel' && nextCfg) {
      const args = MVC.openArgs().setParam({ id: nextCfg.lvid });
      Game.payStamina(() => this.goOn(() => Notifier.send(ListenID.Game_NextLV, args)));
    }
    if (name === 'BackToMain') {
      // What still waits behind this view is told in the lobby.
      Notifier.send(ListenID.Fight_BackToMain);
      this.close();
    }
  }

  /** Shows what each of the hero's skills has done, and hides it again. */
  async onClickDamagePanel({ current: button }: TouchEvent): Promise<void> {
    if (this.damagePanel) {
      this.damagePanel.active = !this.damagePanel.active;
      return;
    }
    const panel = await Manager.loader.loadPrefab('ui/fight/DamagePanel');
    if (!button.isValid || this.damagePanel) return panel.destroy();
    this.damagePanel = panel;
    panel.setAttribute({ parent: button, scale: 1.5 });
    const [board] = panel.children;
    // Over a fight one may see through it, but not over a list.
    void Manager.loader.loadSpriteToSprit('img/kit/well', board.getComponent(Sprite)!, this.node);
    const half = (board.width * panel.scale) / 2;
    panel.worldPosition = new Vec2(-half, 0).addSelf(director.center);
  }

  override onClickFrame(): void {
    this.damagePanel?.setActive(false);
  }

  /** Once a day, somebody who has seen a little of the game is asked to follow it. */
  override onHideFinish(): void {
    super.onHideFinish();
    const { userVo, switchVo } = Manager.vo;
    if (!userVo.dailyData.isSubscribePop || Manager.leveMgr.CurChallengeLv < switchVo.subscriptionLv) return;
    userVo.dailyData.isSubscribePop = false;
    Manager.vo.saveUserData();
    Notifier.send(ListenID.Platform_checkFeedSubscribeStatus);
  }

  setItemInfo({ num, type, rarity, id }: Reward, slot: Node): void {
    const show = (path: string, name: string): void =>
      void Manager.loader.loadSpriteToSprit(path, slot.getComByPath(Sprite, name)!, this.node);
    show(iconOf({ id, type }), 'icon');
    show(GameSeting.getRarity(rarity ?? 0).blockImg, 'bg');
    slot.getComByPath(Label, 'val')!.string = num;
    slot.getChildByPath('icon/fragments')!.setActive(type === GameSeting.GoodsType.Fragment);
  }

  private goOn(go: () => void): void {
    this.game?.cleanRewardView();
    go();
    this.close();
  }

  private showResult(isWin: boolean): void {
    const { banner, art, title } = isWin ? WON : LOST;
    [banner, art].forEach((path, i) => {
      void Manager.loader.loadSpriteToSprit(path, this.imgArr[i], this.node);
    });
    this.labelArr[0].string = title;
    this.rays.setActive(isWin);
    Manager.audio.playAudio(isWin ? SoundDefine.gamewin : SoundDefine.gamefail);
  }

  private showButtons({ lvid, type }: BagModeLvRow, isWin: boolean): void {
    const { buttons, game, nextCfg } = this;
    const { fightStamina } = Manager.vo.switchVo;
    buttons.hideAllChildren().setActive(game !== null && type < CHALLENGE);
    this.damage.setActive(game !== null);
    const isLast = nextCfg?.lvid === lvid;
    buttons.getChildByName(isWin && !isLast ? 'btn_next' : 'btn_playagain')!.setActive(true);
    for (const cost of this.labelArr.slice(1)) cost.string = `-${fightStamina}`;

    const share = shareLeftFor(isWin ? videoToShareScene.GameWin : videoToShareScene.GameFail);
    if (share === undefined) return;
    const button = buttons.getChildByName('btn_Share')!.setActive(true);
    button.getComponent(ShareButton)!.shareID = share;
    button.getComByPath(Label, 'Label')!.string = isWin ? '炫耀一下' : '求助好友';
  }

  /** A sweep has none. */
  private showProgress(progress: number): void {
    this.progressBar.node.parent!.setActive(this.game !== null);
    this.progress = 0;
    tween(this).stopLast().delay(ENTRANCE).to(COUNT_SECONDS, { progress }, { easing: 'sineOut' }).start();
  }

  /** They fly in from the picture, one after the other. */
  private showRewards(): void {
    const { rewards } = this;
    const shown = this.rewardList.filter(({ num }) => num > 0);
    rewards.hideAllChildren();
    rewards.height = Math.ceil(shown.length / SLOTS_IN_A_ROW) * SLOT_STEP;
    shown.forEach((reward, i) => {
      const slot = rewards.findOrAddChild(i).setActive(true);
      this.setItemInfo(reward, slot);
      const position = placeOf(i, shown.length);
      slot.setAttribute({ position: FROM, scale: 0 });
      tween(slot)
        .delay(ENTRANCE + 0.1 * i)
        .to(0.3, { position, scale: 1 }, { easing: 'backOut' })
        .start();
    });
    this.scheduleOnce(() => UIManager.leaveQueue(this.assetPath), REWARDS_SEEN + 0.1 * shown.length);
  }
}

/** Rows that are filled one after the other, each in the middle. */
function placeOf(index: number, count: number): Vec2 {
  const rows = Math.ceil(count / SLOTS_IN_A_ROW);
  const row = Math.floor(index / SLOTS_IN_A_ROW);
  const inRow = Math.min(SLOTS_IN_A_ROW, count - row * SLOTS_IN_A_ROW);
  const column = (index % SLOTS_IN_A_ROW) - (inRow - 1) / 2;
  return new Vec2(column, (rows - 1) / 2 - row).mulSelf(SLOT_STEP);
}
