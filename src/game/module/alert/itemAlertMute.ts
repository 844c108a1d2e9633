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

/** Returns the storage key for the date on which the player chose not to see the question again that day. */
export const getItemAlertMuteKey = ({ type, id }: ItemAlertParams): string => `ItemAlert_${type}_${id}`;
