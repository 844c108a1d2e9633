import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { boxLevel } from '#game/module/ModeBackpackHero/boxes/boxes';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import type { Player } from './Player';
import { type Amounts, CURRENCIES, Purse } from './Purse';

const { Ease, Hard, Hell } = GameSeting.DiffType;

/** How a day ended. */
export interface Day {
  /** The last chapter won, and how many were won in the harder difficulties. */
  chapter: number;
  hard: number;
  hell: number;
  /** Mean level of the equipment that fights. */
  strength: number;
  pieces: number;
  /** Equipment of which not even a fragment has come. */
  unseen: string[];
  boxes: number;
  held: Amounts;
  idle: Amounts;
  income: Amounts;
  /** Watched so far. */
  videos: number;
}

const won = (type: number): number =>
  Cfg.BagModeLv.filter({ type }).filter(({ lvid }) => Manager.leveMgr.checkLvIsPass(lvid)).length;

function unseen(): string[] {
  const { userEquipPack, fragmentsPack } = ModeBackpackHeroModel.instance;
  return Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, isShow: 1 })
    .filter(({ id }) => !userEquipPack.has(id) && !fragmentsPack.has(id))
    .map(({ roleName }) => roleName);
}

/** What became of a player, day by day. */
export class Diary {
  readonly days: Day[] = [];
  private readonly purse = new Purse();

  write(player: Player): void {
    const progress = ModeBackpackHeroModel.instance;
    this.days.push({
      chapter: won(Ease),
      hard: won(Hard),
      hell: won(Hell),
      strength: player.strength,
      pieces: progress.ownedEquipment.length,
      unseen: unseen(),
      boxes: boxLevel(),
      held: this.purse.held,
      idle: this.purse.idle,
      income: this.purse.takeIncome(),
      videos: player.watched,
    });
  }

  end(): void {
    this.purse.end();
  }
}

const COLUMNS = ['day', 'chapter', 'hard', 'hell', 'level', 'pieces', 'boxes', ...CURRENCIES];

/** One line a day. */
export function asTable(days: Day[]): string {
  const lines = days.map(({ chapter, hard, hell, strength, pieces, boxes, held }, i) => [
    i + 1,
    chapter,
    hard,
    hell,
    strength.toFixed(1),
    pieces,
    boxes,
    ...CURRENCIES.map((currency) => held[currency]),
  ]);
  const asLine = (cells: unknown[]) => cells.map((cell, i) => String(cell).padStart(widthOf(i))).join('  ');
  const widthOf = (column: number) =>
    Math.max(...[COLUMNS, ...lines].map((cells) => String(cells[column]).length));
  return [COLUMNS, ...lines].map(asLine).join('\n');
}
