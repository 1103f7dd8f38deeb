// The package's entry is no module that Node.js can read; the file beside it is, but has no types of its own.
declare module "maxrects-packer/dist/maxrects-packer.mjs" {
  export * from "maxrects-packer";
}
