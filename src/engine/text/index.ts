export { Label, Overflow, VerticalAlign } from './Label';
export { LabelOutline } from './LabelOutline';
export { RichText } from './RichText';
export { Align } from './TextPicture';
export { writeIn } from './writeIn';
