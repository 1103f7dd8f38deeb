import { Dialog, WoundedHeroes } from "#kit";

/** The heroes of the expedition with what is left of their lives. */
export default (
  <Dialog title="远征英雄" width={690} height={830}>
    <WoundedHeroes rows={4} />
  </Dialog>
);
