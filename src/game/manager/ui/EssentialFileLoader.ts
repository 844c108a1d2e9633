import { isMissingFileError, type LoadCallback, log, Prefab, platform } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';

const LOAD_RETRY_DELAY_SECONDS = 2;
/**
 * If a load has failed for this long while the device was online, the file is considered broken. The player then no
 * longer has to wait for it.
 */
const MAX_WAIT_FOR_FAILING_FILE_MS = 30_000;

/**
 * Loads files that the player can't continue without. Failed loads are retried until they succeed or are no longer
 * wanted.
 */
export class EssentialFileLoader {
  /**
   * Maps the `isWanted` function of each load that the player is waiting for to the time of its first failure. The time
   * is infinity if the load hasn't failed, or if the device is offline.
   */
  private readonly firstLoadFailureTimes = new Map<() => boolean, number>();

  /** @param onMissing - Called once for each file that no longer exists. */
  constructor(private readonly onMissing: (error: Error) => void) {}

  get isPlayerWaitingForFile(): boolean {
    for (const [isWanted, failingSince] of this.firstLoadFailureTimes) {
      if (!isWanted()) this.firstLoadFailureTimes.delete(isWanted);
      else if (platform.now() - failingSince < MAX_WAIT_FOR_FAILING_FILE_MS) return true;
    }
    return false;
  }

  /** Makes the player wait for something that is loaded elsewhere, until `isWanted` returns false. */
  add(isWanted: () => boolean): void {
    if (!this.firstLoadFailureTimes.has(isWanted))
      this.firstLoadFailureTimes.set(isWanted, Number.POSITIVE_INFINITY);
  }

  load(path: string, isWanted: () => boolean, done: LoadCallback<Prefab>, wasMissing = false): void {
    this.add(isWanted);
    MVC.ViewHandler.loadAssetHandler!(path, Prefab, (error, prefab) => {
      if (error && isWanted()) {
        log.warn(`${path} failed to load and will be retried: ${error.message}`);
        void this.onLoadFailure(isWanted);
        const isMissing = isMissingFileError(error);
        if (isMissing && !wasMissing) this.onMissing(error);
        Time.delay(LOAD_RETRY_DELAY_SECONDS, () => this.load(path, isWanted, done, isMissing));
        return;
      }
      this.firstLoadFailureTimes.delete(isWanted);
      done(error, prefab);
    });
  }

  private async onLoadFailure(isWanted: () => boolean): Promise<void> {
    const isOnline = await platform.checkIfOnline();
    const failingSince = this.firstLoadFailureTimes.get(isWanted);
    if (failingSince === undefined) return;
    this.firstLoadFailureTimes.set(
      isWanted,
      isOnline ? Math.min(failingSince, platform.now()) : Number.POSITIVE_INFINITY,
    );
  }
}
