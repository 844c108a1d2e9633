import { system } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { settings } from '#game/sdk/QuorinSdk/config/settings';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SettingModel } from './SettingModel';

const { toggle } = SettingModel.instance;

/** App shells show these pages themselves. */
function openPage(title: string, address: string): void {
  if (!quorinSdk.isNative) Notifier.send(ListenID.Setting_OpenUserAndPolicy, title, address);
}

function clearCache(): void {
  AlertManager.showSelectAlert({
    desc: '清除缓存，此操作将退出游戏并需自行重启，请确认是否继续操作',
    confirmText: '确认',
    cancelText: '取消',
    confirm: () => {
      Manager.storage.clear();
      Notifier.send(ListenID.Event_SendEvent, 'Clear_Cache', { ClearCacheCount: 1 });
      system.emit('exit_game');
    },
  });
}

function flip(name: 'power' | 'dub', id: ListenID.Setting_SetSavingMode | ListenID.Setting_EnableDub): void {
  toggle[name] = !toggle[name];
  SettingModel.instance.save();
  Notifier.send(id, toggle[name]);
}

/** What buttons of a settings page may do besides; ours has none of them. Their click data names the action. */
export const furtherActions: Partial<Record<string, () => void>> = {
  clearCache,
  privacy: () => openPage('隐私政策', settings.privacyPage),
  agreement: () => openPage('用户协议', settings.agreementPage),
  exchangeCode: () => Notifier.send(ListenID.Activity_OpenExchangeCode, false),
  switchAccount: () => quorinSdk.logout(),
  savingMode: () => flip('power', ListenID.Setting_SetSavingMode),
  voices: () => flip('dub', ListenID.Setting_EnableDub),
  service: () => Notifier.send(ListenID.Setting_OpenGameService),
  server: () => Notifier.send(ListenID.Login_OpenSelectServerView, false),
};
