import { Notifier } from '#game/framework/notify/Notifier';
import { NotifyID } from '#game/NotifyID';
import { Autosave } from '#game/save/DelayedSave';
import { GameUtil } from '#game/util/GameUtil';
import { isToday, today } from '../day';
import { dropGaps, mend, mendParts } from '../kinds';
import { VoManager } from '../VoManager';
import type { SavedData } from './SavedData';
import { CleanData, keyOf, ReadData } from './stored';
import { toForm } from './toForm';
import { watch } from './watch';

export interface RecordOptions<T> {
  /** Every change is saved; without it, only what the owner asks to save. */
  isAutoSave?: boolean;
  /** Stored points come back as vectors. */
  isAutoToform?: boolean;
  /** Fields that start anew each day, beside `dailyData`. */
  extraDailyKey?: (keyof T & string)[];
  onChange?: (vo: T) => void;
}

/** The lasting state of one module: modules read and write `vo` as they like. */
export class SavedRecord<T extends SavedData = SavedData> {
  /** The latest defaults, with the full daily amounts. */
  defaultData: T;
  vo: T;
  readonly isAutoSave: boolean;
  readonly isAutoToform: boolean;
  readonly extraDailyKey: (keyof T & string)[];
  /** What `vo` shows. */
  private readonly data: T;
  private readonly autosave = new Autosave(0.3, () =>
    VoManager.instance.savePart(keyOf(this.name), JSON.stringify(this.data)),
  );

  constructor(
    readonly name: string,
    private readonly createDefaults: () => T,
    private readonly options: RecordOptions<T> = {},
  ) {
    this.isAutoSave = !!options.isAutoSave;
    this.isAutoToform = !!options.isAutoToform;
    this.extraDailyKey = options.extraDailyKey ?? [];
    this.defaultData = createDefaults();
    const stored = this.ReadData();
    this.data = this.load(stored);
    this.vo = this.isAutoSave ? watch(this.data, () => this.changed()) : this.data;
    this.checkDailyData(this.defaultData);
    if (this.isAutoSave && !stored) this.SaveData();
    options.onChange?.(this.vo);
    Notifier.addListener(NotifyID.Time_NewDay, this.onNewDay, this);
  }

  /** Ends the daily reset of a record that is done with, as that of a fight. */
  destroy(): void {
    Notifier.removeListener(NotifyID.Time_NewDay, this.onNewDay, this);
  }

  /** Saves 0.3 s after the last change. */
  SaveData(): void {
    this.autosave.schedule();
  }

  SetVal(fields: Partial<T>, force = false): void {
    Object.assign(this.vo, fields);
    if (this.isAutoSave || force) this.SaveData();
  }

  ReadData(): T | undefined {
    return ReadData<T>(this.name);
  }

  /** Forgets what is stored, and what still waits to be: an ended fight must not come back. */
  CleanData(): void {
    this.autosave.cancel();
    CleanData(this.name);
  }

  /** On another day the daily fields start anew; on the same one they gain what newer defaults have. */
  checkDailyData(defaults: T): void {
    const isSameDay = isToday(this.vo.dailyData);
    for (const key of ['dailyData', ...this.extraDailyKey] as (keyof T)[]) {
      const fresh = GameUtil.deepCopy(defaults[key]);
      if (isSameDay) mendParts(this.data[key] as object, fresh as object);
      else this.vo[key] = fresh;
    }
    if (!isSameDay || !this.data.dailyData.curdate) Object.assign(this.vo.dailyData, today());
  }

  /** As if the day had changed. */
  testDailyData(): void {
    this.vo.dailyData.curday -= 2;
    this.checkDailyData(this.defaultData);
  }

  private load(stored: T | undefined): T {
    const defaults = GameUtil.deepCopy(this.defaultData);
    if (!stored) return defaults;
    mend(stored, defaults);
    // In a fight's record a gap may stand for an empty place.
    if (this.isAutoSave) dropGaps(stored);
    return this.isAutoToform ? (toForm(stored) as T) : stored;
  }

  private changed(): void {
    this.options.onChange?.(this.vo);
    this.SaveData();
  }

  private onNewDay(): void {
    this.defaultData = this.createDefaults();
    this.checkDailyData(this.defaultData);
  }
}
