import { director, log, nodeGroups } from '#engine';
import { gameAssetLoader, type LoaderAdapter } from '#game/adapter/LoaderAdapter';
import { CallID } from '#game/CallID';
import { setGameManager } from '#game/framework/mvc/gameManager';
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
  GuideService,
  ItemService,
  ModeCodeService,
  ProgressService,
  SettingService,
  ShopService,
  TestPanelService,
} from './services';
import { UIManager } from './UIManager';

/** Gives all modules access to the shared managers and services. */
class GameServices {
  /** Random number generator for fights. It always starts with the same seed, so each session gets the same numbers. */
  readonly random = new Random(0);
  /** Collision matrix before the first fight, as JSON. */
  oldGroupMatrix = JSON.stringify(nodeGroups.collisionMatrix);

  AD: AdService | null = null;
  challenges: ChallengeService | null = null;
  code: ModeCodeService | null = null;
  guide: GuideService | null = null;
  items: ItemService | null = null;
  progress: ProgressService | null = null;
  setting: SettingService | null = null;
  Shop: ShopService | null = null;
  testPanel: TestPanelService | null = null;

  readonly net = new NetAdapter();
  /** Created on first use, so that importing this module doesn't register its listeners. */
  private _audio: AudioManager | undefined;

  get loader(): LoaderAdapter {
    return gameAssetLoader;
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

  /** The player's progress in the chapters. Only available after the chapter mode has created it. */
  get leveMgr(): Level.Mgr {
    return Notifier.call(CallID.Game_GetLeverVo)!;
  }

  /** Switches physics on or off. Rigid bodies only move while physics is on. */
  setPhysics(on: boolean, debugDraw = false): void {
    director.isPhysicsEnabled = on;
    director.showsPhysicsOutlines = debugDraw;
  }

  getGroupIndex(name: string): number {
    return nodeGroups.indexOf(name);
  }

  /** Sets whether nodes in group `a` detect collisions with group `b`. The opposite direction isn't affected. */
  setGroupMatrix(a: number, b: number, on: boolean): void {
    const { collisionMatrix } = nodeGroups;
    if (collisionMatrix[a] && b >= 0 && b < nodeGroups.names.length) collisionMatrix[a][b] = on;
    else log.error('[setGroupMatrix]失败', a, b);
  }

  setGroupMatrixByStr(groupA: string, groupB: string, on: boolean): void {
    this.setGroupMatrix(this.getGroupIndex(groupA), this.getGroupIndex(groupB), on);
  }

  restoreGroupMatrix(): void {
    nodeGroups.collisionMatrix = JSON.parse(this.oldGroupMatrix);
  }
}

export const Manager = new GameServices();
setGameManager(Manager);
