import { isMissingFileError, type Label, log, type Node, type ProgressBar, platform, system } from '#engine';
import { Time } from '#game/framework/time/Time';

// These messages are bilingual, because the translations may have failed to load.
export const LOADING_FAILED_TEXT = '加载失败，点击重试\nLoading failed. Tap to try again.';
const LOADING_STALLED_TEXT = '仍在加载，点击重新开始\nStill loading. Tap to start over.';

/** Seconds without progress before the player is offered a restart. */
const MAX_SECONDS_WITHOUT_PROGRESS = 20;
/** Seconds before a failed load is retried automatically. */
const RETRY_DELAY_SECONDS = 2;

/** The button on the title screen that is displayed when loading fails or takes too long. */
export class RetryButton {
  /** The untranslated text of the button. */
  private message = '';

  constructor(
    private readonly node: Node,
    private readonly label: Label,
  ) {}

  /**
   * Repeats a load until it succeeds. Each retry starts after a short delay or when the player taps the button. If a
   * file no longer exists, the button reloads the page instead.
   */
  async retryUntilLoaded<T>(load: () => Promise<T>): Promise<T> {
    for (;;) {
      try {
        const loaded = await load();
        this.node.active = false;
        return loaded;
      } catch (error) {
        log.warn('Loading failed and will be retried', error);
        const tap = isMissingFileError(error)
          ? this.offerPageReload(LOADING_FAILED_TEXT)
          : this.waitForTap(LOADING_FAILED_TEXT);
        await Promise.race([tap, Time.wait(RETRY_DELAY_SECONDS)]);
      }
    }
  }

  /**
   * Offers to reload the page when the progress bar stalls, because a request that never ends doesn't report an error.
   * This continues until the returned function is called.
   */
  watchForStalledLoading(progressBar: ProgressBar): () => void {
    let lastProgress = 0;
    let seconds = 0;
    // On mini-app platforms, downloads during the login don't move the progress bar.
    let downloadedPercent = 0;
    const onDownload = (percent: number): void => {
      downloadedPercent = percent;
    };
    system.on('package', onDownload);
    const check = () => {
      const progress = progressBar.progress + downloadedPercent;
      const hasMoved = progress !== lastProgress;
      lastProgress = progress;
      // Only hide the button if it reports that loading has stalled. It may also report that tables failed to load.
      if (hasMoved && this.message === LOADING_STALLED_TEXT) this.node.active = false;
      seconds = hasMoved || this.node.active ? 0 : seconds + 1;
      if (seconds === MAX_SECONDS_WITHOUT_PROGRESS) void this.offerPageReload(LOADING_STALLED_TEXT);
    };
    const timer = Time.delay(1, check, null, null, -1);
    return () => {
      timer?.cancel();
      system.off('package', onDownload);
    };
  }

  /**
   * Reloads the page when the player taps the button. This only works while online, because the page couldn't load
   * otherwise.
   */
  private async offerPageReload(message: string): Promise<never> {
    do await this.waitForTap(message);
    while (!(await platform.checkIfOnline()));
    platform.reload();
    return new Promise(() => {});
  }

  /**
   * Displays the button. The promise resolves when the player taps it. If the button is hidden first, the promise never
   * resolves.
   */
  private waitForTap(message: string): Promise<void> {
    this.label.string = this.message = message;
    this.node.active = true;
    // Remove the previous listener, because only the promise of the latest message may resolve.
    this.node.off('touchend');
    return new Promise((resolve) => {
      this.node.once('touchend', () => {
        this.node.active = false;
        resolve();
      });
    });
  }
}
