import { type RoleUnlockRow, UnlockMethod } from '#game/config/RoleUnlockCfg';
import { formatStr } from '#game/language/formatStr';

const UNLOCK_CONDITION_TEMPLATES: Record<UnlockMethod, string | undefined> = {
  [UnlockMethod.Chapter]: '通关章节%d解锁',
  [UnlockMethod.Fragments]: '%d个碎片解锁',
  [UnlockMethod.RewardedAds]: '%d个视频解锁',
};

/**
 * Returns the text that tells the player how to unlock a piece of equipment. If this requires fragments, the text
 * contains the number of missing fragments.
 */
export function getUnlockConditionText(
  { unlock, Count }: Readonly<RoleUnlockRow>,
  ownedFragments = 0,
): string {
  const text = UNLOCK_CONDITION_TEMPLATES[unlock];
  return text ? formatStr(text, unlock === UnlockMethod.Fragments ? Count - ownedFragments : Count) : '';
}
