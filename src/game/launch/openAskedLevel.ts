import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';

/** Starts the level that the host was asked to open, as a try-play; false when there is none to open. */
export function openAskedLevel(): boolean {
  const asked = Notifier.call(CallID.Platform_Query)?.mode;
  const level = asked ? Cfg.MiniGameLv.get(asked) : undefined;
  if (!level) return false;
  Notifier.send(ListenID.Is_Back_From_Try_Play);
  const { mouth } = Game.getMouth(level.type);
  Notifier.send(mouth, level.type, MVC.openArgs().setParam({ id: level.id, isTryPaly: true }));
  return true;
}
