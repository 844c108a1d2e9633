import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { formatStr } from '#game/language/formatStr';

const BY_FRAGMENTS = 2;
/** What wins a piece, by its `unlock`. */
const WAYS: Record<number, string | undefined> = {
  1: '通关章节%d解锁',
  [BY_FRAGMENTS]: '%d个碎片解锁',
  3: '%d个视频解锁',
};

/** What the player has yet to do for a piece; fragments that he holds already count. */
export function unlockText({ unlock, Count }: Readonly<RoleUnlockRow>, held = 0): string {
  const text = WAYS[unlock];
  return text ? formatStr(text, unlock === BY_FRAGMENTS ? Count - held : Count) : '';
}
