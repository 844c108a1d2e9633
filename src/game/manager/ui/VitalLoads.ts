import { type Loaded, log, Prefab } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';

/** Seconds until what didn't come is asked for again. */
const ASK_AGAIN = 2;

/** Loads what the player can't go on without: until it comes, or nobody waits for it any more. */
export class VitalLoads {
  private readonly waiting = new Set<() => boolean>();

  get isWaiting(): boolean {
    for (const isWanted of this.waiting) {
      if (isWanted()) return true;
      this.waiting.delete(isWanted);
    }
    return false;
  }

  /** Somebody waits for something else. */
  add(isWanted: () => boolean): void {
    this.waiting.add(isWanted);
  }

  load(path: string, isWanted: () => boolean, done: Loaded<Prefab>): void {
    this.waiting.add(isWanted);
    MVC.ViewHandler.loadAssetHandler!(path, Prefab, (error, prefab) => {
      if (error && isWanted()) {
        log.warn(`${path} is asked for again: ${error.message}`);
        Time.delay(ASK_AGAIN, () => this.load(path, isWanted, done));
        return;
      }
      this.waiting.delete(isWanted);
      done(error, prefab);
    });
  }
}
