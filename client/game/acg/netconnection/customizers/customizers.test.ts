/*
 * Sends bodies through the real schemas before customizing them, so the customizers get decoded
 * records, with defaults for fields that the body left out, and not the literals written here.
 */
import { expect, it } from "vitest";
import { readSchemas } from "#test/kit/connection";
import { LoginRetCus } from "./LoginRetCus";
import { PreLoginCus } from "./PreLoginCus";
import { PreLoginRetCus } from "./PreLoginRetCus";
import { RoleListUpdateCus } from "./RoleListUpdateCus";

const schemas = readSchemas();

/** The record that arrives when a server sends this body. */
function arrive<Message>(path: string, body: netData.Body<Message> & object): Message {
  const type = schemas.find(path)!;
  return type.decode(type.encode(body).finish()) as Message;
}

it("reads the failures of a login with their sign", () => {
  // The field has no sign, so -3 arrives as 4294967293, and "| 0" turns it back into -3. The aim
  // server is left out and comes as 0.
  const body = arrive<netData.stUserLoginRet>("netData.stUserLoginRet", { nErrorCode: -3, Zoneid: 12 });
  expect(new LoginRetCus().customizeBody(body)).toEqual({ dwRet: -3, dwAimSvrID: 0, svrID: 12, arRoles: [] });
});

it("sums up roles with six places for models", () => {
  const players = [{ szName: "s12.剑客", dwUserOnlyId: 8e12, equipPart: [5, 6], oldzoneid: 12 }];
  const body = arrive<netData.stUpdateUserList>("netData.stUpdateUserList", { nCurrSelPlayer: 1, players });
  const { dwSelectedIndex, arRoles } = new RoleListUpdateCus().customizeBody(body);
  expect(dwSelectedIndex).toBe(1);
  expect(arRoles[0]).toMatchObject({ szName: "s12.剑客", i64OnlyID: 8e12, nOrigSvrID: 12 });
  expect([...arRoles[0].arModels]).toEqual([5, 6, undefined, undefined, undefined, undefined]);
});

it("joins the server's key, and greets it with the page's check code", () => {
  // The lowest byte of each half comes first: 0x64636261 gives 61 62 63 64, which reads "abcd".
  const halves = { fsvrver: 2, passkey1: 0x64636261, passkey2: 0x68676665 };
  const body = arrive<netData.stUserRetPreLogin>("netData.stUserRetPreLogin", halves);
  expect(new PreLoginRetCus().customizeBody(body)).toEqual({ fsvrver: 2, passkey: "abcdefgh" });
  // 4000000000 lies above the signed 32-bit range: ">>> 0" keeps it, where "| 0" would give
  // -294967296.
  globalThis.gameArgs = { checkCode: "4000000000" };
  expect(new PreLoginCus().customizeBody()).toEqual({ dwCheckCode: 4e9, fclientver: 4e9 });
});
