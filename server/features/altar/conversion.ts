import { functions } from "#client/gamePlay/rules/functions";
import { feature } from "#server/feature";
import { isOpen } from "../functions";
import { Conversion } from "../heroes/Conversion";

const altar = new Conversion({
  name: "conversion",
  result: "3.103",
  offer: "3.104",
  prices: "mydb_yingxiongzhuanhuan_tbl",
  campsFor: camp => [camp],
  isOpen: player => isOpen(player, functions.WISHING),
});

/** The altar turns a hero into another one of his camp. */
export const conversion = feature({ enter: altar.tell, heroes: altar.part, "3.102": altar.answer });
