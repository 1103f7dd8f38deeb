import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ICmdCustomizer } from "../business/ICmdCustomizer";

/** Fills "1.1", which is sent without a body, with the code by which a login server knows its clients. */
export class PreLoginCus implements ICmdCustomizer {
  customizeBody(): netData.Request<"1.1"> {
    const code = Number(GameArgs.text("checkCode")) >>> 0;
    return { dwCheckCode: code, fclientver: code };
  }
}
