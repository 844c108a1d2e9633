import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/** This function is never called. Its type check proves that the compiler rejects wrong event arguments. */
export function checkEventArgumentTypes(): void {
  // @ts-expect-error the mode and its arguments are missing
  Notifier.send(ListenID.Game_Load);
  // @ts-expect-error the argument must be a boolean
  Notifier.send(ListenID.Fight_End, 'won');
  // @ts-expect-error the argument must be the name of a bag
  Notifier.call(CallID.Fight_GetKnapsackMgr, 5);
  // @ts-expect-error the listener receives a boolean
  Notifier.addListener(ListenID.Fight_SetPause, (paused: string) => paused);
}
