import { log, system } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { NotifyID } from '#game/NotifyID';

// Notify the game when the app moves to the background and when it returns.
system.on('show', () => {
  log.info('## 回到游戏');
  Notifier.send(NotifyID.Game_Pause, false);
  Notifier.send(ListenID.M20_CheckEnergy);
});
system.on('hide', () => {
  log.info('## 隐藏游戏');
  Notifier.send(NotifyID.Game_Pause, true);
});
