import { Cfg } from '#game/config/Cfg';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** How far the player got in the chapter's backpack battle; empty before he has cleared a wave. */
export function progressIn(lvid: number): string {
  const best = ModeBackpackHeroModel.instance.getLvMaxRound(lvid);
  if (best === 0) return '';
  const waves = Cfg.bagMonsterLv.filter({ lv: lvid }).at(-1)?.round ?? 0;
  return best >= waves ? '已通关' : `${best}/${waves}`;
}
