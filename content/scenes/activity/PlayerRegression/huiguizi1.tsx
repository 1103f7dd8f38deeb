import { PassPage, PassRow } from "#kit";

/** The pass of a returned player. */
export default (
  <PassPage
    reward={<PassRow is="activity.PlayerRegression.PlayerRegreZLRwdCell" />}
    task="activity.PlayerRegression.PlayerRegreTaskCell"
  />
);
