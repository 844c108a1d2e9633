export { type AttributeKey, type Attributes, DefaultData } from './attributes';
export { Vo } from './Vo';
