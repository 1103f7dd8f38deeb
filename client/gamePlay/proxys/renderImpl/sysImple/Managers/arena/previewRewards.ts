import type { Pair } from "#client/game/resource/format/lists";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { fitRewards } from "./fitRewards";

/** A screen with chests, and a plate that shows what is in one. */
interface Screen extends Container {
  imgPreviewBG: Container;
  listPrivew: List;
}

const EDGE = 25;

/** Shows above a chest what is in it, as far as the screen leaves room. */
export function previewRewards(screen: Screen, chest: Container, rewards: readonly Pair[]): void {
  const { imgPreviewBG: plate, listPrivew, width } = screen;
  fitRewards(listPrivew, rewards);
  plate.width = listPrivew.width + EDGE;
  const middle = screen.globalToLocal(chest.localToGlobal({ x: chest.width / 2, y: 0 })).x;
  plate.x = Math.min(Math.max(middle - plate.width / 2, 0), width - plate.width);
  plate.visible = true;
}
