/*
 * Keeps a password as base64 of a random salt followed by its scrypt hash, and checks one by
 * deriving with that salt again.
 */
import { randomBytes, scrypt, timingSafeEqual } from "node:crypto";
import { promisify } from "node:util";

const derive = promisify<string, Buffer, number, Buffer>(scrypt);
const saltLength = 16;
const hashLength = 32;

/** What is kept of a password: a salt and a slow hash. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(saltLength);
  return Buffer.concat([salt, await derive(password, salt, hashLength)]).toString("base64");
}

export async function isPassword(password: string, kept: string): Promise<boolean> {
  const bytes = Buffer.from(kept, "base64");
  const hash = await derive(password, bytes.subarray(0, saltLength), hashLength);
  // Throws unless 32 bytes follow the salt, since both buffers must be equally long.
  return timingSafeEqual(hash, bytes.subarray(saltLength));
}
