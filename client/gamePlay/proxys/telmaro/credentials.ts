/** The browser's record of an account with its password. */
interface PasswordCredential extends Credential {
  password?: string;
}

declare global {
  /** Not every browser has it. */
  var PasswordCredential: (new (data: { id: string; password: string }) => PasswordCredential) | undefined;
}

/** Passwords that players want remembered. Only the browser's own protected store may hold them; without one none is kept. */
export const credentials = {
  async read(account: string): Promise<string> {
    if (!globalThis.PasswordCredential) return "";
    const request = { password: true, mediation: "silent" } as CredentialRequestOptions;
    const found: PasswordCredential | null = await navigator.credentials.get(request).catch(() => null);
    return (found?.id === account && found.password) || "";
  },

  async keep(account: string, password: string): Promise<void> {
    const { PasswordCredential } = globalThis;
    // the player may refuse
    if (PasswordCredential)
      await navigator.credentials.store(new PasswordCredential({ id: account, password })).catch(() => undefined);
  },

  /** The store gives the password to nobody any more, unless the player himself chooses it there. */
  async forget(): Promise<void> {
    if (globalThis.PasswordCredential) await navigator.credentials.preventSilentAccess().catch(() => undefined);
  },
};
