import { Color, component, field, Label, Node, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { BuffId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { UIBuffLayout } from '#game/module/fight/buff/view/UIBuffLayout';
import { FightUIView } from '#game/module/fight/FightUIView';
import { GameUtil } from '#game/util/GameUtil';
import type { BackHeroProp } from '../game/BackHeroProp';
import type { BackpackWorld } from '../game/BackpackWorld';
import { PassType, RoundStatus } from '../game/definitions';

const CARD_CHOICE_VIEW_PATH = 'ui/ModeBackpackHero/M20_FightBuffView';
/**
 * Path of the view where the player chooses an equipment variant. The view is preloaded, so that it opens without
 * delay.
 */
const EQUIPMENT_VARIANT_VIEW_PATH = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
/** Seconds until the view for the next card choice opens. By then, the view for the previous choice has closed. */
const NEXT_CARD_CHOICE_DELAY_SECONDS = 0.5;
const FINAL_WAVE_MARKER = 999;
/** Lowest `equipId` of items that don't fight. */
const FIRST_NON_COMBAT_ITEM_ID = 10000;
const WARNING_COLOR = new Color(173, 4, 4);
/**
 * Scale of the buff icons in the coin challenge. The hero starts with up to 40 buffs there, and larger icons would cover
 * much of the field.
 */
const COIN_CHALLENGE_BUFF_ICON_SCALE = 0.6;

/** Equipment icon scale, indexed by the number of icons. `getEquipmentIconScale` also handles more than 8 icons. */
const EQUIPMENT_ICON_SCALE_BY_COUNT = [1, 1, 1, 1, 1, 0.95, 0.85, 0.7, 0.6];
const getEquipmentIconScale = (count: number): number =>
  EQUIPMENT_ICON_SCALE_BY_COUNT[count] ?? (count > 18 ? 0.35 : 0.55);
/** Horizontal distance between two equipment icons, in px. */
export const EQUIPMENT_ICON_GAP = 6;
/** Maximum width of a row of equipment icons, in px. */
const MAX_EQUIPMENT_ICON_ROW_WIDTH = 700;

/** Shows the current wave, the hero's level, and the equipment cooldowns. */
@component('M20_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M20_FightUIView extends FightUIView {
  protected override _viewBgm = SoundDefine.bgm_battle;
  @field(Label) roundlab!: Label;
  /** Name of the chapter or challenge. */
  @field(Label) passLab!: Label;
  @field(Label) lvText!: Label;
  @field(Sprite) expProgress!: Sprite;
  /** Contains a frame, an icon and a cooldown overlay for each fighter. */
  @field(Node) equipList!: Node;
  /**
   * Contains all other nodes of this view. Hidden while the backpack is open, because it would otherwise be visible
   * beside the backpack.
   */
  @field(Node) bg!: Node;
  private countdownLabel: Label | null = null;

  override get game(): BackpackWorld {
    return super.game as BackpackWorld;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_LevelUp, this.onLevelUp, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundStateChange, this);
    Notifier.changeListener(on, ListenID.Fight_GameRound, this.onWaveStarted, this);
    Notifier.changeListener(on, ListenID.Fight_ExpUpdate, this.showHeroLevel, this);
    Notifier.changeListener(on, ListenID.Fight_Kill, this.onKill, this);
    if (on) this.showHeroLevel();
  }

  override setInfo(): void {
    Manager.loader.preloadRes(EQUIPMENT_VARIANT_VIEW_PATH);
    const { passType } = this.game;
    const timerNode = this.node.getChildByPath(`bg/topUI/PassType_${passType}`);
    this.equipList.hideAllChildren();
    this.onRoundStateChange();
    this.showTitle();
    this.showWaveNumber(Math.max(1, this.game.batchNum));
    if (!timerNode) return;
    timerNode.setActive(true);
    this.roundlab.node.setActive(false);
    this.passLab.node.y = 0;
    this.node.getComponentInChildren(UIBuffLayout)!.itemScale = COIN_CHALLENGE_BUFF_ICON_SCALE;
    for (const name of ['expProgress', 'huobi'])
      this.node.getChildByPath(`bg/topUI/${name}`)?.setActive(false);
    this.countdownLabel = timerNode.getComByPath(Label, 'countdown/time') ?? null;
    this.showKillCount();
  }

  /** Lets touches pass through this view, so that they reach the fight behind it. */
  override onShowFinish(): void {
    this.offTouch();
  }

  private showTitle(): void {
    const { game, passLab } = this;
    const { isChallenge, curActivity, level } = game;
    const row = Cfg.BagModeLv.tryGet(level)[1];
    if (isChallenge) passLab.string = curActivity?.packTitle ?? '';
    else if (!row || row.type === GameSeting.DiffType.Ease) passLab.string = formatStr('第%s关', level);
    else {
      passLab.string = formatStr('%s.%s', '精英', row.name);
      passLab.node.color = WARNING_COLOR;
    }
  }

  // ── Displaying the current wave

  private onWaveStarted(wave: number): void {
    if (this.game.passType === PassType.ChallengeCoin) return;
    this.showWaveNumber(wave);
    void this.showGameToast(1, formatStr('第%s波', wave));
  }

  private showWaveNumber(wave: number): void {
    const { roundlab, game } = this;
    if (wave !== FINAL_WAVE_MARKER) {
      roundlab.string = formatStr('第%s/%d波', wave, game.bronMonsterMgr?.allBatch ?? 0);
      return;
    }
    roundlab.string = '最终波';
    roundlab.fontSize *= 0.8;
    roundlab.node.color = WARNING_COLOR;
  }

  private onRoundStateChange(): void {
    const { bronMonsterMgr, mainRole, rVo } = this.game;
    const status = bronMonsterMgr?.cutStatus;
    const isBattle = status === RoundStatus.BATTLE;
    this.equipList.setActive(isBattle);
    this.bg.active = isBattle || status === RoundStatus.ONTICK;
    if (!isBattle) return;
    mainRole?.buffMgr?.use(BuffId.CardChoiceAtStart, true, () => rVo.cardsDue++);
    this.offerNextCards();
  }

  // ── Hero level and card choices

  private onLevelUp(): void {
    this.game.rVo.cardsDue++;
    this.showHeroLevel();
    this.offerNextCards();
  }

  /**
   * Offers one card choice at a time. `cardsDue` counts the choices that the player hasn't made yet. While the hero is
   * dead, the choices wait for the next wave, because they would cover the offer to revive him.
   */
  private offerNextCards(): void {
    const { isOver, rVo, mainRole } = this.game;
    if (isOver || mainRole?.isDead || rVo.cardsDue === 0) return;
    if (UIManager.isOpenOrLoading(CARD_CHOICE_VIEW_PATH)) return;
    const offerNext = () => this.scheduleOnce(() => this.offerNextCards(), NEXT_CARD_CHOICE_DELAY_SECONDS);
    UIManager.OpenInQueue(CARD_CHOICE_VIEW_PATH, MVC.openArgs().setCallback(offerNext).setRetryUntilLoaded());
  }

  private showHeroLevel(): void {
    const hero = this.game?.mainRole;
    if (!hero) return;
    this.lvText.string = String(hero.level);
    tween(this.expProgress)
      .stopLast()
      .to(0.1, { fillRange: GameUtil.clampf(hero.levelExpProgress, 0, 1) })
      .start();
  }

  private onKill(): void {
    this.game.rVo.killNum++;
    this.showKillCount();
  }

  private showKillCount(): void {
    if (this.countdownLabel) this.labelArr[0].string = String(this.game.rVo.killNum);
  }

  // ── Equipment cooldowns

  /** Updates the icons of all fighters. Called when a fighter has been added. */
  resetEquipList(): void {
    const { equipList, game } = this;
    const fighters = game.curBackHeroProp;
    const count = fighters.filter(({ equipCfg }) => equipCfg.equipId < FIRST_NON_COMBAT_ITEM_ID).length;
    const scale = getEquipmentIconScale(count);
    equipList.hideAllChildren();
    fighters.forEach((fighter, i) => {
      if (fighter.firstSkill) this.showEquipmentIcon(equipList.findOrAddChild(i), fighter, scale);
    });
    // Distribute the icons evenly over the rows.
    const iconWidth = scale * equipList.children[0].width + EQUIPMENT_ICON_GAP;
    const rows = Math.ceil((count * iconWidth) / MAX_EQUIPMENT_ICON_ROW_WIDTH);
    equipList.width = Math.ceil(count / Math.max(1, rows)) * iconWidth;
  }

  private showEquipmentIcon(entry: Node, { roleCfg, mergeCfg }: BackHeroProp, scale: number): void {
    const [frame, icon] = entry.children;
    entry.setAttribute({ active: true, scale });
    const { blockImg } = GameSeting.getRarity(roleCfg.rarity);
    void Manager.loader.loadSpriteToSprit(blockImg, frame.getComponent(Sprite)!, this.node);
    void Manager.loader.loadSpriteToSprit(mergeCfg.icon, icon.getComponent(Sprite)!, this.node);
  }

  override onUpdate(): void {
    const { game, equipList, countdownLabel } = this;
    if (game.bronMonsterMgr?.cutStatus !== RoundStatus.BATTLE) return;
    const { curBackHeroProp: fighters } = game;
    for (let i = 0; i < fighters.length; i++) {
      const skill = fighters[i].firstSkill;
      const overlay = equipList.children[i]?.children[2];
      if (skill && overlay) overlay.getComponent(Sprite)!.fillRange = skill.cdSchedule;
    }
    if (!countdownLabel) return;
    const { countdownTime } = game.rVo;
    countdownLabel.string = GameUtil.changeSecondToClock(Math.max(0, countdownTime));
    if (countdownTime <= 0) Notifier.send(ListenID.Fight_Win);
  }
}
