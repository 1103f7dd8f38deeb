import { feature } from "#server/feature";

/** Tells how much a player has of each currency; the role's own values leave most of them out. */
export const currencies = feature({
  enter(player) {
    const rows = player.world.tables.get("mydb_ziyuanmeiju_tbl").rows;
    const infos = rows.map(row => ({ resid: row.number("ID"), value: player.wallet.get(row.number("VCT")) }));
    player.send("13.40", { infos: infos.filter(({ value }) => value) });
  },
});
