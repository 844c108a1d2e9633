import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Manager } from '#game/manager/Manager';

/** Pays the energy for a fight and calls `start`. If the player doesn't have enough energy, only a message is shown. */
export function payEnergyAndStart(start: () => void): void {
  const { fightStamina } = Manager.vo.switchVo;
  // During a fight, the lobby's energy countdown doesn't run.
  Manager.progress?.restoreEnergy();
  Notifier.call(CallID.Item_User, { type: CurrencyConfigDefine.Energy, val: fightStamina, call: start });
}
