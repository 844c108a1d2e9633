/** Provides the entries of a `ListView`. The game doesn't use this class yet. */
export class DataAdapter<Entry = unknown> {
  dataSet: Entry[] = [];

  setDataSet(entries: Entry[]): void {
    this.dataSet = entries;
  }

  getCount(): number {
    return this.dataSet.length;
  }

  getItem(index: number): Entry {
    return this.dataSet[index];
  }
}
