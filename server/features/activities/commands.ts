/*
 * Registers text commands that start, end or advance activities and have the server count as
 * merged. Typed input is read as numbers, and a number that matches no activity is refused before
 * anything changes.
 */
import { refuse } from "#server/feature";
import { BAD_INPUT, offerCommand, readNumber } from "../developers";
import { endActivity, mergeServer, startActivity } from "./activities";
import { runsFor } from "./calendar";
import { Part } from "./Part";

offerCommand(15, "活动", "开始或结束活动，推进活动进度");
offerCommand(151, "开始", "输入活动编号，例如 2016。活动从今天开始，持续时间不变", ({ world }, input) => {
  const activity = readNumber(input);
  if (!world.tables.get("mydb_huodongzhu_tbl_utf8").find(activity)) refuse(BAD_INPUT);
  startActivity(world, activity);
});
offerCommand(152, "计数", "格式：活动编号_次数，例如 2016_30。适用于累计次数的活动", (player, input) => {
  const [activity, count] = input.split("_").map(text => readNumber(text));
  // For 2016_30 this looks for activity 2016 among the player's own parts and takes the deed that
  // its kind counts. A kind without a deed is refused too.
  const deed = Part.all(player).find(({ run }) => run.row.mainID === activity)?.kind.deed ?? refuse(BAD_INPUT);
  player.did(deed, count);
});
offerCommand(153, "合服", "服务器从今天起算作合服，合服活动随之开始", ({ world }) => mergeServer(world));
offerCommand(155, "结束", "输入活动编号，立即结束进行中的活动", (player, input) => {
  const activity = readNumber(input);
  if (!runsFor(player).some(({ row }) => row.mainID === activity)) refuse(BAD_INPUT);
  endActivity(player.world, activity);
});
