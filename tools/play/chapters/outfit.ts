import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';

export interface Outfit {
  /** The last chapter that he has won. */
  chapters: number;
  /** Mean level of the equipment that fights. */
  equipment: number;
  /** The piece that he wears in any case, and with which he begins when he can choose it. */
  first?: number;
}

const START = [1000, 1001, 1003, 1004, 1005, 1006, 1007, 1008];
/** In the order in which they replace the first ones, as the month's players fit them: one every few chapters. */
const RARE = [1009, 1010, 1011, 1013, 1014, 1012, 1015, 1016];
const FIRST_RARE = 8;
const RARE_EVERY = 4;

/** The pieces with which somebody fights who has come so far. */
function piecesAt(chapters: number): number[] {
  const count = Math.max(0, Math.min(Math.floor((chapters - FIRST_RARE) / RARE_EVERY), RARE.length));
  return [...START.slice(count), ...RARE.slice(0, count)];
}

/** Gives the player what others have who have come so far; whatever he had goes. */
export function wear({ chapters, equipment, first }: Outfit): void {
  const { userEquipPack } = ModeBackpackHeroModel.instance;
  const { leveMgr } = Manager;
  // All of it, or the lobby would tell of each new piece.
  for (const { id } of Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, isShow: 1 })) userEquipPack.own(id);
  Object.assign(leveMgr.vo, { curPassLv: 0, lvRound: {}, lvIdUnlock: [1] });
  for (let lvid = 1; lvid <= chapters; lvid++) leveMgr.setLvMaxRound(lvid, 100, true);
  const pieces = piecesAt(chapters);
  if (first && !pieces.includes(first)) pieces[0] = first;
  for (const piece of userEquipPack.getList()) {
    const place = pieces.indexOf(piece.id);
    piece.isFitOut = place >= 0;
    piece.lv = Math.floor(equipment + Math.max(place, 0) / pieces.length);
  }
}
