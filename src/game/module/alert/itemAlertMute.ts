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

/** Returns the storage key for the day on which the player muted the question. */
export const getItemAlertMuteKey = ({ type, id }: ItemAlertParams): string => `ItemAlert_${type}_${id}`;
