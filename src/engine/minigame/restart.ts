import { system } from '../core/events';
import { log } from '../core/log';
import { mini } from './api';
import { editText } from './editText';

const BY_HAND = '请关闭游戏，再重新打开。\nPlease close the game and open it again.';
/** How long a host may take to leave. */
const PATIENCE_MS = 1000;
let reminder: ReturnType<typeof setTimeout> | undefined;

/** As after the player left: what he has is stored before. */
export function restart(): void {
  system.emit('hide');
  // Whatever he did from now on would be lost: who is still here then is told, until he goes.
  clearTimeout(reminder);
  reminder = setTimeout(() => tell(BY_HAND, '好的', restart), PATIENCE_MS);
  try {
    (mini.restartMiniProgram ?? mini.exitMiniProgram)?.call(mini, {});
  } catch (error) {
    log.warn('The host does not let the game begin anew', error);
  }
}

/** For a game that can't go on. In both languages: that of the player may be what didn't come. */
export function offerRestart(what: string): void {
  if (mini.showModal) tell(what, '重新开始', restart);
  else restart();
}

/** Whatever became of the picture. Hosts without a message of their own still have a keyboard, with a line above it. */
function tell(content: string, confirmText: string, success: () => void): void {
  if (mini.showModal) mini.showModal({ title: '提示', content, showCancel: false, confirmText, success });
  else editText({ value: content.replace('\n', ' '), maxLength: 0, changed() {}, ended: success });
}
