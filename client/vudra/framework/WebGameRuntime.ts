import { GameArgs } from "../tools/GameArgs";
import type { BundleContextAbstract } from "./BundleContextAbstract";
import { Framework } from "./Framework";

/** The framework in a web page: the game arguments become its properties. */
export class WebGameRuntime extends Framework {
  override initializeFramework(context: BundleContextAbstract): void {
    this.setProperties(GameArgs.args, "system.");
    super.initializeFramework(context);
  }
}
