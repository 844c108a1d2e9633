import { component, type Point, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import { MonsterMovement, MonsterType } from '#game/config/MonsterCfg';
import { endFightPause } from '#game/framework/fightPause';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { WaveEntry } from '#game/module/fight/waves/WaveEntry';
import type { GameSpeedKey } from '#game/module/fight/world/speed';
import { GameUtil } from '#game/util/GameUtil';
import type { BackpackWorld } from './BackpackWorld';
import { PassType, RoundStatus } from './definitions';

const MAX_MONSTERS_WITHOUT_WARNING = 200;
/** Weight of each monster type in the random selection, before any bonus. */
const DEFAULT_MONSTER_SPAWN_WEIGHT = 100;
/** Levels with this ID or a higher one are challenges. Their difficulty settings don't apply to chapters. */
const FIRST_CHALLENGE_LEVEL_ID = 9000;
const BOSS_WARNING_EFFECT_PATH = 'entity/fight/effect/Effect_BossShow';

/**
 * Difficulty settings from `switchVo`. Each row is [level, start, end, additional hit points, additional attack], and
 * applies to the waves after `start`, up to and including `end`.
 */
type DifficultyRows = readonly number[][];

const findDifficultyRow = (difficulties: DifficultyRows, round: number): readonly number[] | undefined =>
  difficulties.find(([, after, upTo]) => after < round && round <= upTo);

/** Controls the waves of a run, and opens the backpack between them. */
@component('MBPackSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  /** Table rows of all waves, adapted to the difficulty of this run. */
  MonsterLv: BagMonsterLvRow[] = [];
  cutStatus = RoundStatus.NONE;
  lastStatus = RoundStatus.NONE;
  /** Number of monsters in this wave that haven't appeared yet. The wave can't end before all of them have appeared. */
  private unspawnedMonsterCount = 0;
  private readonly tempSpawnPosition = new Vec2();

  override get game(): BackpackWorld {
    return Game.mgr as BackpackWorld;
  }

  // ── Preparing the waves

  override init(): void {
    const { game } = this;
    this.level = game.level;
    this._batchNum = 0;
    this._dtTime = 0;
    const { lvMould, diff = [1, 1, 1] } = Cfg.BagModeLv.tryGet(this.level)[1] ?? {};
    const [hp, atk, speed] = lvMould ? diff : [1, 1, 1];
    const difficulties = this.selectRowsForLevel(Manager.vo.switchVo.lvDiff);
    this.MonsterLv = ModeCfg.MonsterLv.filter({ lv: GameUtil.randomArr(lvMould ?? []) ?? this.level }).map(
      (row) => {
        const [, , , moreHp = 0, moreAtk = 0] = findDifficultyRow(difficulties, row.round) ?? [];
        return {
          ...copyRow(row),
          hp: row.hp * hp * (1 + moreHp),
          atk: row.atk * atk * (1 + moreAtk),
          speed: row.speed * speed,
        };
      },
    );
  }

  /**
   * Returns the difficulty settings of the current level. Chapters without their own settings use the settings of the
   * last chapter that has any.
   */
  private selectRowsForLevel(rows: DifficultyRows): DifficultyRows {
    const ownRows = rows.filter(([level]) => level === this.level);
    if (ownRows.length > 0 || this.game.passType !== PassType.Default) return ownRows;
    const lastRow = rows.filter(([level]) => level < FIRST_CHALLENGE_LEVEL_ID).at(-1);
    return rows.filter(([level]) => level === lastRow?.[0]);
  }

  /** Number of waves in the run. */
  get allBatch(): number {
    return this.MonsterLv.at(-1)?.round ?? 0;
  }

  get survivalMonsterNum(): number {
    return this.game.monsterMap.size;
  }

  override get batchNum(): number {
    return this._batchNum;
  }

  /** Sets the current wave number, and prepares the monsters of that wave. */
  override set batchNum(wave: number) {
    this._batchNum = wave;
    if (wave === 0) return;
    const factors = this.getMonsterStrengthFactors(wave);
    this._RoundMonster = this.MonsterLv.filter(({ round }) => round === wave).flatMap((row) => {
      const entry = this.createWaveEntry(row);
      return entry ? { ...entry, hp: row.hp * factors.hp, atk: row.atk * factors.atk } : [];
    });
    const heroBuffs = this.game.mainRole?.buffMgr;
    heroBuffs?.use(BuffId.DoubleWave, false, (buff) => {
      if (buff.isWeight) for (const entry of this._RoundMonster) entry.sumCount *= 2;
    });
    this.unspawnedMonsterCount = this._RoundMonster.reduce((sum, { sumCount }) => sum + sumCount, 0);
    Notifier.send(ListenID.Fight_GameRound, wave);
  }

  /**
   * Returns multipliers for the monsters' hit points and attack. Monsters are weaker for players who have watched
   * enough rewarded ads in this run.
   */
  private getMonsterStrengthFactors(wave: number): { hp: number; atk: number } {
    const { lvDiffAd, lvDiffEasy } = Manager.vo.switchVo;
    if (this.game.watchedAdCount < lvDiffAd) return { hp: 1, atk: 1 };
    const ownRows = lvDiffEasy.filter(([level]) => level === this.level);
    const difficulties =
      ownRows.length > 0 ? ownRows : lvDiffEasy.filter(([level]) => level === lvDiffEasy.at(-1)![0]);
    const [, , , hp = 0, atk = 0] = findDifficultyRow(difficulties, wave) ?? [];
    return { hp: 1 - Math.abs(hp), atk: 1 - Math.abs(atk) };
  }

  /** Picks one of the monster types in the row at random. Some buffs of the hero make certain types more likely. */
  private createWaveEntry(row: BagMonsterLvRow): WaveEntry | null {
    const appearBuffs = this.game.mainRole?.buffMgr?.attrBuffMap.get(GameatrDefine.monsterAppear) ?? [];
    const types = row.monId.map((id) => {
      const typeBuffs = appearBuffs.filter(({ otherValue }) => otherValue[0] === id);
      return {
        id,
        w: typeBuffs.reduce((sum, { cutVo }) => sum + cutVo.value[0][0], DEFAULT_MONSTER_SPAWN_WEIGHT),
      };
    });
    const monster = Cfg.Monster.get(GameUtil.weightGetValue(types)?.id ?? 0);
    return monster
      ? { ...copyRow(row), letTime: 0, createNum: 0, type: monster.type, monsterID: monster.id }
      : null;
  }

  // ── Spawning monsters during a wave

  override onUpdate(dt: number): void {
    if (this.cutStatus !== RoundStatus.BATTLE) return;
    const { game } = this;
    game.turnOrder.onUpdate();
    if (game.rVo.countdownTime > 0) game.rVo.countdownTime -= dt;
    this._dtTime += dt;
    const isTick = this._dtTime >= 1;
    if (isTick) this._dtTime = 0;
    if (this.unspawnedMonsterCount > 0) this.checkAddMonster(dt);
    else if (isTick && (game.passType === PassType.ChallengeCoin || this.survivalMonsterNum === 0)) {
      this.changeGameStatus(RoundStatus.ONTICK);
    }
  }

  private checkAddMonster(dt: number): void {
    const hero = this.game.mainRole;
    if (!hero || hero.isDead) return;
    for (const entry of this._RoundMonster) {
      entry.letTime += dt;
      if (entry.createNum >= entry.sumCount || entry.letTime <= entry.bronTime) continue;
      entry.letTime = 0;
      entry.createNum++;
      if (entry.Count > MAX_MONSTERS_WITHOUT_WARNING)
        Notifier.send(ListenID.Fight_ShowGameTips, 3, '尸潮来袭');
      this.addMonsterById(entry, this.getFlyInPosition(entry));
    }
  }

  /**
   * Returns the common position of a group of monsters that flies into the middle of the field. Returns undefined for
   * other monsters, because each of them gets its own position.
   */
  private getFlyInPosition({ monsterID }: WaveEntry): Point | undefined {
    if (Cfg.Monster.get(monsterID)?.moveType !== MonsterMovement.FlyIn) return undefined;
    const { x, y } = this.randomPos;
    return { x, y: y - 0.4 * this.randomL };
  }

  override addMonsterById(entry: WaveEntry, position?: Point): void {
    if (Cfg.Monster.get(entry.monId[0])?.type === MonsterType.Boss) {
      this.addBossById(entry);
      return;
    }
    Game.timer(() => void this.spawnMonster(entry, position ?? this.randomPos), entry.bronSpeed, entry.Count);
  }

  private addBossById(entry: WaveEntry): void {
    const { x, y } = this.mainRole.position;
    const position = { x, y: y + this.randomL };
    const { game } = this;
    void game
      .showEffectByType(BOSS_WARNING_EFFECT_PATH, position, true, 3, {
        parent: game.botEffectNode,
        scaleX: 2,
      })
      .then(({ node }) => void Game.warnTween(node));
    void this.spawnMonster(entry, position);
  }

  /**
   * Creates a monster. If its prefab takes long to load, the wave waits and the player is informed. A monster that
   * can't be created counts as spawned, otherwise the wave would never end.
   */
  private async spawnMonster(entry: WaveEntry, { x, y }: Point): Promise<void> {
    const wave = this._batchNum;
    const { game } = this;
    const isWanted = () => Game.mgr === game && !game.isOver && wave === this._batchNum;
    const prefab = await UIManager.loadPrefabWithRetries(
      `entity/fight/${this.MonsterType[entry.type]}`,
      isWanted,
    );
    if (!prefab || Game.mgr !== game) return;
    const monster = await this.createMonster(entry, { x, y });
    monster?.toMove();
    if (isWanted()) this.unspawnedMonsterCount--;
  }

  // ── Random spawn positions

  /** Random height just above the top edge of the screen. */
  override get randomL(): number {
    const height = Manager.vo.designSize.height / this.game.gameCamera.cutZoomRatio;
    return Game.random(height, height + 100);
  }

  override get randomPos(): Point {
    const [left, right] = this.game.scenceSize;
    const { x, y } = this.mainRole.position;
    return this.tempSpawnPosition.setVal(x + Game.random(left, right), y + this.randomL);
  }

  // ── Changing the run's status

  changeGameStatus(status: RoundStatus): void {
    if (status === this.cutStatus || this.cutStatus === RoundStatus.END) return;
    if (status === RoundStatus.ONTICK && !this.endWave()) return;
    if (status === RoundStatus.BATTLE) this.startWave();
    if (status === RoundStatus.SELECTEQUIP) this.openBackpack();
    this.lastStatus = this.cutStatus;
    this.cutStatus = status;
    Notifier.send(ListenID.Fight_RoundState);
    // Save last, because the listeners change the run. For example, they use up buffs.
    this.game.saveRecordVo();
  }

  private startWave(): void {
    const { game } = this;
    this._dtTime = 0.01;
    game.turnOrder.clear();
    game.reloadPropToScence();
    this.batchNum++;
    game.canSkill = true;
    // If the player has opened another view since tapping the start button, the wave waits until that view is closed.
    if (game.packView) endFightPause(game.packView);
    Game.setGameSpeed((Notifier.call(CallID.Fight_GetCutSelectSpeed) as GameSpeedKey | undefined) ?? 1);
  }

  /** Returns false if the backpack doesn't open after this wave. */
  private endWave(): boolean {
    const { game } = this;
    game.sendEvent('BatchWin');
    if (game.passType === PassType.ChallengeCoin) {
      // The coin challenge continues until the time is up. The run is saved here, because the backpack doesn't open
      // between its waves.
      this.batchNum = Math.min(this._batchNum + 1, this.allBatch);
      game.saveRecordVo();
      return false;
    }
    if (this._batchNum >= this.allBatch) {
      Notifier.send(ListenID.Fight_Win);
      return false;
    }
    game.clearAllBullet();
    game.removeEquipmen();
    return true;
  }

  private openBackpack(): void {
    const { game } = this;
    Game.setGameSpeed(1);
    game.removeEquipmen();
    game.clearAllBullet();
    game.packView?.show();
  }

  /** Called after a revive. The backpack opens first, then the lost wave starts again. */
  repeatWave(): void {
    this._batchNum--;
    this.changeGameStatus(RoundStatus.SELECTEQUIP);
  }

  /** Continues a stored run after the given wave. */
  resume(level: number, wave: number): void {
    this.level = level;
    this._batchNum = wave;
  }
}
