/** In Node.js, the main entry of this package exports nothing, so the tools import this file of the package instead. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
