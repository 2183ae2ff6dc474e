/** The package's main file is no module for Node.js, though it says so; this one is. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export * from 'maxrects-packer';
}
