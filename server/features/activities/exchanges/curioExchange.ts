import { constants } from "#client/gamePlay/rules/constants";
import { RED } from "#client/gamePlay/rules/curios";
import { exchangedCurio } from "#client/gamePlay/rules/exchanges";
import { stGuDongZhihuan as codes } from "#messages/codes";
import { feature, type Player, pick, record, refuseBy } from "#server/feature";
import { addCurios, type Curio, curiosOf, holdsCurio, kindOf, removeCurios } from "../../curios/curioBag";
import { activityKind } from "../kinds";
import { Part } from "../Part";

const event = activityKind({ tabs: [[2, 97]], reaches: () => false });

const isOpen = (player: Player): boolean => Part.in(player, event)?.isOpen === true;

/** The curio that a player has put in, and what was drawn for it; 0 for none. */
const drawn = record("curioExchange", () => ({ curio: 0, kind: 0 }));

const refuse = (errcode: number) => refuseBy("28.127", { errcode });

/** Only the plain ones can be put in: nobody loses what he has spent on them. */
function isPlain({ world }: Player, curio: Curio): boolean {
  return !curio.level && kindOf(world, curio).quality === RED;
}

/** The curio for which another one waits. While the event is over, it isn't held, and what has changed stays as it is. */
function findHeld(player: Player): Curio | undefined {
  const { curio: id } = drawn.seenOf(player);
  if (!id || !isOpen(player)) return undefined;
  const curio = curiosOf(player).find(({ onlyid }) => onlyid === id);
  return curio && !curio.cardonlyid && !curio.xilianbaseid && isPlain(player, curio) ? curio : undefined;
}

holdsCurio(player => findHeld(player)?.onlyid ?? 0);

function tell(player: Player): void {
  const held = findHeld(player);
  player.send("28.128", held ? { gdonlyid: held.onlyid, newgd: drawn.of(player).kind } : {});
}

/** A curio is put in, another one is drawn, and the player has one of them. */
export const curioExchange = feature({
  enter: tell,
  midnight: tell,

  "28.127"(player, { gdonlyid, operate }) {
    if (!isOpen(player)) refuse(codes.ER_OPEN);
    if (operate === codes.OP_QUERY) exchange(player, gdonlyid);
    else if (operate === codes.OP_CONFIRM || operate === codes.OP_CANCEL) choose(player, operate === codes.OP_CONFIRM);
    else refuse(codes.ER_EXIST);
    player.send("28.127", { gdonlyid, operate, errcode: codes.ER_SUCC });
    tell(player);
  },
});

function exchange(player: Player, id: number): void {
  const { tables } = player.world;
  if (findHeld(player)) refuse(codes.ER_XILIAN);
  const curio = curiosOf(player).find(({ onlyid }) => onlyid === id) ?? refuse(codes.ER_EXIST);
  if (curio.cardonlyid) refuse(codes.ER_EQIUP);
  if (curio.xilianbaseid) refuse(codes.ER_XILIAN);
  if (!isPlain(player, curio)) refuse(codes.ER_EXIST);
  const others = tables
    .get("mydb_gudongzhihuan_tbl")
    .as(exchangedCurio)
    .filter(({ chipId }) => chipId !== curio.baseid);
  const { CURIO_EXCHANGE_ITEM: item, CURIO_EXCHANGE_PRICE: price } = constants;
  if (!player.bag.take(tables.constant(item), tables.constant(price))) refuse(codes.ER_ITEM);
  Object.assign(drawn.of(player), { curio: id, kind: pick(others).chipId });
}

function choose(player: Player, takesNew: boolean): void {
  const curio = findHeld(player) ?? refuse(codes.ER_EXIST);
  const { kind } = drawn.of(player);
  Object.assign(drawn.of(player), { curio: 0, kind: 0 });
  if (!takesNew) return;
  removeCurios(player, [curio]);
  addCurios(player, kind);
}
