import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import type { ChallengeService } from '#game/manager/services';
import type { BuffCard, CardRequest } from '#game/module/fight/buff/cards';
import { Game } from '#game/module/fight/Game';
import { ActivityPass } from '#game/module/ModeBackpackHero/ActivityPass';
import { Level } from '#game/vo/Level';
import { RecordVo } from '#game/vo/RecordVo';
import type { Reward } from '#game/vo/Reward';
import { drawChapterCards } from './drawChapterCards';
import type { ChainsWorld } from './game/ChainsWorld';
import { poolType } from './game/kinds';

/** What lasts of the mode beside the chapters' progress. */
class ChainsRecord extends RecordVo.Data {
  /** The difficulty that the mini-game hub shows. */
  selectDiffType = GameSeting.DiffType.Ease;
  /** The day of each challenge, by activity. */
  activityList: Record<number, ActivityPass> = Object.fromEntries(
    Cfg.activity.getArray().map((row) => [row.id, new ActivityPass(row)]),
  );
}

/** The column of a mode's row that holds the pool. */
const COLUMNS: Record<number, keyof BagModeSkillPoolRow> = {
  [poolType.NormalBuff]: 'norBuffPool',
  [poolType.HighBuff]: 'adBuffPool',
  [poolType.Pumpkin]: 'adPool',
  [poolType.DragonBall]: 'greedGemPool',
  [poolType.InitialWeapon]: 'normalPool',
};

/** The chapter mode: how far the player has come, his tries of the day, and the cards of a fight. */
export class ModeChainsModel extends MVC.BaseModel implements ChallengeService {
  static readonly instance = new ModeChainsModel();

  readonly gameMode = Game.Mode.CHAINS;
  /** The arena's background scrolls. */
  isMovingBG = true;
  /** A tester's change to the sections' hit points. */
  gmDiff = 0;
  recordVo!: RecordVo.Mgr<ChainsRecord>;
  levelVo: Level.Mgr | undefined;

  get rVo(): ChainsRecord {
    return this.recordVo.vo;
  }

  get selectDiffType(): number {
    return this.rVo.selectDiffType;
  }

  get game(): ChainsWorld | null {
    return Game.mgr as ChainsWorld | null;
  }

  get role(): ChainsWorld['mainRole'] {
    return this.game?.mainRole ?? null;
  }

  /** The row that names the running level, else the mode's first. */
  get cardPool(): Readonly<BagModeSkillPoolRow> | undefined {
    const rows = Cfg.BagModeSkillPool.filter({ modeType: this.gameMode });
    const lvid = this.game?.miniGameCfg?.lvid;
    return rows.find((row) => lvid !== undefined && row.lv?.includes(lvid)) ?? rows[0];
  }

  loginFinish(): void {
    this.recordVo = new RecordVo.Mgr('ModeChainsModel', () => new ChainsRecord(), {
      isAutoSave: true,
      extraDailyKey: ['activityList'],
    });
    this.levelVo = new Level.Mgr('ModeChainsLevel', () => new Level.Data(), { isAutoSave: true });
  }

  /** Cards for a choice, from the level's pool of that type or from the one given. */
  fightBuffWidth(type: number, options: CardRequest = {}, pool = this.poolOf(type)): BuffCard[] {
    return this.game && pool ? drawChapterCards(this.game, type, options, pool) : [];
  }

  dayOf(activity: number): ActivityPass | undefined {
    return this.rVo.activityList[activity];
  }

  getRewardlist(lvid: number): Reward[] {
    return this.levelVo?.getRewardlist(lvid) ?? [];
  }

  private poolOf(type: number): WeightedIds | undefined {
    return this.cardPool?.[COLUMNS[type]] as WeightedIds | undefined;
  }
}
