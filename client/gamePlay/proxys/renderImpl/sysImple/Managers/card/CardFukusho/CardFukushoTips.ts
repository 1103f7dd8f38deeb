import { create } from "#engine/create";
import { fujiang2UI } from "#ui/fujiang2UI";
import { single } from "../../Others/single";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { BracketList } from "./BracketList";

/** What a deputy gives by his combat power, and what the chosen one has passed of it. */
export class CardFukushoTips extends BracketList {
  static readonly getME = single(() => create(CardFukushoTips, fujiang2UI, "fujiang2", "", false));

  ShowPanel(owner: Card, pos: number, heroId: number): void {
    this.list(owner, pos, CardTool.getCard(heroId)?.Cp ?? 0);
  }
}
