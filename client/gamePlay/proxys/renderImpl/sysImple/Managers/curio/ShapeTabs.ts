import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";

const count = 5;

type TabScene = Scene &
  Readonly<Record<"imgTab0" | "imgTab1" | "imgTab2" | "imgTab3" | "imgTab4" | "selectBox3", Container>>;

/** Tabs for the shapes of curios; a frame stands on the chosen one. */
export class ShapeTabs {
  private _index = -1;

  constructor(
    private readonly _ui: TabScene,
    private readonly _chosen: () => void,
  ) {
    for (let tab = 0; tab < count; tab++) this.tabAt(tab).on("click", this, () => this.select(tab));
  }

  get index(): number {
    return this._index;
  }

  private tabAt(tab: number): Container {
    return this._ui[`imgTab${tab}` as keyof TabScene] as Container;
  }

  /** Gives whether it is another one than before. */
  select(tab: number): boolean {
    if (tab === this._index) return false;
    this._index = tab;
    this.tabAt(tab).addChild(this._ui.selectBox3);
    this._chosen();
    return true;
  }
}
