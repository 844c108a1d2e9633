export { Data } from './Data';
export { Key } from './keys';
export { getChildBadge, getParent, getPath, isKey, Tree } from './tree';
