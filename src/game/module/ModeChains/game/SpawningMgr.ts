import { component } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { isFightPausedByView } from '#game/framework/fightPause';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { Game } from '#game/module/fight/Game';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import { GameUtil } from '#game/util/GameUtil';
import { buildBrickWall } from './brickWall';
import type { ChapterWorld } from './ChapterWorld';
import { PassType, RoundStatus } from './enums';
import { spawnBoss } from './spawnBoss';

const FIGHT_RESULT_CHECK_INTERVAL_SECONDS = 0.1;
/**
 * Number of segments that must have appeared before a dragon can hurt the hero. Otherwise, it could defeat him while it
 * is still entering the field.
 */
const SEGMENTS_SPAWNED_BEFORE_ATTACK = 30;
/** A dragon defeats the hero if its first segment is less than this distance above the hero's head. */
const DEFEAT_LINE_HEIGHT_ABOVE_HERO = 70;
/** A dragon damages the hero if its first segment is closer to the hero's head than this. */
const DRAGON_ATTACK_DISTANCE = 155;
/**
 * Length of a dragon's winding path, divided by the height that the path covers. The warning light uses it to estimate
 * how far above its target a dragon is.
 */
const PATH_LENGTH_PER_HEIGHT = 2;
/** Seconds for which the fight is paused while the boss arrives. */
const BOSS_ARRIVAL_DURATION_SECONDS = 3;

/** Controls the phases of a chapter: the battle, the boss's arrival, and the end. */
@component('MChainsSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = {
    1: 'ModeChains/Boss',
    2: 'ModeChains/Boss',
    3: 'ModeChains/Boss',
    4: 'CanWreckItem',
  };
  cutStatus = RoundStatus.NONE;
  /** Whether parts of the boss are still loading. Until they have loaded, the boss doesn't count as defeated. */
  private isBossLoading = false;
  /** Whether the victory is already being shown. The fight ends shortly afterwards. */
  isVictoryShown = false;
  private warningLight: DangerLight | null = null;

  override get game(): ChapterWorld {
    return Game.mgr as ChapterWorld;
  }

  override get batchNum(): number {
    return this._batchNum;
  }

  override set batchNum(battle: number) {
    this._batchNum = battle;
    if (battle !== 0) Notifier.send(ListenID.Fight_GameRound, battle);
  }

  override init(): void {
    this._batchNum = 0;
    this._dtTime = 0;
    this.isBossLoading = this.isVictoryShown = false;
    this.warningLight = this.game.gameNode.getComponentInChildren(DangerLight);
    this.changeGameStatus(RoundStatus.BATTLE);
    this.specialMonster();
  }

  /** Creates the monsters that a level has in addition to its dragons. */
  specialMonster(): void {
    if (this.game.passType === PassType.Breakout) buildBrickWall(this.game, this);
  }

  changeGameStatus(status: RoundStatus): void {
    this.cutStatus = status;
    if (status === RoundStatus.BATTLE) this.startNextBattle();
    else if (status === RoundStatus.BOSSCOMEON) void this.startBossArrival();
    else if (status === RoundStatus.END) {
      this.warningLight?.node.setAttribute({ opacity: 0 });
      Notifier.send(ListenID.Fight_SetPause, true);
      Notifier.send(ListenID.Fight_End, this.game.chainsList.length === 0);
    }
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }

  /** Resumes the fight. If the player is still choosing a card, it resumes after the choice. */
  private startNextBattle(): void {
    this.batchNum++;
    if (!isFightPausedByView()) Notifier.send(ListenID.Fight_SetPause, false);
  }

  /** Creates the boss and pauses the fight until the boss has arrived. */
  private async startBossArrival(): Promise<void> {
    const { game } = this;
    Notifier.send(ListenID.Fight_SetPause, true);
    Manager.audio.playAudio(SoundDefine.boss_appear);
    this.isBossLoading = true;
    // Use real time, because the pause also stops the component's own timers.
    Time.delay(BOSS_ARRIVAL_DURATION_SECONDS, () => {
      if (Game.mgr === game) this.changeGameStatus(RoundStatus.BATTLE);
    });
    await spawnBoss(game, this);
    this.isBossLoading = false;
  }

  /**
   * Starts a random selection of the boss's skills that are ready. The boss's remaining hit points determine how many.
   */
  startBossSkills(): void {
    const { bossDiff, bossHp, bossMaxHp } = this.game;
    const hpRatio = bossHp / bossMaxHp;
    const count = bossDiff.find(([, , from, before]) => from <= hpRatio && hpRatio < before)?.[4] || 1;
    // A claw that has just died is still in the monster map, but may no longer have any skills.
    const livingParts = this.game.bossParts.filter(({ isActive }) => isActive);
    const readySkills = livingParts.flatMap((part) => part.skillMgr!.skills.filter(({ isReady }) => isReady));
    for (const skill of GameUtil.getRandomInArray(readySkills, count)) skill.mgr.use(skill.id);
  }

  override onUpdate(dt: number): void {
    if (this.cutStatus !== RoundStatus.BATTLE) return;
    this.warningLight?.updatePulse(dt);
    if (this.isFightWon && !this.isVictoryShown) this.showVictory();
    this._dtTime += dt;
    if (this._dtTime < FIGHT_RESULT_CHECK_INTERVAL_SECONDS || !this.game.mainRole) return;
    this._dtTime = 0;
    this.updateWarningLight();
    if (this.isFightWon) this.changeGameStatus(RoundStatus.END);
    else this.hurtHeroOnDragonContact();
  }

  /** Whether all dragons have been defeated. In levels with a boss, the boss must have been defeated, too. */
  private get isFightWon(): boolean {
    const { chainsList, passType, bossHp } = this.game;
    return chainsList.length === 0 && (passType !== PassType.Move || (bossHp <= 0 && !this.isBossLoading));
  }

  /** Shows the victory in slow motion. The next check then ends the fight. */
  private showVictory(): void {
    const { game } = this;
    this.isVictoryShown = true;
    this._dtTime = 0;
    game.endInSlowMotion(FIGHT_RESULT_CHECK_INTERVAL_SECONDS);
    for (const part of game.bossParts) part.showExplosions();
  }

  /** The first segment of each dragon that has entered the field. */
  private get frontSegments(): DragonBody[] {
    const enteredDragons = this.game.chainsList.filter(
      ({ loadIndex }) => loadIndex > SEGMENTS_SPAWNED_BEFORE_ATTACK,
    );
    return enteredDragons.flatMap(({ bodyList }) => bodyList.slice(0, 1));
  }

  /** A dragon defeats the hero if its first segment is below this y position. */
  private get defeatLineY(): number {
    return this.game.mainRole!.topOfHead.y + DEFEAT_LINE_HEIGHT_ABOVE_HERO;
  }

  /**
   * Updates the light that warns the player when a dragon gets close to the hero. In levels with a captive to protect,
   * the light warns of dragons close to the captive instead, because the hero is invincible there.
   */
  private updateWarningLight(): void {
    const { passType, captive } = this.game;
    if (passType !== PassType.Forward) return;
    if (captive) {
      const nearest = Math.min(...this.frontSegments.map(({ owerChains }) => owerChains!.distanceToRouteEnd));
      this.warningLight?.warn(nearest / PATH_LENGTH_PER_HEIGHT, captive.node.y);
      return;
    }
    const nearest = Math.min(...this.frontSegments.map(({ position }) => position.y));
    this.warningLight?.warn(nearest - this.defeatLineY, this.defeatLineY);
  }

  /** Defeats or damages the hero if the first segment of a dragon is close enough. */
  private hurtHeroOnDragonContact(): void {
    const { passType, mainRole } = this.game;
    if (passType === PassType.ForwardMoveExtend || passType === PassType.Breakout) return;
    const hero = mainRole!;
    const heroHeadPosition = hero.topOfHead;
    for (const frontSegment of this.frontSegments) {
      const dragon = frontSegment.owerChains!;
      const position = frontSegment.position;
      if (passType === PassType.Forward && position.y < this.defeatLineY) {
        if (!hero.isInvincible) hero.toDead();
      } else if (position.distanceSquared(heroHeadPosition) < DRAGON_ATTACK_DISTANCE ** 2)
        hero.behit(dragon.getHurt());
    }
  }
}
