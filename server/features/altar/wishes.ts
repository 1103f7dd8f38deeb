import { functions } from "#client/gamePlay/rules/functions";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import { drawKind } from "../draws/kinds";
import { isOpen } from "../functions";

/** The currency of divinations, and how much of it each wish brings. */
const points = { type: 23, value: 20 } as const;

/** Wishes for a hero of an element. */
drawKind({
  types: [13, 14, 15, 16, 17],
  check: draw => {
    if (!isOpen(draw.player, functions.WISHING)) draw.refuse(codes.EC_FUNC);
    if (draw.request.counttype && !isOpen(draw.player, functions.WISH_TEN)) draw.refuse(codes.EC_FUNC);
  },
  drawn: ({ player, count }) => player.gain([{ type: points.type, value: points.value * count }]),
});

/** Divinations, which bring a great hero of a camp for sure. */
drawKind({
  types: [18, 19, 20, 21, 22, 23],
  check(draw) {
    if (!isOpen(draw.player, functions.WISHING)) draw.refuse(codes.EC_FUNC);
    if (draw.player.vipLevel < draw.row.vipLev) draw.refuse(codes.EC_VIP);
  },
  count: ({ request }) => (request.counttype ? undefined : 1),
  pay(draw) {
    const { coins } = draw.priceOf(1);
    if (!coins || !draw.player.has([coins])) return draw.refuse(codes.EC_JIFEN);
    draw.player.pay([coins], codes.EC_JIFEN);
  },
});
