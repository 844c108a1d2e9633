import { system } from '../core/events';
import { mini } from './api';
import { editText } from './editText';

const BY_HAND = '请关闭游戏，再重新打开。\nPlease close the game and open it again.';
const AGAIN_MS = 1000;

/** As after the player left: what he has is stored before. */
export function restart(): void {
  system.emit('hide');
  const leave = mini.restartMiniProgram ?? mini.exitMiniProgram;
  if (leave) leave.call(mini, {});
  // Whatever he did from now on would be lost, so he is told until he goes.
  else tell(BY_HAND, '好的', () => setTimeout(restart, AGAIN_MS));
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
