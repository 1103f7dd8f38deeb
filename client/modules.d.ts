/** The classes of the game itself by their files' paths, for `registerModules`; builder/client/twoParts.ts writes them. */
declare module "game:*" {
  const classes: Record<string, Record<string, unknown>>;
  export default classes;
}
