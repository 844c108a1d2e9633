import { system } from '../core/events';
import { log } from '../core/log';
import { miniAppApi } from './api';
import { openTextInput } from './openTextInput';

const CLOSE_GAME_MESSAGE = '请关闭游戏，再重新打开。\nPlease close the game and open it again.';
/** Milliseconds after which the platform should have closed or restarted the game. */
const EXIT_TIMEOUT_MS = 1000;
let closeGameMessageTimer: ReturnType<typeof setTimeout> | undefined;

/**
 * Restarts the game, or closes it if the platform can't restart it. The player's data is saved first, as when the
 * player leaves the game.
 */
export function restartApp(): void {
  system.emit('hide');
  // From now on, the player's progress isn't saved. If the game is still running after a moment, the player is asked to
  // close it. This repeats until the game is closed.
  clearTimeout(closeGameMessageTimer);
  closeGameMessageTimer = setTimeout(
    () => showMessage(CLOSE_GAME_MESSAGE, '好的', restartApp),
    EXIT_TIMEOUT_MS,
  );
  try {
    (miniAppApi.restartMiniProgram ?? miniAppApi.exitMiniProgram)?.call(miniAppApi, {});
  } catch (error) {
    log.warn('The platform cannot restart the game', error);
  }
}

/**
 * Offers to restart a game that can't continue. The message is in two languages, because the player's own language may
 * not have loaded.
 */
export function offerRestart(message: string): void {
  if (miniAppApi.showModal) showMessage(message, '重新开始', restartApp);
  else restartApp();
}

/**
 * Shows a message even if the game can't draw anything. On platforms without dialogs, the message appears in the input
 * field above the keyboard.
 */
function showMessage(content: string, confirmText: string, success: () => void): void {
  if (miniAppApi.showModal)
    miniAppApi.showModal({ title: '提示', content, showCancel: false, confirmText, success });
  else openTextInput({ value: content.replace('\n', ' '), maxLength: 0, onChange() {}, onEnd: success });
}
