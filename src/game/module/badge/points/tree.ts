import { Key } from './keys';

/** The child keys of each key. Keys without children aren't listed. */
export const Tree: Partial<Record<Key, readonly Key[]>> = {
  [Key.Shop]: [Key.Shop_FreeCoin, Key.Shop_FreeDiamond],
  [Key.Role]: [Key.Role_FragmentUpgrade],
  [Key.Fight]: [Key.Fight_NavReward, Key.Fight_DeskReward],
  [Key.Equip]: [Key.Equip_FragmentUpgrade],
  [Key.Activity]: [Key.Activity_Challenge, Key.Activity_ChallengeCoin],
  [Key.Activity_Challenge]: [Key.Activity_Challenge_Num, Key.Activity_Challenge_Reward],
  [Key.Activity_ChallengeCoin]: [Key.Activity_ChallengeCoin_Num, Key.Activity_ChallengeCoin_Reward],
  [Key.Task]: [Key.TaskDay, Key.TaskWeek, Key.TaskAchieve],
  [Key.TaskDay]: [Key.DayTaskBox, Key.DayTaskItem],
  [Key.TaskWeek]: [Key.WeekTaskBox, Key.WeekTaskItem],
};

const parentKeyByBadgeKey = new Map<Key, Key>(
  Object.entries(Tree).flatMap(([parent, keys]) => keys!.map((key) => [key, Number(parent)] as const)),
);

export const isBadgeKey = (key: unknown): key is Key => typeof key === 'number' && key in Key;
export const getParent = (key: Key): Key | undefined => parentKeyByBadgeKey.get(key);

/** Returns the keys on the path from the root of the tree to this key. */
export function getPath(key: Key): Key[] {
  const parent = getParent(key);
  return parent === undefined ? [key] : [...getPath(parent), key];
}

/** Returns the key itself and all keys below it in the tree. */
export const getChildBadge = (key: Key): Key[] => [key, ...(Tree[key] ?? []).flatMap(getChildBadge)];
