import { log, system } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { TaSdkID } from '#game/sdk/QuorinSdk/config/SdkConfig';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { Analytics } from './Analytics';
import { EventModel } from './EventModel';

/**
 * Forwards events from the whole game to the analytics server. If the platform has no analytics project, the events are
 * only logged.
 */
export class EventController extends MVC.MController<EventModel> {
  private readonly analytics: Analytics | null;

  constructor() {
    super();
    this.setup(EventModel.instance);
    this.changeListener(true);
    const project = TaSdkID[quorinSdk.platformId];
    this.analytics = project ? new Analytics(project) : null;
    this.analytics?.setSuperProperties({ ditch_Name: quorinSdk.CHANNEL_NAME });
  }

  override get classname(): string {
    return 'EventController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Event_SendEvent, this.sendEvent, this);
    Notifier.changeListener(on, ListenID.Event_SetUserProperty, this.setProperty, this);
    Notifier.changeListener(on, ListenID.Event_SetSuperProperties, this.setSuperProperties, this);
    Notifier.changeListener(on, ListenID.Event_LoginTA, this.login, this);
    Notifier.changeListener(on, ListenID.Event_LogOutTA, this.logout, this);
    Notifier.changeListener(on, ListenID.Login_Finish, this.onLoginFinished, this);
    system.changeListener(on, 'Event_SetUserProperty', this.setProperty, this);
  }

  getPresetProperties(): string | null {
    return (
      this.analytics &&
      JSON.stringify({ ...this.analytics.getPresetProperties(), client_version: quorinSdk.KDS_VERSION })
    );
  }

  private sendEvent(name: string, properties: { Type?: string } = {}): void {
    if (name === 'reward_btn' && properties.Type !== 'success') return;
    log.info(`[SendEvent] ${name}  ${JSON.stringify(properties)}`);
    this.analytics?.track(name, properties);
  }

  private setProperty(operation: string, values?: object): void {
    if (!values) return;
    if (typeof values !== 'object') log.error('setProperty is not a object');
    else if (operation === 'user_set' || operation === 'user_add' || operation === 'user_setOnce') {
      this.analytics?.updateUserProperties(operation, values);
    }
  }

  private setSuperProperties(values: object): void {
    this.analytics?.setSuperProperties(values);
  }

  private login(userId: string): void {
    const { analytics } = this;
    if (!analytics) {
      log.info('loginTa init fail');
      return;
    }
    const { userVo } = this.mode;
    analytics.login(userId);
    userVo.userId = userId;
    userVo.version = quorinSdk.KDS_VERSION;
    analytics.updateUserProperties('user_set', { ...userVo });
    analytics.setSuperProperties({ ...userVo });
    Notifier.send(ListenID.Event_SendEvent, 'user_Login', { ad_id: userVo.ad_id, userId });
    const receiveLiveGift = Manager.storage.getString('record_live_gift_code');
    analytics.updateUserProperties('user_set', { receiveLiveGift });
  }

  private logout(): void {
    this.analytics?.logout();
  }

  private onLoginFinished(): void {
    this.setProperty('user_setOnce', { InitialGameVersion: quorinSdk.KDS_VERSION });
  }
}
