export { default } from './BuffCardBar';
