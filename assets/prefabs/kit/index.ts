/** The looks that all views share; a change here reaches every prefab. */
export * from './Banner';
export * from './BuffCard';
export * from './boards';
export * from './buttons';
export * from './Caption';
export * from './fighters';
export * from './goods';
export * from './lists';
export * from './Message';
export * from './Picture';
export * from './Rich';
export * from './shots';
export * from './TextField';
export * from './Tip';
