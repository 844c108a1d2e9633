import { component } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { copyRow } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { WaveEntry } from '#game/module/fight/waves/WaveEntry';
import type { LevelWorld } from './LevelWorld';
import { RoundStatus } from './RoundStatus';

/** A burst (a group of monsters that appear at the same time) is announced if it has more monsters than this. */
const MAX_MONSTERS_WITHOUT_WARNING = 200;

/**
 * Spawns the monsters of the level while the hero is alive. Each row of the table has its own interval between bursts.
 * The level is won when all required monsters have been spawned and none of them is left.
 */
@component('LevelSpawner')
export class LevelSpawner extends BronMonsterManger {
  cutStatus = RoundStatus.NONE;
  /** Copies of the level's table rows. They can be changed, because only this fight uses them. */
  MonsterLv: BagMonsterLvRow[] = [];

  override get game(): LevelWorld {
    return Game.mgr as LevelWorld;
  }

  override get batchNum(): number {
    return this._batchNum;
  }

  /** Starts the round with this number. */
  override set batchNum(round: number) {
    this._batchNum = round;
    this.RoundMonster = this.MonsterLv.filter((row) => row.round === round);
    this._batchSumCount = this.RoundMonster.filter((entry) => this.isRequiredToWin(entry)).reduce(
      (sum, { sumCount }) => sum + sumCount,
      0,
    );
    Notifier.send(ListenID.Fight_GameRound, round);
  }

  override init(): void {
    this.MonsterLv = ModeCfg.MonsterLv.filter({ lv: this.game.miniGameCfg.lvid }).map(copyRow);
    this.batchNum = 1;
    this.changeGameStatus(RoundStatus.BATTLE);
  }

  changeGameStatus(status: RoundStatus): void {
    this.cutStatus = status;
    Notifier.send(ListenID.Fight_GameRoundType, status);
  }

  /** Whether the monsters of this entry have to be spawned before the level can be won. */
  protected isRequiredToWin(_entry: WaveEntry): boolean {
    return true;
  }

  protected get hasNoEnemiesLeft(): boolean {
    return this.survivalMonsterNum === 0;
  }

  override onUpdate(dt: number): void {
    if (this.cutStatus !== RoundStatus.BATTLE || !this.game.mainRole?.isActive) return;
    this.checkAddMonster(dt);
    this.checkMonDe();
  }

  /** Ends the round when no monsters are left. */
  checkMonDe(): void {
    if (this.isWaveFullySpawned && this.hasNoEnemiesLeft) this.startNextRoundOrWin();
  }

  get survivalMonsterNum(): number {
    return this.game.monsterMap.map.size;
  }

  checkAddMonster(dt: number): void {
    for (const entry of this.RoundMonster) {
      entry.letTime += dt;
      if (entry.createNum >= entry.sumCount || entry.letTime <= entry.bronTime) continue;
      entry.letTime = 0;
      entry.createNum++;
      if (entry.Count > MAX_MONSTERS_WITHOUT_WARNING)
        Notifier.send(ListenID.Fight_ShowGameTips, 3, '尸潮来袭');
      this.addMonsterById(entry);
    }
  }

  /** Starts the next round. If there is none, the fight is won. */
  protected startNextRoundOrWin(): void {
    if (this.MonsterLv.some(({ round }) => round === this.batchNum + 1)) {
      this.batchNum++;
      return;
    }
    // Stop spawning, so that the field stays empty until the result opens.
    this.changeGameStatus(RoundStatus.END);
    endFight(true);
  }
}
