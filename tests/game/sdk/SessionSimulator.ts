import { log, type Platform, storage, system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Time } from '#game/framework/time/Time';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { VoManager } from '#game/vo/VoManager';
import { logIn } from './logIn';
import { TestPlatform } from './TestPlatform';
import { TestServer } from './TestServer';

export type Player = 'ann' | 'bob';

/** A failure that occurs on each page of a session, between `from` and `to` seconds after the page was opened. */
export interface Failure {
  /**
   * - 'lost writes': Storage ignores writes without an error.
   * - 'longer writes': Storage is full, so it rejects values that are longer than the stored ones.
   * - 'answers': The server handles requests, but its responses don't arrive.
   */
  kind: 'reads' | 'writes' | 'lost writes' | 'longer writes' | 'network' | 'answers';
  from: number;
  to: number;
  /** The entry in storage that is affected. If undefined, all entries are affected. */
  entry?: string;
}

export interface Session {
  /** The player whom the platform identifies at login. If undefined, the last player continues. */
  player?: Player;
  /** A player whom the platform only identifies during the session, and the second when this happens. */
  latePlayer?: [Player, number];
  /** When the player earns items, in seconds from the start of the session. */
  earnsItemsAtSeconds?: number[];
  /** When the player switches to another app for a moment, in seconds from the start of the session. */
  leavesAtSeconds?: number[];
  simulatedFailures?: Failure[];
  /** How many hours all clocks are moved forward before the session. Negative values move them back. */
  clockShiftHours?: number;
  /** Length of the session in seconds. */
  seconds?: number;
  /** Whether the page is closed without notifying the game, so that the game can't save. */
  endsWithoutFinalSave?: boolean;
  /** If defined, the page is killed this many seconds after the start of the login. */
  secondsUntilPageIsKilled?: number;
}

/** The login keeps repeating failed reads for at least this long. */
const MIN_SECONDS_OF_LOGIN_RETRIES = 4.5;

/** Returns whether the failures are so long that everything earned in this session may be lost. */
function mayLoseProgress(failures: readonly Failure[], seconds: number): boolean {
  const reads = failures.filter(({ kind }) => kind === 'reads');
  const unreadableSeconds = reads.reduce((sum, { from, to }) => sum + to - from, 0);
  const isUnreadable =
    unreadableSeconds > MIN_SECONDS_OF_LOGIN_RETRIES && reads.some(({ entry }) => entry !== 'dragonPlayer');
  return isUnreadable || failures.some(({ kind, to }) => kind.endsWith('writes') && to >= seconds);
}

function showNewPage(): void {
  // The previous page no longer exists, so it must not react to this event.
  VoManager.instance.isGetData = false;
  system.emit('show');
}

const findItemNames = (text: string): string[] => text.match(/item\d+-\w+/g) ?? [];

/** Simulates sessions of two players who share a device, and collects what goes wrong with their progress. */
export class SessionSimulator {
  readonly problems: string[] = [];
  private readonly server = new TestServer();
  private readonly headlessGame = HeadlessGame.create({ http: (request) => this.handleRequest(request) });
  /**
   * The owner's name for each item that must not be lost. The name is empty until the platform has identified the
   * player.
   */
  private readonly ownerByItemName = new Map<string, string>();
  private itemCount = 0;
  private simulatedFailures: Failure[] = [];
  private pageLoadCount = 0;
  private pageOpenedAtMs = 0;
  private wasPageReloaded = false;
  /** Whether storage rejected writes when the page was reloaded. */
  private didStorageRejectWrites = false;
  private wasPlayerAskedToReload = false;

  constructor() {
    const { platform } = this.headlessGame;
    platform.store = this.createFailingStorage(platform.store);
    platform.reload = () => {
      this.wasPageReloaded = true;
      this.didStorageRejectWrites = this.simulatedFailures.some(
        ({ kind }) => kind.endsWith('writes') && this.shouldFail(kind),
      );
    };
    // The simulated player declines to reload the page.
    SdkAlertAdapter.showAlert = () => {
      if (this.wasPlayerAskedToReload) this.problems.push('The player is asked twice');
      this.wasPlayerAskedToReload = true;
    };
    log.error = log.warn = () => {};
  }

  /**
   * Runs these sessions, and then a few sessions in which nothing fails and both players return. Returns all problems.
   */
  static async run(sessions: readonly Session[]): Promise<string[]> {
    const { warn } = log;
    const simulation = new SessionSimulator();
    try {
      for (const session of sessions) await simulation.run(session);
      for (const player of ['ann', 'bob', 'ann'] as const) await simulation.run({ player });
    } catch (error) {
      simulation.problems.push(String(error));
    } finally {
      showNewPage();
      TestPlatform.openId = 'player-1';
      Time.reset();
      simulation.headlessGame.end();
      log.warn = warn;
    }
    return simulation.problems;
  }

  private async run(session: Session): Promise<void> {
    // One hour passes between two sessions.
    const skippedSeconds = (1 + (session.clockShiftHours ?? 0)) * 3600;
    this.headlessGame.currentTimeMs += skippedSeconds * 1000;
    this.server.serverTime += skippedSeconds;
    // The game may restart once for each player.
    const maxReloads = session.latePlayer ? 2 : 1;
    let next = session;
    for (let reloads = 1; await this.openPage(next); reloads++) {
      if (reloads > maxReloads) {
        this.problems.push('The game restarts again and again');
        return;
      }
      // If the player has changed during the session, the platform identifies the new player at the next login.
      if (next.player && next.latePlayer)
        next = { ...next, player: next.latePlayer[0], latePlayer: undefined };
    }
  }

  /** Runs one page until it is closed or reloaded. Returns whether it was reloaded. */
  private async openPage(session: Session): Promise<boolean> {
    const {
      player = '',
      latePlayer,
      earnsItemsAtSeconds = [],
      leavesAtSeconds = [],
      simulatedFailures = [],
      seconds = 12,
      endsWithoutFinalSave,
    } = session;
    this.pageLoadCount++;
    this.pageOpenedAtMs = this.headlessGame.currentTimeMs;
    this.simulatedFailures = simulatedFailures;
    this.wasPageReloaded = this.wasPlayerAskedToReload = false;
    const mustKeep = !mayLoseProgress(simulatedFailures, seconds);
    const newItems: string[] = [];

    showNewPage();
    TestPlatform.openId = player;
    if (session.secondsUntilPageIsKilled !== undefined) {
      await logIn(this.headlessGame, session.secondsUntilPageIsKilled).catch(() => {});
      return this.wasPageReloaded;
    }
    await logIn(this.headlessGame);
    const vo = VoManager.instance;
    if (mustKeep) this.checkItemOwners(player);
    const owner = storage.owner || vo.userVo.openId;
    const changesPlayer = !!latePlayer && !!owner && latePlayer[0] !== owner;
    for (let second = 0; second < seconds && !this.wasPageReloaded; second++) {
      if (latePlayer?.[1] === second) vo.openId = latePlayer[0];
      if (earnsItemsAtSeconds.includes(second) && !this.wasPageReloaded) newItems.push(...this.earnItems());
      if (leavesAtSeconds.includes(second) && !this.wasPageReloaded) {
        system.emit('hide');
        await this.advanceTime(0.1);
        system.emit('show');
      }
      await this.advanceTime(1);
    }
    if (!endsWithoutFinalSave && !this.wasPageReloaded) {
      system.emit('hide');
      await this.advanceTime(0.1);
    }

    const { isGetData } = vo;
    if (mustKeep && this.wasPageReloaded && !changesPlayer)
      this.problems.push('The game restarts without a reason');
    if (!this.wasPageReloaded && !this.wasPlayerAskedToReload && !isGetData)
      this.problems.push("Progress isn't saved, and the player doesn't know");
    // If the game restarts while storage rejects writes, items that aren't stored yet may be lost.
    const isInterrupted = this.wasPageReloaded ? this.didStorageRejectWrites : !isGetData;
    const stored = findItemNames(
      JSON.stringify([...this.headlessGame.storedEntries, this.server.cloudSaves]),
    );
    const hasRecord = this.headlessGame.storedEntries.has(`dragon.${storage.getEntryName('userdata')}`);
    const isKept = (item: string) => mustKeep && (!isInterrupted || (hasRecord && stored.includes(item)));
    for (const item of newItems) if (!isKept(item)) this.ownerByItemName.delete(item);
    this.assignUnownedItems(
      JSON.parse(this.headlessGame.storedEntries.get('dragon.userdata')?.slice(1) ?? '{}').openId,
    );
    return this.wasPageReloaded;
  }

  /** Adds one item to the bag and one to the player record. */
  private earnItems(): string[] {
    const { knapsackVo, userVo } = VoManager.instance;
    const name = `item${++this.itemCount}`;
    knapsackVo.addGoods(`${name}-bag`);
    userVo.unLockMode.push(`${name}-record`);
    const items = [`${name}-bag`, `${name}-record`];
    for (const item of items) this.ownerByItemName.set(item, storage.owner || userVo.openId);
    return items;
  }

  /** Checks that the player has all of their own items and none of the other player's. */
  private checkItemOwners(player: string): void {
    if (!player || this.wasPageReloaded) return;
    this.assignUnownedItems(player);
    const { knapsackVo, userVo } = VoManager.instance;
    const found = new Set(findItemNames(JSON.stringify([knapsackVo.list, userVo.unLockMode])));
    for (const [item, owner] of this.ownerByItemName) {
      if (owner === player && !found.has(item)) this.problems.push(`${player} has lost ${item}`);
      if (owner !== player && found.has(item)) this.problems.push(`${player} has ${item} of ${owner}`);
    }
  }

  /** Assigns all items without an owner to this player, who is the first one that the platform has identified. */
  private assignUnownedItems(player?: string): void {
    if (player)
      for (const [item, owner] of this.ownerByItemName) if (!owner) this.ownerByItemName.set(item, player);
  }

  private async advanceTime(seconds: number): Promise<void> {
    Time.update(seconds);
    await this.headlessGame.runFrame(seconds);
  }

  private shouldFail(operation: Failure['kind'], key?: string): boolean {
    const second = (this.headlessGame.currentTimeMs - this.pageOpenedAtMs) / 1000;
    return this.simulatedFailures.some(
      ({ kind: failing, from, to, entry = '' }) =>
        failing === operation && from <= second && second < to && (key === undefined || key.endsWith(entry)),
    );
  }

  private async handleRequest(request: Parameters<Platform['http']>[0]): ReturnType<Platform['http']> {
    const { pageLoadCount } = this;
    if (this.shouldFail('network')) throw new Error('offline');
    const answer = await this.server.http(request);
    // A page that was closed receives no responses.
    if (pageLoadCount !== this.pageLoadCount) return new Promise<never>(() => {});
    if (this.shouldFail('answers')) throw new Error('The answer was lost');
    return answer;
  }

  private createFailingStorage(store: Platform['store']): Platform['store'] {
    const check = (operation: Failure['kind'], key: string) => {
      if (this.shouldFail(operation, key)) throw new Error(`Storage rejects ${operation}`);
    };
    return {
      get(key) {
        check('reads', key);
        return store.get(key);
      },
      set: (key, value) => {
        check('writes', key);
        if (value.length > (store.get(key)?.length ?? 0)) check('longer writes', key);
        if (!this.shouldFail('lost writes', key)) store.set(key, value);
      },
      remove(key) {
        check('writes', key);
        store.remove(key);
      },
      keys() {
        check('reads', '');
        return store.keys();
      },
    };
  }
}
