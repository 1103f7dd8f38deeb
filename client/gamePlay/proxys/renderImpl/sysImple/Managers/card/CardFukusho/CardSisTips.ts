/*
 * Opens the inherited bracket list for a hero at position 1; no combat power is passed, so there
 * is no chosen deputy to measure.
 */
import { create } from "#engine/create";
import { fujiang2UI } from "#ui/fujiang2UI";
import { single } from "../../Others/single";
import type { Card } from "../cardBase/Card";
import { BracketList } from "./BracketList";

/** What deputies give by their combat power. */
export class CardSisTips extends BracketList {
  static readonly getMe = single(() => create(CardSisTips, fujiang2UI, "fujiang2", "", false));

  showPanel(owner: Card): void {
    this.list(owner, 1);
  }
}
