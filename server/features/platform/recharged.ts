import { bulletin, dailyRecord, feature, record } from "#server/feature";

/** What a player has recharged, in ingots. */
const ever = record("recharged", () => ({ sum: 0 }));
const today = dailyRecord("rechargedToday", () => ({ sum: 0 }));

const sums = bulletin("9.10", player => ({ nMoney: ever.of(player).sum, nDayMoney: today.of(player).sum }));

/** Tells players how much they have recharged; who has much is served better. */
export const recharged = feature({
  enter: sums.tell,
  midnight: sums.tellNews,
  hears(player, { name, count }) {
    if (name !== "recharge") return;
    ever.of(player).sum += count;
    today.of(player).sum += count;
    player.atEnd(sums.tellNews);
  },
});
