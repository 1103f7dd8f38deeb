/** The classes below a folder by their files' paths, for `registerModules`. vite.config.ts writes such modules. */
declare module "classes:*" {
  const modules: Record<string, Record<string, unknown>>;
  export default modules;
}
