/*
 * Feeds raw recharge replies to the adapter and checks what the player reads.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { page } from "#engine/host/page";
import { PfApiTelmaro } from "./PfApiTelmaro";

test("the player reads that his order waits to be paid", () => {
  const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
  const alert = vi.spyOn(page, "alert").mockReturnValue();
  const adapter = new PfApiTelmaro();
  // An id goes into the text, a missing one leaves no gap, and what isn't JSON ends in the alert.
  for (const reply of ['{"id":12}', "{}", "<html>"]) adapter.processSDKRecharge(reply);
  expect(message.mock.calls).toEqual([["订单12已提交，等待支付"], ["订单已提交，等待支付"]]);
  expect(alert.mock.calls).toEqual([["充值请求返回格式错误"]]);
});
