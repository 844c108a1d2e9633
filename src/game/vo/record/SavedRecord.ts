import { Notifier } from '#game/framework/notify/Notifier';
import { NotifyID } from '#game/NotifyID';
import { getRecordKey } from '#game/StorageID';
import { Autosave } from '#game/save/DelayedSave';
import { GameUtil } from '#game/util/GameUtil';
import { getToday, isFromToday } from '../day';
import { removeInvalidEntries, repairFields, repairOwnAndNestedFields } from '../fields';
import { VoManager } from '../VoManager';
import { restoreVectors } from './restoreVectors';
import type { SavedRecordData } from './SavedRecordData';
import { CleanData, ReadData } from './stored';
import { createWatchedProxy } from './watch';

export interface RecordOptions<T> {
  /** Whether every change is saved automatically. Otherwise, the record is only saved when `SaveData` is called. */
  isAutoSave?: boolean;
  /** Whether saved objects with x and y are loaded as vectors. */
  isAutoToform?: boolean;
  /** Fields that are reset every day, in addition to `dailyData`. */
  extraDailyKey?: (keyof T & string)[];
  onChange?: (vo: T) => void;
}

/** The saved data of one feature. The feature reads and changes `vo` directly. */
export class SavedRecord<T extends SavedRecordData = SavedRecordData> {
  /** Default values of all fields. They are created again every day, because they contain the date. */
  defaultData: T;
  vo: T;
  readonly isAutoSave: boolean;
  readonly isAutoToform: boolean;
  readonly extraDailyKey: (keyof T & string)[];
  /** The plain data behind the proxy `vo`. */
  private readonly data: T;
  private readonly autosave = new Autosave(0.3, () =>
    VoManager.instance.saveEntry(getRecordKey(this.name), JSON.stringify(this.data)),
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
    this.vo = this.isAutoSave ? createWatchedProxy(this.data, () => this.onDataChanged()) : this.data;
    this.checkDailyData(this.defaultData);
    if (this.isAutoSave && !stored) this.SaveData();
    options.onChange?.(this.vo);
    Notifier.addListener(NotifyID.Time_NewDay, this.onNewDay, this);
  }

  /** Stops the daily reset. Records that are only used temporarily, such as those of fights, have to call this. */
  destroy(): void {
    Notifier.removeListener(NotifyID.Time_NewDay, this.onNewDay, this);
  }

  /** Saves the record 0.3 seconds after the last call. */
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

  /** Removes the record from the save. Pending changes are discarded, because they would save the record again. */
  CleanData(): void {
    this.autosave.cancel();
    CleanData(this.name);
  }

  /**
   * Resets the daily fields if a new day has begun. Otherwise, only missing or broken fields get their default values.
   */
  checkDailyData(defaults: T): void {
    const isSameDay = isFromToday(this.vo.dailyData);
    for (const key of ['dailyData', ...this.extraDailyKey] as (keyof T)[]) {
      const fresh = GameUtil.deepCopy(defaults[key]);
      if (isSameDay) repairOwnAndNestedFields(this.data[key] as object, fresh as object);
      else this.vo[key] = fresh;
    }
    if (!isSameDay || !this.data.dailyData.curdate) Object.assign(this.vo.dailyData, getToday());
  }

  /** Simulates the beginning of a new day. */
  testDailyData(): void {
    this.vo.dailyData.curday -= 2;
    this.checkDailyData(this.defaultData);
  }

  private load(stored: T | undefined): T {
    const defaults = GameUtil.deepCopy(this.defaultData);
    if (!stored) return defaults;
    repairFields(stored, defaults);
    // Records of fights aren't saved automatically, and may contain null for empty slots.
    if (this.isAutoSave) removeInvalidEntries(stored);
    return this.isAutoToform ? (restoreVectors(stored) as T) : stored;
  }

  private onDataChanged(): void {
    this.options.onChange?.(this.vo);
    this.SaveData();
  }

  private onNewDay(): void {
    this.defaultData = this.createDefaults();
    this.checkDailyData(this.defaultData);
  }
}
