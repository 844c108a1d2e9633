/** What an item alert is about. */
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

/** Storage key for the day on which the player muted the question. */
export const getItemAlertKey = ({ type, id }: ItemAlertParams): string => `ItemAlert_${type}_${id}`;
