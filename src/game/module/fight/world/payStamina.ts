import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Manager } from '#game/manager/Manager';

/** Pays a fight's energy and starts it; without enough energy a tip says so, and nothing happens. */
export function payStamina(start: () => void): void {
  const { fightStamina } = Manager.vo.switchVo;
  Notifier.call(CallID.Item_User, { type: CurrencyConfigDefine.Energy, val: fightStamina, call: start });
}
