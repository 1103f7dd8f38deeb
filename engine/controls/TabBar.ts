import { ItemGroup } from "./ItemGroup";

/** A row of tabs. Which pages they open is up to whoever listens. */
export class TabBar extends ItemGroup {}
