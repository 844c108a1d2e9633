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

/** Where the day is kept on which the player muted the question. */
export const itemAlertKey = ({ type, id }: ItemAlertParams): string => `ItemAlert_${type}_${id}`;
