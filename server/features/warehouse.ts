import { feature, refuseBy } from "#server/feature";

/** Items can wait in the warehouse until they are needed. */
export const warehouse = feature({
  "3.8"(player, { items }) {
    const refuse = (thecode: number) => refuseBy("3.8", { thecode });
    const rows = player.world.tables.get("mydb_item_base_tbl_utf8");
    // the answer comes first, since the bag shows the item on its way
    player.send("3.8", { items });
    for (const { i64id, itemnum } of items) {
      const item = player.bag.find(i64id) ?? refuse(4);
      if (!rows.find(item.dwBaseID)?.number("仓库")) refuse(5);
      if (itemnum < 1 || itemnum > item.dwCount) refuse(6);
      if (!player.warehouse.fits([{ type: item.dwBaseID, value: itemnum }])) refuse(1);
      player.bag.move(item, itemnum, player.warehouse);
    }
  },
  "3.29"(player, { items }) {
    const refuse = (thecode: number) => refuseBy("3.29", { thecode });
    player.send("3.29", { items });
    for (const { i64id, itemnum } of items) {
      const item = player.warehouse.find(i64id) ?? refuse(4);
      if (itemnum < 1 || itemnum > item.dwCount) refuse(5);
      if (!player.bag.fits([{ type: item.dwBaseID, value: itemnum }])) refuse(1);
      player.warehouse.move(item, itemnum, player.bag);
    }
  },
});
