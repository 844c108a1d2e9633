import { component, type Point, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import { MonsterKind, MonsterWay } from '#game/config/MonsterCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import type { WaveEntry } from '#game/module/fight/Monster/WaveEntry';
import type { SpeedKey } from '#game/module/fight/world/speed';
import { GameUtil } from '#game/util/GameUtil';
import { PassType, RoundStatus } from './kinds';
import type { PackWorld } from './PackWorld';

const HORDE = 200;
/** Weight of each kind that a row names. */
const KIND_WEIGHT = 100;
/** Levels from here on are challenges: chapters don't borrow their bands. */
const CHALLENGES = 9000;
const WARNING = 'entity/fight/effect/Effect_BossShow';

/** Rows [level, after wave, up to wave, hit points, attack] of a switch. */
type Bands = readonly number[][];

const bandOf = (bands: Bands, round: number): readonly number[] | undefined =>
  bands.find(([, after, upTo]) => after < round && round <= upTo);

/** The course of a run: waves, the silver that they pay, and the pack between them. */
@component('MBPackSpawningMgr')
export class SpawningMgr extends BronMonsterManger {
  /** The run's own copy of the waves. */
  MonsterLv: BagMonsterLvRow[] = [];
  cutStatus = RoundStatus.NONE;
  lastStatus = RoundStatus.NONE;
  /** Monsters that the wave still has to make before it can end. */
  private due = 0;
  private readonly spot = new Vec2();

  override get game(): PackWorld {
    return Game.mgr as PackWorld;
  }

  // ── The run's waves

  override init(): void {
    const { game } = this;
    this.level = game.level;
    this._batchNum = 0;
    this._dtTime = 0;
    const { lvMould, diff = [1, 1, 1] } = Cfg.BagModeLv.tryGet(this.level)[1] ?? {};
    const [hp, atk, speed] = lvMould ? diff : [1, 1, 1];
    const bands = this.bandsOf(Manager.vo.switchVo.lvDiff);
    this.MonsterLv = ModeCfg.MonsterLv.filter({ lv: GameUtil.randomArr(lvMould ?? []) ?? this.level }).map(
      (row) => {
        const [, , , moreHp = 0, moreAtk = 0] = bandOf(bands, row.round) ?? [];
        return {
          ...copyRow(row),
          hp: row.hp * hp * (1 + moreHp),
          atk: row.atk * atk * (1 + moreAtk),
          speed: row.speed * speed,
        };
      },
    );
  }

  /** A chapter without bands of its own takes those of the last one that has some. */
  private bandsOf(rows: Bands): Bands {
    const own = rows.filter(([level]) => level === this.level);
    if (own.length > 0 || this.game.passType !== PassType.Default) return own;
    const last = rows.filter(([level]) => level < CHALLENGES).at(-1);
    return rows.filter(([level]) => level === last?.[0]);
  }

  /** How many waves the run has. */
  get allBatch(): number {
    return this.MonsterLv.at(-1)?.round ?? 0;
  }

  get survivalMonsterNum(): number {
    return this.game.monsterMap.size;
  }

  override get batchNum(): number {
    return this._batchNum;
  }

  /** Prepares the wave. */
  override set batchNum(wave: number) {
    this._batchNum = wave;
    if (wave === 0) return;
    const easy = this.easyBand(wave);
    this._RoundMonster = this.MonsterLv.filter(({ round }) => round === wave).flatMap((row) => {
      const entry = this.entryOf(row);
      return entry ? { ...entry, hp: row.hp * easy.hp, atk: row.atk * easy.atk } : [];
    });
    const home = this.game.mainRole?.buffMgr;
    home?.use(BuffId.DoubleWave, false, (buff) => {
      if (buff.isWeight) for (const entry of this._RoundMonster) entry.sumCount *= 2;
    });
    this.due = this._RoundMonster.reduce((sum, { sumCount }) => sum + sumCount, 0);
    Notifier.send(ListenID.Fight_GameRound, wave);
  }

  /** Who has watched so many videos meets weaker monsters. */
  private easyBand(wave: number): { hp: number; atk: number } {
    const { lvDiffAd, lvDiffEasy } = Manager.vo.switchVo;
    if (this.game.videos < lvDiffAd) return { hp: 1, atk: 1 };
    const own = lvDiffEasy.filter(([level]) => level === this.level);
    const bands = own.length > 0 ? own : lvDiffEasy.filter(([level]) => level === lvDiffEasy.at(-1)![0]);
    const [, , , hp = 0, atk = 0] = bandOf(bands, wave) ?? [];
    return { hp: 1 - Math.abs(hp), atk: 1 - Math.abs(atk) };
  }

  /** Some buffs of the home bring more of a kind. */
  private entryOf(row: BagMonsterLvRow): WaveEntry | null {
    const lures = this.game.mainRole?.buffMgr?.attrBuffMap.get(GameatrDefine.monsterAppear) ?? [];
    const kinds = row.monId.map((id) => {
      const more = lures.filter(({ otherValue }) => otherValue[0] === id);
      return { id, w: more.reduce((sum, { cutVo }) => sum + cutVo.value[0][0], KIND_WEIGHT) };
    });
    const kind = Cfg.Monster.get(GameUtil.weightGetValue(kinds)?.id ?? 0);
    return kind ? { ...copyRow(row), letTime: 0, createNum: 0, type: kind.type, monsterID: kind.id } : null;
  }

  // ── A wave

  override onUpdate(dt: number): void {
    if (this.cutStatus !== RoundStatus.BATTLE) return;
    const { game } = this;
    game.turns.onUpdate();
    if (game.rVo.countdownTime > 0) game.rVo.countdownTime -= dt;
    this._dtTime += dt;
    const isTick = this._dtTime >= 1;
    if (isTick) this._dtTime = 0;
    if (this.due > 0) this.checkAddMonster(dt);
    else if (isTick && (game.passType === PassType.ChallengeCoin || this.survivalMonsterNum === 0)) {
      this.changeGameStatus(RoundStatus.ONTICK);
    }
  }

  private checkAddMonster(dt: number): void {
    const home = this.game.mainRole;
    if (!home || home.isDead) return;
    for (const entry of this._RoundMonster) {
      entry.letTime += dt;
      if (entry.createNum >= entry.sumCount || entry.letTime <= entry.bronTime) continue;
      entry.letTime = 0;
      entry.createNum++;
      if (entry.Count > HORDE) Notifier.send(ListenID.Fight_ShowGameTips, 3, '尸潮来袭');
      this.addMonsterById(entry, this.commonPlace(entry));
    }
  }

  /** Those who appear come together, in the midst of the field. */
  private commonPlace({ monsterID }: WaveEntry): Point | undefined {
    if (Cfg.Monster.get(monsterID)?.moveType !== MonsterWay.FliesIn) return undefined;
    const { x, y } = this.randomPos;
    return { x, y: y - 0.4 * this.randomL };
  }

  override addMonsterById(entry: WaveEntry, place?: Point): void {
    if (Cfg.Monster.get(entry.monId[0])?.type === MonsterKind.Boss) {
      this.addBossById(entry);
      return;
    }
    Game.timer(() => void this.bring(entry, place ?? this.randomPos), entry.bronSpeed, entry.Count);
  }

  private addBossById(entry: WaveEntry): void {
    const { x, y } = this.mainRole.position;
    const place = { x, y: y + this.randomL };
    const { game } = this;
    void game
      .showEffectByType(WARNING, place, true, 3, { parent: game.botEffectNode, scaleX: 2 })
      .then(({ node }) => void Game.warnTween(node));
    void this.bring(entry, place);
  }

  /**
   * The wave waits for those who don't load, and the player is told. One that is refused counts as made: the wave would
   * never end.
   */
  private async bring(entry: WaveEntry, { x, y }: Point): Promise<void> {
    const wave = this._batchNum;
    const { game } = this;
    const isWanted = () => Game.mgr === game && !game.isOver && wave === this._batchNum;
    const prefab = await UIManager.loadPage(`entity/fight/${this.MonsterType[entry.type]}`, isWanted);
    if (!prefab || Game.mgr !== game) return;
    const monster = await this.createMonster(entry, { x, y });
    monster?.toMove();
    if (isWanted()) this.due--;
  }

  // ── Places

  /** Just beyond the screen's upper edge. */
  override get randomL(): number {
    const height = Manager.vo.designSize.height / this.game.gameCamera.cutZoomRatio;
    return Game.random(height, height + 100);
  }

  override get randomPos(): Point {
    const [left, right] = this.game.scenceSize;
    const { x, y } = this.mainRole.position;
    return this.spot.setVal(x + Game.random(left, right), y + this.randomL);
  }

  // ── States

  changeGameStatus(status: RoundStatus): void {
    if (status === this.cutStatus || this.cutStatus === RoundStatus.END) return;
    if (this.enter(status) === false) return;
    this.lastStatus = this.cutStatus;
    this.cutStatus = status;
    this.game.saveRecordVo();
    Notifier.send(ListenID.Fight_RoundState);
  }

  /** False: the run stays in its state. */
  private enter(status: RoundStatus): boolean | undefined {
    const { game } = this;
    if (status === RoundStatus.BATTLE) this.beginWave();
    if (status === RoundStatus.ONTICK) return this.endWave();
    if (status === RoundStatus.SELECTEQUIP) {
      Game.setGameSpeed(1);
      game.removeEquipmen();
      game.clearAllBullet();
      game.packView?.show();
    }
    return undefined;
  }

  private beginWave(): void {
    const { game } = this;
    this._dtTime = 0.01;
    game.turns.clear();
    game.reloadPropToScence();
    this.batchNum++;
    game.canSkill = true;
    Notifier.send(ListenID.Fight_SetPause, false);
    Game.setGameSpeed((Notifier.call(CallID.Fight_GetCutSelectSpeed) as SpeedKey | undefined) ?? 1);
  }

  private endWave(): boolean {
    const { game } = this;
    game.sendEvent('BatchWin');
    const isLast = this._batchNum >= this.allBatch;
    if (game.passType === PassType.ChallengeCoin) {
      // Until the time is up. No pack opens, at which the run would be kept.
      this.batchNum = Math.min(this._batchNum + 1, this.allBatch);
      game.saveRecordVo();
      return false;
    }
    if (isLast) {
      Notifier.send(ListenID.Fight_Win);
      return false;
    }
    game.clearAllBullet();
    game.removeEquipmen();
    return true;
  }

  /** A revive: the lost wave comes again, after the pack. */
  repeatWave(): void {
    this._batchNum--;
    this.changeGameStatus(RoundStatus.SELECTEQUIP);
  }

  /** The run goes on after this wave. */
  resume(level: number, wave: number): void {
    this.level = level;
    this._batchNum = wave;
  }
}
