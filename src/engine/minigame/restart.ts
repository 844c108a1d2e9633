import { system } from '../core/events';
import { mini } from './api';

/** As after the player left: what he has is stored before. */
export function restart(): void {
  system.emit('hide');
  (mini.restartMiniProgram ?? mini.exitMiniProgram)?.call(mini, {});
}

/** For a game that can't go on. In both languages: that of the player may be what didn't come. */
export function offerRestart(what: string): void {
  if (!mini.showModal) restart();
  else
    mini.showModal({
      title: '提示',
      content: what,
      showCancel: false,
      confirmText: '重新开始',
      success: restart,
    });
}
