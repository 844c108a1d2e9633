/** In Node.js, the package's main entry exports nothing, so the tools import this file instead. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
