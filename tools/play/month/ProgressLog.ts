import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { getBoxLevel } from '#game/module/lobby/boxes/boxes';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { type Amounts, CURRENCIES, IncomeTracker } from './IncomeTracker';
import type { SimulatedPlayer } from './SimulatedPlayer';

const { Ease, Hard, Hell } = GameSeting.DiffType;

/** The player's state at the end of a day. */
export interface Day {
  /** Number of chapters won at the first difficulty. */
  chapter: number;
  /** Number of chapters won at the second difficulty. */
  completedHardChapterCount: number;
  /** Number of chapters won at the highest difficulty. */
  completedHellChapterCount: number;
  /** Average level of the equipment that the player wears. */
  averageEquipmentLevel: number;
  pieces: number;
  /** Names of the equipment that the player hasn't found any fragments of. */
  undiscoveredEquipmentNames: string[];
  shopBoxLevel: number;
  ownedCurrencyAmounts: Amounts;
  idle: Amounts;
  income: Amounts;
  /** Number of rewarded ads that were watched so far. */
  watchedAdCount: number;
}

const countCompletedChapters = (type: number): number =>
  Cfg.BagModeLv.filter({ type }).filter(({ lvid }) => Manager.leveMgr.checkLvIsPass(lvid)).length;

function getUndiscoveredEquipmentNames(): string[] {
  const { userEquipPack, fragmentsPack } = ModeBackpackHeroModel.instance;
  return Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 })
    .filter(({ id }) => !userEquipPack.has(id) && !fragmentsPack.has(id))
    .map(({ roleName }) => roleName);
}

/** Records a player's progress day by day. */
export class ProgressLog {
  readonly days: Day[] = [];
  private readonly incomeTracker = new IncomeTracker();

  recordDay(player: SimulatedPlayer): void {
    const progress = ModeBackpackHeroModel.instance;
    this.days.push({
      chapter: countCompletedChapters(Ease),
      completedHardChapterCount: countCompletedChapters(Hard),
      completedHellChapterCount: countCompletedChapters(Hell),
      averageEquipmentLevel: player.averageEquipmentLevel,
      pieces: progress.ownedEquipment.length,
      undiscoveredEquipmentNames: getUndiscoveredEquipmentNames(),
      shopBoxLevel: getBoxLevel(),
      ownedCurrencyAmounts: this.incomeTracker.ownedCurrencyAmounts,
      idle: this.incomeTracker.surplusCurrencyAmounts,
      income: this.incomeTracker.getIncomeSinceLastCall(),
      watchedAdCount: player.watchedAdCount,
    });
  }

  end(): void {
    this.incomeTracker.end();
  }
}

const COLUMN_TITLES = ['day', 'chapter', 'hard', 'hell', 'level', 'pieces', 'boxes', ...CURRENCIES];

/** Formats the days as a table with one line each. */
export function formatDailyProgress(days: Day[]): string {
  const lines = days.map(
    (
      {
        chapter,
        completedHardChapterCount,
        completedHellChapterCount,
        averageEquipmentLevel,
        pieces,
        shopBoxLevel,
        ownedCurrencyAmounts,
      },
      i,
    ) => [
      i + 1,
      chapter,
      completedHardChapterCount,
      completedHellChapterCount,
      averageEquipmentLevel.toFixed(1),
      pieces,
      shopBoxLevel,
      ...CURRENCIES.map((currency) => ownedCurrencyAmounts[currency]),
    ],
  );
  const asLine = (cells: unknown[]) => cells.map((cell, i) => String(cell).padStart(widthOf(i))).join('  ');
  const widthOf = (column: number) =>
    Math.max(...[COLUMN_TITLES, ...lines].map((cells) => String(cells[column]).length));
  return [COLUMN_TITLES, ...lines].map(asLine).join('\n');
}
