import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/** Never run: the compiler refuses what an event doesn't carry. */
export function checked(): void {
  // @ts-expect-error the mode and its arguments are missing
  Notifier.send(ListenID.Game_Load);
  // @ts-expect-error the result is no text
  Notifier.send(ListenID.Fight_End, 'won');
  // @ts-expect-error a bag is asked for by its name
  Notifier.call(CallID.Fight_GetKnapsackMgr, 5);
  // @ts-expect-error the listener gets a flag
  Notifier.addListener(ListenID.Fight_SetPause, (paused: string) => paused);
}
