import { PassPage, PassRow } from "#kit";

/** A pass that runs for some days. */
export default <PassPage reward={<PassRow is="timeZL.ZLRwdCell" />} task="timeZL.ZLTaskCell" />;
