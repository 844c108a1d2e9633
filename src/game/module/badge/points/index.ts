export { Data } from './Data';
export { Key } from './keys';
export { getChildBadge, getParent, getPath, isBadgeKey, Tree } from './tree';
