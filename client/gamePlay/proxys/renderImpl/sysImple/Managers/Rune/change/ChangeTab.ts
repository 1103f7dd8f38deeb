import type { Container } from "#engine/Container";
import type { StoneItem } from "../stone";

/** One way to re-roll a stone. */
export interface ChangeTab {
  show(stone: StoneItem): void;
  hide(): void;
  press(target: Container): void;
}
