/*
 * Looks types up by a dotted path in a small hand-made root, and watches the logger to tell a
 * missing type from a missing package.
 */
import { expect, it, vi } from "vitest";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { MessageType } from "../wire/Schemas";
import { PrebuiltSchemas } from "./PrebuiltSchemas";

it("finds types by package and name", () => {
  const debug = vi.spyOn(Logger.getMe(), "debug").mockImplementation(() => {});
  const stItem = {} as MessageType;
  const schemas = new PrebuiltSchemas({ netData: { stItem } });
  expect(schemas.find("netData.stItem")).toBe(stItem);
  expect(schemas.find("netData.stNothing")).toBeUndefined();
  // An unknown name in a known package stays quiet; just a missing package is logged.
  expect(debug).not.toHaveBeenCalled();
  expect(schemas.find("other.stItem")).toBeUndefined();
  expect(debug).toHaveBeenCalledWith("通信包命名空间不存在:other.stItem");
});
