export { Label, VerticalAlign } from './Label';
export { LabelOutline } from './LabelOutline';
export { Overflow } from './Overflow';
export { RichText } from './RichText';
export { setTextLanguage } from './setTextLanguage';
export { Align } from './TextTexture';
