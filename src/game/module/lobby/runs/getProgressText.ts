import { Cfg } from '#game/config/Cfg';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/**
 * Returns the player's progress in the backpack battle of a chapter, for example "3/20". The text is empty if no wave
 * has been won yet.
 */
export function getProgressText(lvid: number): string {
  const best = ModeBackpackHeroModel.instance.getLvMaxRound(lvid);
  if (best === 0) return '';
  const waves = Cfg.bagMonsterLv.filter({ lv: lvid }).at(-1)?.round ?? 0;
  return best >= waves ? '已通关' : `${best}/${waves}`;
}
