import { component } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { isFightHeld } from '#game/framework/fightHold';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { GameUtil } from '#game/util/GameUtil';
import { layOutBricks } from './breakout';
import type { ChainsWorld } from './ChainsWorld';
import { callBoss } from './callBoss';
import { PassType, RoundStatus } from './kinds';

/** Seconds between two looks at how near the dragons are. */
const CHECK = 0.1;
/** Sections that a dragon has at least when it is looked at: its way in doesn't count. */
const ENTERED = 30;
/** A section this far above the hero's head has won … */
const KILL_LINE = 70;
/** … and one this near to it hurts. */
const TOUCH = 155;
/** A dragon goes so many times as far as it comes down: the danger to a captive begins as early as any other. */
const WINDING = 2;
/** Seconds until the boss stands. */
const ARRIVAL = 3;

/** The course of a chapter: battle, the boss's arrival, the end. */
@component('MChainsSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  override MonsterType = {
    1: 'ModeChains/Boss',
    2: 'ModeChains/Boss',
    3: 'ModeChains/Boss',
    4: 'CanWreckItem',
  };
  cutStatus = RoundStatus.NONE;
  /** The parts of the boss are on their way: it isn't beaten yet. */
  private isBossComing = false;
  /** The last blow has fallen. */
  private isDecided = false;
  private danger: DangerLight | null = null;

  override get game(): ChainsWorld {
    return Game.mgr as ChainsWorld;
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
    this.isBossComing = this.isDecided = false;
    this.danger = this.game.gameNode.getComponentInChildren(DangerLight);
    this.changeGameStatus(RoundStatus.BATTLE);
    this.specialMonster();
  }

  /** What a level has beside its dragons. */
  specialMonster(): void {
    if (this.game.passType === PassType.Breakout) layOutBricks(this.game, this);
  }

  changeGameStatus(status: RoundStatus): void {
    this.cutStatus = status;
    if (status === RoundStatus.BATTLE) this.beginBattle();
    else if (status === RoundStatus.BOSSCOMEON) void this.bringBoss();
    else if (status === RoundStatus.END) {
      this.danger?.node.setAttribute({ opacity: 0 });
      Notifier.send(ListenID.Fight_SetPause, true);
      Notifier.send(ListenID.Fight_End, this.game.chainsList.length === 0);
    }
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }

  /** The fight goes on, unless the player is still choosing a card: then it does when he has. */
  private beginBattle(): void {
    this.batchNum++;
    if (!isFightHeld()) Notifier.send(ListenID.Fight_SetPause, false);
  }

  /** Everything stands still while the boss comes. */
  private async bringBoss(): Promise<void> {
    const { game } = this;
    Notifier.send(ListenID.Fight_SetPause, true);
    Manager.audio.playAudio(SoundDefine.boss_appear);
    this.isBossComing = true;
    // The pause holds this component's own timers.
    Time.delay(ARRIVAL, () => {
      if (Game.mgr === game) this.changeGameStatus(RoundStatus.BATTLE);
    });
    await callBoss(game, this);
    this.isBossComing = false;
  }

  /** As many skills at once as the boss's state asks for, of those that are ready. */
  startBossSkills(): void {
    const { bossDiff, bossHp, bossMaxHp } = this.game;
    const share = bossHp / bossMaxHp;
    const count = bossDiff.find(([, , from, before]) => from <= share && share < before)?.[4] || 1;
    const ready = this.game.bossParts.flatMap((part) =>
      part.skillMgr!.skills.filter(({ isReady }) => isReady),
    );
    for (const skill of GameUtil.getRandomInArray(ready, count)) skill.mgr.use(skill.id);
  }

  override onUpdate(dt: number): void {
    if (this.cutStatus !== RoundStatus.BATTLE) return;
    this.danger?.beat(dt);
    if (this.isWon && !this.isDecided) this.enjoyVictory();
    this._dtTime += dt;
    if (this._dtTime < CHECK || !this.game.mainRole) return;
    this._dtTime = 0;
    this.warn();
    if (this.isWon) this.changeGameStatus(RoundStatus.END);
    else this.checkDragons();
  }

  /** Without a dragon; in the arena without a boss, too. */
  private get isWon(): boolean {
    const { chainsList, passType, bossHp } = this.game;
    return chainsList.length === 0 && (passType !== PassType.Move || (bossHp <= 0 && !this.isBossComing));
  }

  /** The next look ends the fight: until then everybody sees why. */
  private enjoyVictory(): void {
    const { game } = this;
    this.isDecided = true;
    this._dtTime = 0;
    game.slowDown(CHECK);
    for (const part of game.bossParts) part.shatter();
  }

  /** The first sections of those dragons that have come in. */
  private get fronts(): DragonBody[] {
    const present = this.game.chainsList.filter(({ loadIndex }) => loadIndex > ENTERED);
    return present.flatMap(({ bodyList }) => bodyList.slice(0, 1));
  }

  /** The height at which the hero has lost. */
  private get killLine(): number {
    return this.game.mainRole!.crown.y + KILL_LINE;
  }

  /** Of the hero's line or, where he is immune, of the captive at the end of the dragons' way. */
  private warn(): void {
    const { passType, captive } = this.game;
    if (passType !== PassType.Forward) return;
    if (captive) {
      const nearest = Math.min(...this.fronts.map(({ owerChains }) => owerChains!.wayLeft));
      this.danger?.warn(nearest / WINDING, captive.node.y);
      return;
    }
    const nearest = Math.min(...this.fronts.map(({ position }) => position.y));
    this.danger?.warn(nearest - this.killLine, this.killLine);
  }

  /** What a dragon's front does to the hero. */
  private checkDragons(): void {
    const { passType, mainRole } = this.game;
    if (passType === PassType.ForwardMoveExtend || passType === PassType.Breakout) return;
    const hero = mainRole!;
    const head = hero.crown;
    for (const front of this.fronts) {
      const dragon = front.owerChains!;
      const place = front.position;
      if (passType === PassType.Forward && place.y < this.killLine) {
        if (!hero.isInvincible) hero.toDead();
      } else if (place.distanceSqr(head) < TOUCH ** 2) hero.behit(dragon.getHurt());
    }
  }
}
