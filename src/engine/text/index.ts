export { Label, Overflow, VerticalAlign } from './Label';
export { LabelOutline } from './LabelOutline';
export { RichText } from './RichText';
export { setTextLanguage } from './setTextLanguage';
export { Align } from './TextTexture';
