import { system } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { buildSettings } from '#game/sdk/QuorinSdk/config/settings';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SettingModel } from './SettingModel';

const { toggle } = SettingModel.instance;

/** Opens a legal page. Does nothing in app shells, because they display these pages themselves. */
function openLegalPage(title: string, address: string): void {
  if (!quorinSdk.isNative) Notifier.send(ListenID.Setting_OpenUserAndPolicy, title, address);
}

function confirmClearingCache(): void {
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

function toggleSetting(
  name: 'power' | 'dub',
  id: ListenID.Setting_SetSavingMode | ListenID.Setting_EnableDub,
): void {
  toggle[name] = !toggle[name];
  SettingModel.instance.save();
  Notifier.send(id, toggle[name]);
}

/**
 * Actions of additional settings buttons, keyed by their click data. The current settings page has none of these
 * buttons.
 */
export const settingsButtonActions: Partial<Record<string, () => void>> = {
  clearCache: confirmClearingCache,
  privacy: () => openLegalPage('隐私政策', buildSettings.privacyPage),
  agreement: () => openLegalPage('用户协议', buildSettings.agreementPage),
  exchangeCode: () => Notifier.send(ListenID.Activity_OpenExchangeCode, false),
  switchAccount: () => quorinSdk.logout(),
  savingMode: () => toggleSetting('power', ListenID.Setting_SetSavingMode),
  voices: () => toggleSetting('dub', ListenID.Setting_EnableDub),
  service: () => Notifier.send(ListenID.Setting_OpenGameService),
  server: () => Notifier.send(ListenID.Login_OpenSelectServerView, false),
};
