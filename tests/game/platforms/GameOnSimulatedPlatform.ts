/// <reference types="vite/client" />
import { vi } from 'vitest';
import { system } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { SdkLauncher } from '#game/launch/SdkLauncher';
import { StorageManager } from '#game/manager/StorageManager';
import { UIManager } from '#game/manager/UIManager';
import { StorageID } from '#game/StorageID';
import { getAdapterClasses } from '#game/sdk/QuorinSdk/adapter/adapters';
import type { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk, quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { VoManager } from '#game/vo/VoManager';
import {
  type SimulatedPlatform,
  SimulatedPlatformState,
  simulatePlatform,
} from '../../../tools/platforms/SimulatedPlatformState';
import { TestServer } from '../sdk/TestServer';

// A build contains only one adapter, but the tests need all of them.
const adapterModules = import.meta.glob<object>(
  ['../../../src/game/sdk/QuorinSdk/adapter/*.ts', '!**/adapters.ts'],
  { eager: true },
);
Object.assign(getAdapterClasses(), ...Object.values(adapterModules));

/**
 * Runs the game on a simulated platform. `end` also removes everything that the platform's adapter has registered on
 * the event bus.
 */
export class GameOnSimulatedPlatform {
  backend = new TestServer();
  hasLoggedIn = false;
  private readonly cleanUpActions: (() => void)[] = [];

  constructor(
    readonly headlessGame: HeadlessGame,
    readonly simulatedPlatform: SimulatedPlatform,
    readonly platformState = new SimulatedPlatformState(),
    missingFunctions: string[] = [],
    isPlatformMissing = false,
    /** The player record that is already stored when the game starts. */
    private readonly storedRecord?: object,
  ) {
    headlessGame.platform.http = (request) => this.backend.http(request);
    platformState.backend = async ({ url, method, data }) => {
      const body = new URLSearchParams(data as Record<string, string>).toString();
      return JSON.parse((await this.backend.http({ url, method: method as 'GET', body })).text);
    };
    if (!isPlatformMissing)
      this.cleanUpActions.push(simulatePlatform(simulatedPlatform, platformState, missingFunctions));
    const { callNative } = globalThis as { callNative?: HeadlessGame['platform']['callNative'] };
    Object.assign(headlessGame.platform, { callNative });
    this.start();
  }

  get vo(): VoManager {
    return VoManager.instance;
  }

  async seconds(seconds: number): Promise<void> {
    for (let i = 0; i < seconds * 10; i++) await this.headlessGame.runFrame(0.1);
  }

  /** Runs the game until the login has ended, but for at most 30 seconds. Returns whether the login has ended. */
  async waitForLogin(): Promise<boolean> {
    for (let i = 0; i < 300 && !this.hasLoggedIn; i++) await this.headlessGame.runFrame(0.1);
    return this.hasLoggedIn;
  }

  /** Opens the lobby as the launcher does after the login, for a player who has already finished the first fight. */
  async openLobby(): Promise<void> {
    this.vo.userVo.guideIndex = 17;
    Notifier.send(ListenID.BottomBar_OpenView, 1);
    await this.seconds(3);
  }

  /** Handles the platform's launch options once, as the launcher does. */
  sendLaunchOptions(): void {
    if (quorinSdk.isByteDance) {
      Notifier.send(ListenID.ByteDance_Check_Gift, Notifier.call(CallID.Platform_CdKey), true);
    } else if (quorinSdk.isBLMicro) {
      Notifier.send(ListenID.Platform_CheckScene, Notifier.call(CallID.Platform_GetScene));
    }
  }

  /** Requests a rewarded ad. The returned list receives the result codes as soon as the platform reports them. */
  requestAdAndRecordResults(): VideoAdCode[] {
    const codes: VideoAdCode[] = [];
    quorinSdk.showVideoAD((code) => codes.push(code));
    return codes;
  }

  end(): void {
    for (const action of this.cleanUpActions.splice(0).reverse()) action();
    for (const path of [...UIManager.views.keys()]) UIManager.getView(path)?.close();
    UIManager.cleanQueue();
    Time.reset();
  }

  /** Starts the game as the launcher does, but without the start scene. */
  private start(): void {
    Time.reset();
    for (const manager of [VoManager, StorageManager]) Object.assign(manager, { _instance: undefined });
    const addListenerSpy = vi.spyOn(Notifier, 'addListener');
    const addCallSpy = vi.spyOn(Notifier, 'addCall');
    QuorinSdk.init(EPlatform[this.simulatedPlatform.platform as keyof typeof EPlatform], false);
    const [listeners, requestHandlers] = [addListenerSpy.mock.calls, addCallSpy.mock.calls];
    addListenerSpy.mockRestore();
    addCallSpy.mockRestore();
    const { sdk } = quorinSdk;
    this.cleanUpActions.push(() => {
      for (const [id, callback, context] of listeners) Notifier.removeListener(id, callback, context);
      for (const [id, callback, context] of requestHandlers) Notifier.removeCall(id, callback, context);
      system.removeListenersOf(sdk);
    });
    const finish = () => {
      this.hasLoggedIn = true;
    };
    Notifier.addListener(ListenID.Login_Finish, finish);
    this.cleanUpActions.push(() => Notifier.removeListener(ListenID.Login_Finish, finish));
    if (this.storedRecord) StorageManager.instance.setObject(StorageID.UserData, this.storedRecord);
    new SdkLauncher(null, null);
  }
}
