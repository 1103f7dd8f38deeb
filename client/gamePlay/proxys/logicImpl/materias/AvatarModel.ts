import type { Filter } from "#engine/filters";
import type { StatusRow } from "../rows";

/** What a creature asks of the model that shows it. */
export interface AvatarModel {
  /** The alpha at rest; -1 for the usual one. */
  stayAlpha: number;
  filters: readonly Filter[];
  /** The drawn body. */
  doll: { scaleX: number; scaleY: number; pause(): void; resume(): void };
  /** Puts another model into a slot of `ModelType`. */
  changeModel(slot: { type: number; model: string | number }): void;
  addStateEff(row: StatusRow, count?: number): void;
  delStateEff(statusId: number): void;
}
