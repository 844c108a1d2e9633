import { director, groups, log } from '#engine';
import { type LoaderAdapter, loaderAdapter } from '#game/adapter/LoaderAdapter';
import { CallID } from '#game/CallID';
import { plugIn } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { NetAdapter } from '#game/sdk/QuorinSdk/net/NetAdapter';
import { Random } from '#game/util/Random';
import type { Level } from '#game/vo/Level';
import { VoManager } from '#game/vo/VoManager';
import { AudioManager } from './AudioManager';
import { StorageManager } from './StorageManager';
import type {
  AdService,
  ChallengeService,
  CodeService,
  GuideService,
  ItemService,
  ProgressService,
  SettingService,
  ShopService,
  TestPanelService,
} from './services';
import { UIManager } from './UIManager';

/** The service hub: every module reaches the shared managers and records through it. */
class ServiceHub {
  /** The fight's one generator: never reseeded, so that its numbers are the same in every run. */
  readonly random = new Random(0);
  /** The collision matrix as it was before the first fight, as text. */
  oldGroupMatrix = JSON.stringify(groups.matrix);

  AD: AdService | null = null;
  challenges: ChallengeService | null = null;
  code: CodeService | null = null;
  guide: GuideService | null = null;
  items: ItemService | null = null;
  progress: ProgressService | null = null;
  setting: SettingService | null = null;
  Shop: ShopService | null = null;
  testPanel: TestPanelService | null = null;

  readonly net = new NetAdapter();
  /** Made at its first use: the sound's module needs the hub's, and may come first. */
  private _audio: AudioManager | undefined;

  get loader(): LoaderAdapter {
    return loaderAdapter;
  }

  get storage(): StorageManager {
    return StorageManager.instance;
  }

  get audio(): AudioManager {
    this._audio ??= new AudioManager();
    return this._audio;
  }

  get vo(): VoManager {
    return VoManager.instance;
  }

  get ui(): UIManager {
    return UIManager;
  }

  /** The chapter progress record, once the chapter mode has made it. */
  get leveMgr(): Level.Mgr {
    return Notifier.call(CallID.Game_GetLeverVo)!;
  }

  /** Rigid bodies move only while this is on. */
  setPhysics(on: boolean, debugDraw = false): void {
    director.hasPhysics = on;
    director.showsPhysics = debugDraw;
  }

  getGroupIndex(name: string): number {
    return groups.indexOf(name);
  }

  /** Whether group a notices group b: one direction only. */
  setGroupMatrix(a: number, b: number, on: boolean): void {
    const { matrix } = groups;
    if (matrix[a] && b >= 0 && b < groups.names.length) matrix[a][b] = on;
    else log.error('[setGroupMatrix]失败', a, b);
  }

  setGroupMatrixByStr(groupA: string, groupB: string, on: boolean): void {
    this.setGroupMatrix(this.getGroupIndex(groupA), this.getGroupIndex(groupB), on);
  }

  restoreGroupMatrix(): void {
    groups.matrix = JSON.parse(this.oldGroupMatrix);
  }
}

export const Manager = new ServiceHub();
plugIn(Manager);
