/*
 * Runs the same requests in a world with a platform and in one without, and compares what was kept
 * and answered. An invitation, a stream, a share and a claim should all count in the first and
 * none in the second.
 */
import { expect, test } from "vitest";
import { pbWechatZhibostate, stWechatPrize, stWechatShare } from "#messages/codes";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { role } from "../role";
import { invitations, invitationsOf } from "./invitations";
import { isStreaming, live } from "./live";
import { perks } from "./perks";
import { sharing } from "./sharing";

startScreens();
const server = joinWorld(role, invitations, live, perks, sharing);

test.each([true, false])("what players do on a platform counts only where there is one: %s", hasPlatform => {
  // Both runs use the same world, so the flag is set anew and the names carry it.
  Object.assign(server.world, { hasPlatform });
  const inviter = server.join(`东家${hasPlatform}`);
  const guest = server.join(`来客${hasPlatform}`);
  guest.ask("2.114", { masterid: inviter.player.id });
  guest.ask("2.126", { nstate: pbWechatZhibostate.ES_BEGIN });
  guest.hear();
  guest.ask("28.116", { operate: stWechatShare.OP_ADD });
  // The guest has invited nobody, so the claim needs a row that asks for no invitations.
  const [follow] = server.world.tables.get("mydb_wechat_tbl").rows.filter(row => !row.number("累计邀请次数"));
  guest.ask("28.95", { type: follow.number("功能"), order: follow.number("类型") });
  // Messages without an `errcode`, such as bulletins, are dropped.
  const codes = guest.hear().flatMap(([, body]) => ("errcode" in body ? [body.errcode] : []));
  expect([invitationsOf(inviter.player).total, isStreaming(guest.player), codes]).toEqual([
    Number(hasPlatform),
    hasPlatform,
    hasPlatform ? [stWechatShare.ER_SUCC, stWechatPrize.ER_SUCC] : [stWechatShare.ER_MATCH, stWechatPrize.ER_MATCH],
  ]);
});
