import { type RoleUnlockRow, UnlockBy } from '#game/config/RoleUnlockCfg';
import { formatStr } from '#game/language/formatStr';

const WAYS: Record<UnlockBy, string | undefined> = {
  [UnlockBy.Chapter]: '通关章节%d解锁',
  [UnlockBy.Fragments]: '%d个碎片解锁',
  [UnlockBy.Videos]: '%d个视频解锁',
};

/** What the player has yet to do for a piece; fragments that he holds already count. */
export function unlockText({ unlock, Count }: Readonly<RoleUnlockRow>, held = 0): string {
  const text = WAYS[unlock];
  return text ? formatStr(text, unlock === UnlockBy.Fragments ? Count - held : Count) : '';
}
