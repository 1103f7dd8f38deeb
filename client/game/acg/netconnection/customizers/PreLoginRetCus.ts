import { ByteArray } from "#client/simAPI/ByteArray";
import type { ICmdCustomizer } from "../business/ICmdCustomizer";

/** What the login server says of itself. */
export interface PreLoginRet {
  fsvrver: number;
  passkey: string;
}

/** Joins the two halves of the key in "1.2". */
export class PreLoginRetCus implements ICmdCustomizer {
  customizeBody({ fsvrver, passkey1, passkey2 }: netData.stUserRetPreLogin): PreLoginRet {
    const key = new ByteArray();
    key.writeUnsignedInt(passkey1);
    key.writeUnsignedInt(passkey2);
    key.position = 0;
    return { fsvrver, passkey: key.readUTFBytes(key.length) };
  }
}
