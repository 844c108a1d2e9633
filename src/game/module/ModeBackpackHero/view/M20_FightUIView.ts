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
import { FightUIView } from '#game/module/fight/FightUIView';
import { GameUtil } from '#game/util/GameUtil';
import type { BackHeroProp } from '../game/BackHeroProp';
import { PassType, RoundStatus } from '../game/kinds';
import type { PackWorld } from '../game/PackWorld';

const CARDS = 'ui/ModeBackpackHero/M20_FightBuffView';
/** The choice of the next levels comes with its picture. */
const VARIANTS = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
/** Seconds until the last choice has gone. */
const NEXT_CHOICE = 0.5;
const CHAPTER = 1;
const FINAL_WAVE = 999;
/** Things with higher numbers don't fight. */
const NO_EQUIPMENT = 10000;
const WARNING = new Color(173, 4, 4);

/** Scale of the strip's entries by how many there are, up to 8, up to 18, and beyond. */
const SCALES = [1, 1, 1, 1, 1, 0.95, 0.85, 0.7, 0.6];
const scaleOf = (count: number): number => SCALES[count] ?? (count > 18 ? 0.35 : 0.55);
/** Between two entries, and the room for a row of them. */
export const ENTRY_GAP = 6;
const STRIP = 700;

/** Shows the run's waves, the home's level, and when each piece of equipment acts again. */
@component('M20_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M20_FightUIView extends FightUIView {
  protected override _viewBgm = SoundDefine.bgm_battle;
  @field(Label) roundlab!: Label;
  /** The chapter or the challenge. */
  @field(Label) passLab!: Label;
  @field(Label) lvText!: Label;
  @field(Sprite) expProgress!: Sprite;
  /** A frame, an icon and a shade for each piece that fights. */
  @field(Node) equipList!: Node;
  /** Everything: it would shine through beside the open pack. */
  @field(Node) bg!: Node;
  private countdown: Label | null = null;

  override get game(): PackWorld {
    return super.game as PackWorld;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_LevelUp, this.onLevelUp, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onRoundState, this);
    Notifier.changeListener(on, ListenID.Fight_GameRound, this.onGameRound, this);
    Notifier.changeListener(on, ListenID.Fight_ExpUpdate, this.showLevel, this);
    Notifier.changeListener(on, ListenID.Fight_Kill, this.onKill, this);
    if (on) this.showLevel();
  }

  override setInfo(): void {
    Manager.loader.preloadRes(VARIANTS);
    const { passType } = this.game;
    const clock = this.node.getChildByPath(`bg/topUI/PassType_${passType}`);
    this.equipList.hideAllChildren();
    this.onRoundState();
    this.showTitle();
    this.showWave(Math.max(1, this.game.batchNum));
    if (!clock) return;
    clock.setActive(true);
    this.roundlab.node.setActive(false);
    for (const name of ['expProgress', 'huobi'])
      this.node.getChildByPath(`bg/topUI/${name}`)?.setActive(false);
    this.countdown = clock.getComByPath(Label, 'countdown/time') ?? null;
    this.showKills();
  }

  /** Touches reach the fight. */
  override onShowFinish(): void {
    this.offTouch();
  }

  private showTitle(): void {
    const { game, passLab } = this;
    const { isChallenge, curActivity, level } = game;
    const row = Cfg.BagModeLv.tryGet(level)[1];
    if (isChallenge) passLab.string = curActivity?.packTitle ?? '';
    else if (!row || row.type === CHAPTER) passLab.string = formatStr('第%d关', level);
    else {
      passLab.string = formatStr('%s.%s', '精英', row.name);
      passLab.node.color = WARNING;
    }
  }

  // ── Waves

  private onGameRound(wave: number): void {
    if (this.game.passType === PassType.ChallengeCoin) return;
    this.showWave(wave);
    void this.showGameToast(1, formatStr('第%s波', wave));
  }

  private showWave(wave: number): void {
    const { roundlab, game } = this;
    if (wave !== FINAL_WAVE) {
      roundlab.string = formatStr('第%s/%d波', wave, game.bronMonsterMgr?.allBatch ?? 0);
      return;
    }
    roundlab.string = '最终波';
    roundlab.fontSize *= 0.8;
    roundlab.node.color = WARNING;
  }

  private onRoundState(): void {
    const { bronMonsterMgr, mainRole, rVo } = this.game;
    const status = bronMonsterMgr?.cutStatus;
    const isBattle = status === RoundStatus.BATTLE;
    this.equipList.setActive(isBattle);
    this.bg.active = isBattle || status === RoundStatus.ONTICK;
    if (!isBattle) return;
    mainRole?.buffMgr?.use(BuffId.StartChoice, true, () => rVo.cardsDue++);
    this.offerCards();
  }

  // ── Level and cards

  private onLevelUp(): void {
    this.game.rVo.cardsDue++;
    this.showLevel();
    this.offerCards();
  }

  /** One choice after the other: the run knows how many are still due. */
  private offerCards(): void {
    if (this.game.rVo.cardsDue === 0 || UIManager.isAsked(CARDS)) return;
    const next = () => this.scheduleOnce(() => this.offerCards(), NEXT_CHOICE);
    UIManager.OpenInQueue(CARDS, MVC.openArgs().setCallback(next).setMustCome());
  }

  private showLevel(): void {
    const home = this.game?.mainRole;
    if (!home) return;
    this.lvText.string = String(home.level);
    tween(this.expProgress)
      .stopLast()
      .to(0.1, { fillRange: GameUtil.clampf(home.levelExpProgress, 0, 1) })
      .start();
  }

  private onKill(): void {
    this.game.rVo.killNum++;
    this.showKills();
  }

  private showKills(): void {
    if (this.countdown) this.labelArr[0].string = String(this.game.rVo.killNum);
  }

  // ── Equipment

  /** A fighter has come: everybody's entry is drawn anew. */
  resetEquipList(): void {
    const { equipList, game } = this;
    const fighters = game.curBackHeroProp;
    const count = fighters.filter(({ equipCfg }) => equipCfg.equipId < NO_EQUIPMENT).length;
    const scale = scaleOf(count);
    equipList.hideAllChildren();
    fighters.forEach((fighter, i) => {
      if (fighter.firstSkill) this.showEntry(equipList.findOrAddChild(i), fighter, scale);
    });
    // Rows of the same length.
    const entry = scale * equipList.children[0].width + ENTRY_GAP;
    const rows = Math.ceil((count * entry) / STRIP);
    equipList.width = Math.ceil(count / Math.max(1, rows)) * entry;
  }

  private showEntry(entry: Node, { roleCfg, mergeCfg }: BackHeroProp, scale: number): void {
    const [frame, icon] = entry.children;
    entry.setAttribute({ active: true, scale });
    const { blockImg } = GameSeting.getRarity(roleCfg.rarity);
    void Manager.loader.loadSpriteToSprit(blockImg, frame.getComponent(Sprite)!, this.node);
    void Manager.loader.loadSpriteToSprit(mergeCfg.icon, icon.getComponent(Sprite)!, this.node);
  }

  override onUpdate(): void {
    const { game, equipList, countdown } = this;
    if (game.bronMonsterMgr?.cutStatus !== RoundStatus.BATTLE) return;
    const { curBackHeroProp: fighters } = game;
    for (let i = 0; i < fighters.length; i++) {
      const skill = fighters[i].firstSkill;
      const shade = equipList.children[i]?.children[2];
      if (skill && shade) shade.getComponent(Sprite)!.fillRange = skill.cdSchedule;
    }
    if (!countdown) return;
    const { countdownTime } = game.rVo;
    countdown.string = GameUtil.changeSecondToClock(Math.max(0, countdownTime));
    if (countdownTime <= 0) Notifier.send(ListenID.Fight_Win);
  }
}
