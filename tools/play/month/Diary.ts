import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { getBoxLevel } from '#game/module/ModeBackpackHero/boxes/boxes';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { type Amounts, CURRENCIES, IncomeTracker } from './IncomeTracker';
import type { SimulatedPlayer } from './SimulatedPlayer';

const { Ease, Hard, Hell } = GameSeting.DiffType;

/** The player's state at the end of a day. */
export interface Day {
  /** Number of chapters won at the first difficulty. */
  chapter: number;
  /** Number of chapters won at the second difficulty. */
  hardChapters: number;
  /** Number of chapters won at the highest difficulty. */
  hellChapters: number;
  /** Average level of the equipment that the player wears. */
  equipmentLevel: number;
  pieces: number;
  /** Names of the equipment that the player hasn't found any fragments of. */
  unseenEquipment: string[];
  boxLevel: number;
  ownedAmounts: Amounts;
  idle: Amounts;
  income: Amounts;
  /** Number of rewarded ads that were watched so far. */
  adCount: number;
}

const countWonChapters = (type: number): number =>
  Cfg.BagModeLv.filter({ type }).filter(({ lvid }) => Manager.leveMgr.checkLvIsPass(lvid)).length;

function getUnseenEquipmentNames(): string[] {
  const { userEquipPack, fragmentsPack } = ModeBackpackHeroModel.instance;
  return Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 })
    .filter(({ id }) => !userEquipPack.has(id) && !fragmentsPack.has(id))
    .map(({ roleName }) => roleName);
}

/** Records a player's progress day by day. */
export class Diary {
  readonly days: Day[] = [];
  private readonly incomeTracker = new IncomeTracker();

  recordDay(player: SimulatedPlayer): void {
    const progress = ModeBackpackHeroModel.instance;
    this.days.push({
      chapter: countWonChapters(Ease),
      hardChapters: countWonChapters(Hard),
      hellChapters: countWonChapters(Hell),
      equipmentLevel: player.equipmentLevel,
      pieces: progress.ownedEquipment.length,
      unseenEquipment: getUnseenEquipmentNames(),
      boxLevel: getBoxLevel(),
      ownedAmounts: this.incomeTracker.ownedAmounts,
      idle: this.incomeTracker.unusedAmounts,
      income: this.incomeTracker.takeIncome(),
      adCount: player.watchedAdCount,
    });
  }

  end(): void {
    this.incomeTracker.end();
  }
}

const COLUMN_TITLES = ['day', 'chapter', 'hard', 'hell', 'level', 'pieces', 'boxes', ...CURRENCIES];

/** Formats the days as a table with one line each. */
export function formatDays(days: Day[]): string {
  const lines = days.map(
    ({ chapter, hardChapters, hellChapters, equipmentLevel, pieces, boxLevel, ownedAmounts }, i) => [
      i + 1,
      chapter,
      hardChapters,
      hellChapters,
      equipmentLevel.toFixed(1),
      pieces,
      boxLevel,
      ...CURRENCIES.map((currency) => ownedAmounts[currency]),
    ],
  );
  const asLine = (cells: unknown[]) => cells.map((cell, i) => String(cell).padStart(widthOf(i))).join('  ');
  const widthOf = (column: number) =>
    Math.max(...[COLUMN_TITLES, ...lines].map((cells) => String(cells[column]).length));
  return [COLUMN_TITLES, ...lines].map(asLine).join('\n');
}
