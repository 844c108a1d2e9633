import { component } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { copyRow } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import type { WaveEntry } from '#game/module/fight/Monster/WaveEntry';
import { endFight } from '#game/module/fight/util/endFight';
import type { LevelWorld } from './LevelWorld';
import { RoundStatus } from './RoundStatus';

/** So many monsters at once are announced. */
const TIDE = 200;

/**
 * Sends the level's rows, each in bursts of its own rhythm, while the hero lives. The level is won when all that count
 * have come and none of them lives.
 */
@component('LevelSpawner')
export class LevelSpawner extends BronMonsterManger {
  cutStatus = RoundStatus.NONE;
  /** The level's rows: this fight's own. */
  MonsterLv: BagMonsterLvRow[] = [];

  override get game(): LevelWorld {
    return Game.mgr as LevelWorld;
  }

  override get batchNum(): number {
    return this._batchNum;
  }

  /** Begins the round. */
  override set batchNum(round: number) {
    this._batchNum = round;
    this.RoundMonster = this.MonsterLv.filter((row) => row.round === round);
    this._batchSumCount = this.RoundMonster.filter((entry) => this.isNeeded(entry)).reduce(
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

  /** Whether the level can't be won before the entry has come. */
  protected isNeeded(_entry: WaveEntry): boolean {
    return true;
  }

  protected get isFieldEmpty(): boolean {
    return this.survivalMonsterNum === 0;
  }

  override onUpdate(dt: number): void {
    if (this.cutStatus !== RoundStatus.BATTLE || !this.game.mainRole?.isActive) return;
    this.checkAddMonster(dt);
    this.checkMonDe();
  }

  /** The round is over when nobody is left. */
  checkMonDe(): void {
    if (this.isSpent && this.isFieldEmpty) this.endRound();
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
      if (entry.Count > TIDE) Notifier.send(ListenID.Fight_ShowGameTips, 3, '尸潮来袭');
      this.addMonsterById(entry);
    }
  }

  /** The next one follows, if there is one. */
  protected endRound(): void {
    if (this.MonsterLv.some(({ round }) => round === this.batchNum + 1)) {
      this.batchNum++;
      return;
    }
    // The field stays empty until the result stands.
    this.changeGameStatus(RoundStatus.END);
    endFight(true);
  }
}
