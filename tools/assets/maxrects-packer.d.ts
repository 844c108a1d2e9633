/** The package's main entry exports nothing in Node.js, but this file of the package does. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
