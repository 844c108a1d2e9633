/** The reason for an item alert. */
export enum ItemAlertType {
  Tips = 0,
  NotEnough = 1,
}

export interface ItemAlertParams {
  type: ItemAlertType;
  id: number;
  confirm?: () => void;
  cancel?: () => void;
}

/**
 * Returns the storage key for muting the question. The stored value is the date when the player muted it for the rest
 * of the day.
 */
export const getMutedAlertStorageKey = ({ type, id }: ItemAlertParams): string => `ItemAlert_${type}_${id}`;
